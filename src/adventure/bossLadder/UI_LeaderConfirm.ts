import { BattleData } from '../../battle/BattleData';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, Sprite, Toggle } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { type SweepPrice, sendSwapMsg } from './sweep';

/** Asks before a sweep that costs crystals. */
export class UI_LeaderConfirm extends PopWindow {
  static {
    register(UI_LeaderConfirm, 'UI_LeaderConfirm');
  }

  static Instance: UI_LeaderConfirm | undefined;

  override _onLoad(): void {
    this.bindTouchEnd('btn_cancel', () => this.Close());
    this.bindTouchEnd('btn_confirm', this.confirm);
    this.part('ignoreToggle', Toggle).turned = ticked => this.onClickToggle(ticked);
  }

  override init({ id, num }: SweepPrice): this {
    this.part('lb_tip', Label).text = `${num}扫荡关卡`;
    this.part('consume', Sprite).path = TableHelper.getConfig('ItemCfg', id)?.MiniIcon ?? '';
    this.part('ignoreToggle', Toggle).setSilently(false);
    return this;
  }

  private onClickToggle(ticked: boolean): void {
    BattleData.Instance.ignoreLeaderConfirm = ticked;
  }

  private confirm(): void {
    this.Close();
    void sendSwapMsg();
  }
}
