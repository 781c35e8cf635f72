import { BattleData } from '../../battle/BattleData';
import { BATTLE_MSG, LEADER_BOSS_MSG } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, Sprite, Toggle } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import { getSwapCost, sendSwapMsg } from './sweep';

/** Asks before a sweep that costs crystals. */
export class UI_LeaderConfirm extends PopWindow {
  static {
    register(UI_LeaderConfirm, 'UI_LeaderConfirm');
  }

  private bossId = 0;

  override _onLoad(): void {
    this.bindTouchEnd('btn_cancel', () => this.Close());
    this.bindTouchEnd('btn_confirm', this.confirm);
    this.part('ignoreToggle', Toggle).turned = ticked => this.onClickToggle(ticked);
    // The next sweep costs more, and the answer to the last one may come while the question is open; so may a new day.
    this.on(BATTLE_MSG.BOSS_CHALLENGE_SWAP, this.showPrice);
    this.on(LEADER_BOSS_MSG.ON_LEARDER_BOSS_DATA_UPDATE, this.showPrice);
  }

  override init(bossId: number): this {
    this.bossId = bossId;
    this.showPrice();
    this.part('ignoreToggle', Toggle).setSilently(false);
    return this;
  }

  private showPrice(): void {
    const { id, num } = getSwapCost(this.bossId) ?? {};
    if (num) {
      this.part('lb_tip', Label).text = `${num}扫荡关卡`;
      this.part('consume', Sprite).path = TableHelper.getConfig('ItemCfg', id)?.MiniIcon ?? '';
    } else {
      // Free now, or the last one of the day is used up: there is nothing to ask.
      this.Close();
    }
  }

  private onClickToggle(ticked: boolean): void {
    BattleData.Instance.ignoreLeaderConfirm = ticked;
  }

  private confirm(): void {
    const price = getSwapCost(this.bossId);
    this.Close();
    if (price && GameMgr.Instance.checkItemEnough(price.id, price.num, true)) void sendSwapMsg();
  }
}
