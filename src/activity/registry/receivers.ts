import type { EAcitivityType } from '../../core/Enums';
import type { serverproto } from '../../net/schema';

/** What the registry hands to the data object of each kind of activity. */
export interface ActivityPayloads {
  [EAcitivityType.RECHARGE_ACCUMULATE]: serverproto.RoleTotalRechargeQuota;
  [EAcitivityType.RECHARGE_ACCUMULATE_DAY]: serverproto.RoleTotalRechargeDay;
  [EAcitivityType.PASS_WEEK]: serverproto.WeekOrderData;
  [EAcitivityType.PASS_MONTH]: serverproto.MonthOrderData;
  [EAcitivityType.TASK]: serverproto.RoleBPTaskData;
  [EAcitivityType.SIGNIN]: serverproto.RoleBPSignInData;
  [EAcitivityType.GIFT]: serverproto.RoleBPBagData;
  [EAcitivityType.CELEBRATION]: serverproto.RoleServerOpening;
  [EAcitivityType.OPENING]: serverproto.RoleServerOpeningRush;
  [EAcitivityType.LUCK]: serverproto.RoleLuckyDice;
  [EAcitivityType.CARD_CALL]: serverproto.RoleCardActivity;
}

type Receivers = { [Kind in keyof ActivityPayloads]?: (record: ActivityPayloads[Kind] | undefined) => void };

export type GiftPurchase = Pick<serverproto.GiftBuyData, 'goodsId' | 'count'>;
type Purchases = { [Kind in EAcitivityType]?: () => readonly GiftPurchase[] | undefined };

export const receivers: Receivers = {};
export const giftPurchases: Purchases = {};

/**
 * Called in the module of an activity's data object: `supplyActivity({ [LUCK]: record => G_Data.setData(record) })`.
 * The receiver gets nothing when it has to drop its record: for an unknown activity, and at logout.
 */
export function supplyActivity(part: Receivers): void {
  Object.assign(receivers, part);
}

/** For kinds that keep the purchases of their gifts in a record of their own. */
export function supplyGiftPurchases(part: Purchases): void {
  Object.assign(giftPurchases, part);
}
