import { GuideData } from '../../adventure/guide/GuideData';
import { showChance } from '../../battle/ui/showChance';
import { formatNumber } from '../../core/common/numbers';
import { DATA_CHANGE, EMineChallengeType, GUIDE_KEY } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { Label, type Node, RichText, register, Sprite } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { MineCFGUtils } from './MineCFGUtils';
import { G_MineData } from './MineData';
import { pictureOf, protectionLine, rewardTimeLine, timeLeftText } from './mineTexts';
import { fitShield, showHolder, showOutput } from './parts';

/** One position with its holder, and what the player can do there. It follows the data and the clock. */
export class UI_MineInfo extends PopWindow {
  static {
    register(UI_MineInfo, 'UI_MineInfo');
  }

  private m_mineId = 0;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_occupy', () => {
      this.challenge(EMineChallengeType.OCCUPY);
      GuideData.Instance.doGuide(GUIDE_KEY.ruinsOccupy);
    });
    this.bindTouchEnd('btn_challenge', () => this.challenge(EMineChallengeType.CHALLENGE));
    this.bindTouchEnd('btn_challenge_time', () => this.ask(() => G_MineData.confirmAddChallengeTime()));
    this.bindTouchEnd('btn_protecting', () => showTips('txt_mine_tips_36'));
    this.bindTouchEnd('btn_occuied', () => showTips('txt_mine_tips_42'));
    this.bindTouchEnd('btn_cancel', () => this.Close(false));
    this.onChangeOf(DATA_CHANGE.MINE_DATA, () => this.refresh());
  }

  override async Show(id: number): Promise<void> {
    this.m_mineId = id;
    await super.Show(id);
    this.refresh();
    this.showBuilding().catch(error => logger.warn('A building cannot be shown', error));
    void G_MineData.requestBattleStormPlayInfo();
  }

  override onfadeFinished(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.stormRuins);
  }

  getGuideTarget(key: GUIDE_KEY): Node | undefined {
    return key === GUIDE_KEY.ruinsOccupy ? this.part('btn_occupy') : undefined;
  }

  override update(seconds: number): void {
    super.update(seconds);
    this.showActions();
  }

  /** The answer about a position that the player looked at before does not block this one. */
  private challenge(type: EMineChallengeType): void {
    void this.ask(() => G_MineData.confirmChallenge(type, this.m_mineId), { key: this.m_mineId });
  }

  private async showBuilding(): Promise<void> {
    const row = MineCFGUtils.getCFGById(this.m_mineId);
    if (!row) return;
    const sprite = this.part('sp_icon', Sprite);
    await BundleMgr.loadSpriteFrame(pictureOf(row.Icon), sprite);
    if (!this.valid) return;
    this.part('root_icon').setScale(row.Scale || 1);
    this.part('sp_shadow').setSize(sprite.node.width + 50, 0.3 * (sprite.node.width + 50));
    fitShield(this.part('root_protect'), sprite.node.height);
  }

  private refresh(): void {
    const row = MineCFGUtils.getCFGById(this.m_mineId);
    this.part('txt_title', Label).text = row?.Name ?? '';
    this.part('txt_desc', Label).text = i18nLanguage('txt_mine_tips_32') + (row?.Desc ?? '');
    const num = G_MineData.getChallengeLeftTime();
    this.part('rtxt_challenge_time', RichText).text = i18nLanguage('txt_mine_tips_16', { num });
    showOutput(this, this.m_mineId);
    this.showOccupant(row?.Num === 0);
    for (const name of ['btn_occupy', 'btn_challenge']) showReady(this.part(name), G_MineData.paysToday(), 0);
    this.showActions();
  }

  private showOccupant(shared: boolean): void {
    const id = this.m_mineId;
    const holder = shared ? undefined : G_MineData.getMineOccupyUser(id);
    this.showParts({
      root_occupy_player_count: shared,
      root_occupy_empty: !shared && !holder,
      root_holder: holder,
      root_occupy_robot: holder?.isRobot,
      root_occupy_user: holder?.user,
      root_occupy_guild: holder?.hasGuild,
      root_power: !holder?.isSelf,
    });
    if (!holder) return;
    showHolder(this, id, holder);
    showChance(this.part('btn_challenge'), holder.targetUid);
    const power = holder.user?.curFightPower ?? G_MineData.getMineOccupyRobotFightPower(id) ?? 0;
    this.part('txt_power', Label).text = formatNumber(Number(power));
    const name = holder.isSelf ? i18nLanguage('txt_mine_tips_39') : holder.user?.nickName;
    this.part('root_occupy_user', Label).text = name ?? '';
  }

  private showActions(): void {
    const id = this.m_mineId;
    const holder = G_MineData.getMineOccupyUser(id);
    const isProtected = G_MineData.getMineIsProtecting(id);
    const barred = isProtected && !holder?.isSelf;
    const challengeable = G_MineData.getMineChallengeEnable(id);
    this.showParts({
      root_protect: isProtected,
      root_occupy: G_MineData.getMineOccupyEnable(id),
      root_protecting: barred,
      root_challenge: challengeable,
      root_occupied: holder?.isSelf,
      root_cancel: barred || challengeable,
      root_reward_left_time: holder?.user,
      root_protect_left_time: isProtected && holder?.isSelf,
    });
    const count = G_MineData.getMineData(id)?.playerCount ?? 0;
    this.part('root_occupy_player_count', Label).text = i18nLanguage('txt_mine_tips_40', { count });
    const protection = G_MineData.getMineProtectLeftTime(id);
    this.part('root_reward_left_time', RichText).text = rewardTimeLine(G_MineData.getMineRewardLeftTime(id));
    this.part('root_protect_left_time', RichText).text = protectionLine(protection);
    this.part('rtxt_protecting', RichText).text = timeLeftText(protection);
  }

  private showParts(parts: Record<string, unknown>): void {
    for (const [name, shown] of Object.entries(parts)) this.part(name).active = Boolean(shown);
  }
}
