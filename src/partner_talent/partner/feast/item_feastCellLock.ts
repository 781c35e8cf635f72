import { App } from '../../../core/App';
import { ERechargeMonthId } from '../../../core/Enums';
import { Label, register } from '../../../engine';
import { RoleData } from '../../../hero/RoleData';
import { showTips } from '../../../ui/feedback/tips';
import { openUI } from '../../../ui/page/opening';
import { UIbase } from '../../../ui/window/UIbase';
import { SeatKind } from '../feastRules';

const conditions: Partial<Record<SeatKind, string>> = {
  [SeatKind.lifeCard]: '终身卡\n解锁',
  [SeatKind.teamLevel]: '队伍等级\n40级解锁',
};

/** Covers a closed seat and tells what opens it. */
export class item_feastCellLock extends UIbase {
  static {
    register(item_feastCellLock, 'item_feastCellLock');
  }

  private kind = SeatKind.roleLevel;

  bindData([kind, open]: readonly [SeatKind, boolean]): void {
    this.kind = kind;
    this.node.active = !open;
    this.part('lb_tip', Label).text = App.instance.isAudit ? '' : (conditions[kind] ?? '未解锁');
  }

  onClickTip(): void {
    if (App.instance.isAudit) return;
    if (this.kind === SeatKind.teamLevel) void showTips('队伍等级40级解锁');
    if (this.kind !== SeatKind.lifeCard) return;
    if (RoleData.Instance.lifeCard) void showTips('终身卡解锁');
    else void openUI('UI_ValuePack_MonthLife', ERechargeMonthId.LIFE);
  }
}
