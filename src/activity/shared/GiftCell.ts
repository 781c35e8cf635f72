import { App } from '../../core/App';
import { PayGoodsQuota } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { goneLabel } from '../../shop/pay/PayCFGUtils';
import type { ItemEntry } from '../../ui/items/bindItems';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { PriceTag } from '../../ui/widgets/PriceButton';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { inGroups } from './rewards';

/** `Type` of a gift. */
export enum GiftPayment {
  money = 1,
  item = 2,
}

const limitTexts: Record<number, string> = {
  [PayGoodsQuota.day]: 'txt_limitbuy_01',
  [PayGoodsQuota.week]: 'txt_limitbuy_02',
  [PayGoodsQuota.month]: 'txt_limitbuy_03',
};

/** How many purchases are left under a `PayGoodsQuota`. */
export const limitText = (quota: number, left: number): string =>
  i18nLanguage(limitTexts[quota] ?? 'txt_limitbuy_05', { num: left });

export interface GiftEntry {
  configId: number;
  name?: string;
  rewards: readonly ItemEntry[];
  type: GiftPayment;
  /** Yuan. */
  price: number;
  cost?: { Id: number; num: number } | undefined;
  /** `type` is a `PayGoodsQuota`. */
  buyLimit: { type: number; num: number };
  leftNum: number;
}

/** The gifts of an activity as rows for `GiftCell`, the sold-out ones last. In review mode none is for real money. */
export function giftEntries(activityId: number | undefined, leftOf: (giftId: number) => number): GiftEntry[] {
  const entries = ActivityGiftCFGUtils.getCFGByActivityId(activityId).map(({ Id, Name, BuyReward, Type, RMB }) => ({
    configId: Id,
    name: Name,
    rewards: BuyReward,
    type: Type,
    price: RMB,
    cost: ActivityGiftCFGUtils.getCFGBuyCost(Id),
    buyLimit: ActivityGiftCFGUtils.getCFGBuyLimit(Id),
    leftNum: leftOf(Id),
  }));
  const shown = entries.filter(({ type, price }) => type === GiftPayment.item || !price || !App.instance.isAudit);
  return inGroups(shown, ({ leftNum }) => leftNum > 0, [true, false]);
}

/** A gift pack in a list. `CallBack` gets the entry at a tap on its price; the owner buys. */
export class GiftCell extends InfiniteCell {
  static {
    register(GiftCell, 'GiftCell');
  }

  /** Whether a free gift tells its limit, too. */
  limitOfFree = false;
  private entry: GiftEntry | undefined;

  override InitUI(): void {
    for (const name of ['btn_free', 'btn_purchase', 'btn_cost_item']) {
      this.bindTouchEnd(name, () => this.CallBack(this.entry));
    }
  }

  override UpdateContent(entry: GiftEntry): void {
    this.entry = entry;
    const { name = '', rewards, type, price, cost, buyLimit, leftNum } = entry;
    const forItem = type === GiftPayment.item;
    const free = !forItem && !price;
    this.part('txt_title', Label).text = name;
    void this.part('root_reward', RewardIcons).show(rewards);
    this.part('txt_buy_limit', Label).text = free && !this.limitOfFree ? '' : limitText(buyLimit.type, leftNum);
    this.part('root_soldout').active = !leftNum;
    this.part('txt_soldout', Label).text = goneLabel(free);
    this.part('btn_free').active = free && leftNum > 0;
    showRedPoint(this.part('btn_free'), free && leftNum > 0, -7, -7);
    this.part('root_purchase').active = !free && leftNum > 0;
    this.part('btn_purchase').active = !forItem;
    this.part('btn_cost_item').active = forItem;
    if (forItem && cost) this.part('btn_cost_item', PriceTag).show(cost);
    else this.part('btn_purchase', PriceTag).show({ yuan: price });
  }
}
