import { strToKv } from '../../core/cellText';
import { EAcitivityGiftType, type EAcitivityType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { ActivityCFGUtils, rowsOfActivity } from './ActivityCFGUtils';
import { type GiftPurchase, giftPurchases } from './receivers';

export type GiftCells = CellsOf<'ActivityGiftCfg'>;

const gift = (id: number): GiftCells | undefined => TableHelper.getConfig('ActivityGiftCfg', id);

/** The gift packs of all activities. */
export class ActivityGiftCFGUtils {
  static getCFGByActivityId(activityId: number | undefined): GiftCells[] {
    return rowsOfActivity('ActivityGiftCfg', activityId);
  }

  static getCFGById = gift;

  /** `type` is a `PayGoodsQuota`. A missing gift allows no purchase. */
  static getCFGBuyLimit(id: number): { type: number; num: number } {
    return gift(id)?.Limit ?? { type: 0, num: 0 };
  }

  /** Yuan. */
  static getCFGBuyPrice(id: number): number {
    return gift(id)?.RMB ?? 0;
  }

  /** Nothing for a pack that is paid with money. */
  static getCFGBuyCost(id: number): { Id: number; num: number } | undefined {
    const [cost] = strToKv(gift(id)?.Cost ?? '');
    return cost && { Id: cost.key, num: cost.val };
  }

  static getCFGGiftType(id: number): EAcitivityGiftType {
    return gift(id)?.GiftType || EAcitivityGiftType.NORMAL;
  }

  static getCFGGiftBuyReward(id: number): GiftCells['BuyReward'] {
    return gift(id)?.BuyReward ?? [];
  }

  static getCFGGiftOptionalReward(id: number): GiftCells['OptionalReward'] {
    return gift(id)?.OptionalReward ?? [];
  }

  static getActivityTypeById(activityId: number | undefined): EAcitivityType | undefined {
    return ActivityCFGUtils.getCFGActivityType(activityId);
  }

  /** Only for activities that keep purchases in their own record, such as the celebration and the luck dice. */
  static getGiftBuyData(activityId: number | undefined, goodsId: number): GiftPurchase | undefined {
    const type = ActivityGiftCFGUtils.getActivityTypeById(activityId);
    return type && giftPurchases[type]?.()?.find(entry => entry.goodsId === goodsId);
  }

  static getGiftIdBuyCount(activityId: number | undefined, goodsId: number): number | undefined {
    return ActivityGiftCFGUtils.getGiftBuyData(activityId, goodsId)?.count;
  }

  // Decorations of the time-limited packs

  static getCFGUIGiftName = (id: number) => gift(id)?.GiftName;
  static getCFGUIGiftBanner = (id: number) => gift(id)?.GiftBanner;
  static getCFGUIGiftDesc = (id: number) => gift(id)?.GiftDesc;
  static getCFGUIGiftTips = (id: number) => gift(id)?.GiftTips;
  static getCFGUIGiftLimit = (id: number) => gift(id)?.GiftLimit;
  static getCFGUIGiftPercent = (id: number) => gift(id)?.Percent;

  static getCFGUIGiftBG(id: number, index: number): string | undefined {
    return gift(id)?.GiftBG.split(';').filter(Boolean)[index];
  }
}
