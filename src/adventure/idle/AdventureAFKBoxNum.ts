import { App } from '../../core/App';
import { ERechargeMonthId } from '../../core/Enums';
import { Label, register, Sprite } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { serverproto } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { CountdownText } from '../../ui/widgets/Countdown';
import { UIbase } from '../../ui/window/UIbase';
import { G_AdventureAFKData } from './AdventureAFKData';

/** The chest grows finer with the number that waits, up to this one. */
const finestChest = 5;

/** The bounty chests that wait, and the time until the next one. */
export class AdventureAFKBoxNum extends UIbase {
  static {
    register(AdventureAFKBoxNum, 'AdventureAFKBoxNum');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_getBoxNum', this.claim);
    this.bindTouchEnd('btn_update_limit', () =>
      openUI('UI_ValuePack_MonthLife', ERechargeMonthId.LIFE, true, 'adventureAFK_tips_13'),
    );
  }

  override async Show(): Promise<void> {
    const { num, limit } = G_AdventureAFKData.getBoxNum();
    const full = num > 0 && num >= limit;
    this.part('txt_boxNum', Label).text = `${num}`;
    this.part('txt_limit', Label).text = `/${limit}`;
    this.part('root_is_max').active = full;
    this.part('rtxt_time').active = !full;
    this.part('rtxt_time', CountdownText).until(G_AdventureAFKData.getBoxNumNextRefreshTime() * 1000);
    this.part('btn_update_limit').active = !RoleData.Instance.lifeCard && !App.instance.isAudit;
    this.part('root_box').active = num > 0;
    this.part('root_box_empty').active = num <= 0;
    if (num > 0) this.part('root_box', Sprite).path = `UIMain/item_box_${Math.min(num, finestChest)}`;
  }

  private claim(): void {
    if (G_AdventureAFKData.getBoxNum().num <= 0) return;
    void this.ask(() => G_AdventureAFKData.requestGetReward(serverproto.HangingRewardTyp.HangingRewardTypBox));
  }
}
