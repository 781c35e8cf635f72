import { showChance } from '../../battle/ui/showChance';
import { strToKv } from '../../core/cellText';
import { powerText } from '../../core/common/numbers';
import { EItemId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, Sprite } from '../../engine';
import { npcOfHero, PlayerFigureView } from '../../guild_social/rank/PlayerFigure';
import { UserData } from '../../login/UserData';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { read } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { showAffordable } from '../../ui/items/showAffordable';
import { colors } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { bestTraits } from './arenaTexts';

/** An opponent's row in the arena, or the card of its first place. */
export class item_arenainfo extends UIbase {
  static {
    register(item_arenainfo, 'item_arenainfo');
  }

  private matchInfo: serverproto.ArenaInfo | undefined;
  private curId = '';

  override InitUI(): void {
    this.bindTouchEnd('btn_modle', this.onClickModel);
    this.bindTouchEnd('node_btn', this.onClickChallengeBtn);
  }

  bindData(entry: serverproto.PlayerRankInfo): void {
    this.matchInfo = undefined;
    this.fill(entry);
  }

  bindDataMatch(match: serverproto.ArenaInfo): void {
    this.matchInfo = match;
    if (match.rankInfo) this.fill(match.rankInfo, match.isRobot ? match.configId : undefined);
    showChance(this.part('node_btn'), String(match.rankInfo?.briefInfo?.uid));
    showAffordable(this.part('node_btn'), EItemId.ticket, 1);
  }

  private fill({ briefInfo: brief, score }: serverproto.PlayerRankInfo, robotId?: number): void {
    if (!brief) return;
    this.part('lb_name', Label).text = brief.nickName;
    this.part('lb_score', Label).text = `积分${score}`;
    this.part('lb_power', Label).text = powerText(Number(brief.curFightPower));
    const robot = TableHelper.getConfig('RobotCfg', robotId);
    const figure = this.part('figure', PlayerFigureView);
    if (robot) figure.show(robot.RobotAvatar, robot.Mount, strToKv(robot.Pet)[0]?.key);
    else figure.show(npcOfHero(brief.fashionId), brief.curMountId, brief.curPetId);
    if (String(brief.uid) === this.curId) return;
    this.curId = String(brief.uid);
    this.showTraits([]);
    if (!robot) void read(this.loadTraits(this.curId));
  }

  private async loadTraits(targetUid: string): Promise<void> {
    const { detail } = await request('GET_PLAYER_DETAIL', { uid: UserData.Instance.id, targetUid });
    if (this.valid && this.curId === targetUid) this.showTraits(detail?.battleAttr ?? []);
  }

  showTraits(attributes: Parameters<typeof bestTraits>[0]): void {
    const traits = bestTraits(attributes);
    ['node_MaxAttr', 'node_MaxReAttr'].forEach((name, i) => {
      const node = this.part(name);
      const trait = traits?.[i];
      node.active = trait !== undefined;
      if (!trait) return;
      node.find('icon')!.get(Sprite)!.path = trait.icon;
      Object.assign(node.find('lb_AttrName')!.get(Label)!, { text: trait.label, color: trait.color ?? colors.white });
    });
  }

  private onClickModel(): void {
    if (this.matchInfo?.isRobot) void showTips('txt_view_guard');
    else if (this.curId) void openUI('UI_RoleInfo', this.curId);
  }

  onClickChallengeBtn(): void {
    if (this.matchInfo && GameMgr.Instance.checkItemEnough(EItemId.ticket, 1, true)) this.CallBack(this.matchInfo);
  }
}
