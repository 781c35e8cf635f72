import { strToObj } from '../../core/cellText';
import { ERewardStatus } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, Sprite, stopTweens, tween } from '../../engine';
import { item_tools } from '../../ui/items/item_tools';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { G_SevenDaySignInData as signIn } from './SevenDaySignInData';

export function rewardOfDay(day: number): { id: number; num: number } | undefined {
  const row = TableHelper.getConfig('SevendayCfg', day);
  return row && strToObj(row.Reward);
}

/** One day. While it can be claimed its item shakes, and a tap anywhere on it claims. */
export class SevenDaySignInItem extends UIbase {
  static {
    register(SevenDaySignInItem, 'SevenDaySignInItem');
  }

  private day = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', this.claim);
  }

  showDay(day: number): void {
    this.day = day;
    const status = signIn.getDayStatus(day);
    const claimable = status === ERewardStatus.CAN_RECIEVE;
    const claimed = status === ERewardStatus.RECIEVED;
    this.part('txt_day', Label).text = i18nLanguage('txt_sevenday_02', { day });
    this.part('btn_click').active = claimable;
    this.part('sp_complete_mask').active = claimed;
    this.part('frame', Sprite).path = claimable ? 'ui/card_on' : 'ui/card';
    showRedPoint(this.node, claimable, -5, -5);

    const icon = this.part('item_tools', item_tools);
    const reward = rewardOfDay(day);
    icon.node.active = reward !== undefined;
    this.part('txt_item', Label).text = TableHelper.getConfig('ItemCfg', reward?.id)?.Name ?? '';
    if (reward) icon.init(undefined, reward.id, reward.num, true, 0.8);
    icon.setGeted(claimed);
    stopTweens(icon.node);
    icon.node.angle = 0;
    if (!claimable) return;
    tween(icon.node).forever(round =>
      round
        .repeat(3, shake => shake.to(0.1, { angle: 10 }).to(0.1, { angle: -10 }))
        .set({ angle: 0 })
        .delay(1),
    );
  }

  private claim(): void {
    if (signIn.getDayStatus(this.day) !== ERewardStatus.CAN_RECIEVE) return;
    void this.ask(() => signIn.requestSignIn(this.day), { refused: 'quiet' });
  }
}
