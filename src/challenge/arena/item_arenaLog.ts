import { showChance } from '../../battle/ui/showChance';
import { EItemId } from '../../core/Enums';
import { TimeMgr } from '../../core/TimeMgr';
import { Label, register } from '../../engine';
import { showHead } from '../../guild_social/rank/rankCells';
import { item_role_head } from '../../hero/heads/item_role_head';
import type { serverproto } from '../../net/schema';
import { showAffordable } from '../../ui/items/showAffordable';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { ArenaData } from './ArenaData';
import { ageText } from './arenaTexts';

const costColors = { enough: '#94E873', short: '#F82D1C' };

/** One attack in the defence log. `CallBack` hears the wish for revenge. */
export class item_arenaLog extends InfiniteCell {
  static {
    register(item_arenaLog, 'item_arenaLog');
  }

  private itemData: serverproto.ArenaBRView | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_revenge', this.onClickRevenge);
  }

  override UpdateContent(entry: serverproto.ArenaBRView): void {
    const { attackInfo, report } = entry;
    this.itemData = entry;
    if (!attackInfo || !report) return;
    showHead(this.part('item_role_head', item_role_head), attackInfo);
    this.part('lb_name', Label).text = attackInfo.nickName;
    this.part('lb_power', Label).text = String(attackInfo.curFightPower);
    this.part('lb_time', Label).text = ageText(TimeMgr.Instance.serverTime - Number(report.battleTime));
    this.part('lb_num', Label).color = ArenaData.Instance.isHaveChallengeNum() ? costColors.enough : costColors.short;
    this.updateState(report.battleLossScore);
    showChance(this.part('btn_revenge'), String(report.attackUid));
    showAffordable(this.part('btn_revenge'), EItemId.ticket, 1);
  }

  private updateState(points: number): void {
    this.part('faildNode').active = points < 0;
    this.part('successNode').active = points === 0;
    this.part('revengeNode').active = points > 0;
    this.part('lb_score_jian', Label).text = `失败 积分${points}`;
    this.part('lb_score_jia', Label).text = `积分+${points}`;
  }

  onClickRevenge(): void {
    this.CallBack(this.itemData);
  }
}
