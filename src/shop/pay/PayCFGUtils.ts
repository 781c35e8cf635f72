import { strToServerKv } from '../../core/cellText';
import { PayGoodsQuota } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf, RowOf } from '../../core/tables';
import { CFGUtils } from '../../data/access/CFGUtils';
import { ItemCFGUtils, type ItemCount } from '../../data/access/tableUtils';

const quotaLabels: Record<number, string> = {
  [PayGoodsQuota.day]: '每日限购',
  [PayGoodsQuota.week]: '每周限购',
  [PayGoodsQuota.month]: '每月限购',
  [PayGoodsQuota.life]: '终身限购',
  [PayGoodsQuota.activity]: '活动限购',
};

/** What a gift's purchase limit of a `PayGoodsQuota` is called. */
export function quotaLabel(kind: number): string {
  return quotaLabels[kind] ?? '限购';
}

/** The text in place of a gift's price when none is left. */
export const goneLabel = (free: boolean): string => (free ? '已领取' : '已售罄');

/** All goods that are paid with money. */
export class PayGoodCFGUtils {
  static getCFGById(id: number | undefined): CellsOf<'PayGoodCfg'> | undefined {
    return TableHelper.getConfig('PayGoodCfg', id);
  }

  static getCFGPayIdByType(type: number): number | undefined {
    return TableHelper.getTableRow('PayGoodCfg', type, 'Type')?.config.PayId;
  }
}

/** The month, lifetime, fishing and auto-gather cards. */
export class RechargeMonthCFGUtils {
  static getCFGById(id: number): CellsOf<'RechargeMonthCfg'> | undefined {
    return TableHelper.getConfig('RechargeMonthCfg', id);
  }

  static getCFGPayGoodId(id: number): number | undefined {
    return RechargeMonthCFGUtils.getCFGById(id)?.PayGoodId;
  }

  static getCFGBuyRewards(id: number): { key: number; value: number }[] {
    return strToServerKv(RechargeMonthCFGUtils.getCFGById(id)?.BuyReward);
  }

  static getCFGDayRewards(id: number): { key: number; value: number }[] {
    return strToServerKv(RechargeMonthCFGUtils.getCFGById(id)?.DayReward);
  }

  /** Yuan now and before the discount, and the worth in percent of the price. */
  static getCFGPrice(id: number): { price: number; originPrice: number | undefined; value: number | undefined } {
    const card = RechargeMonthCFGUtils.getCFGById(id);
    return { price: card?.RMB ?? 0, originPrice: card?.OriPrice, value: card?.Value };
  }

  /** Seconds after which the countdown of the discount starts over. */
  static getCFGCountDown(id: number): number | undefined {
    return RechargeMonthCFGUtils.getCFGById(id)?.Countdown;
  }

  /** Days that a purchase adds. */
  static getCFGAddTime(id: number): number | undefined {
    return RechargeMonthCFGUtils.getCFGById(id)?.AddTime;
  }

  /** The column is optional: our table leaves the privileges to the server. */
  static getCFGPrivilegeList(id: number): { type: number; num: number }[] {
    const card = RechargeMonthCFGUtils.getCFGById(id) as { Privilege?: string } | undefined;
    return CFGUtils.pareList(card?.Privilege, { type: 0, num: 0 });
  }
}

/** The first-charge tiers and the offers that follow them. */
export class RechargeFirstCFGUtils {
  /** The rows of an `EChargeType`. */
  static getCFGByType(type: number): RowOf<'RechargeFirstCfg'>[] {
    return TableHelper.getTableRows('RechargeFirstCfg', type, 'Type');
  }

  static getCFGById(id: number): CellsOf<'RechargeFirstCfg'> | undefined {
    return TableHelper.getConfig('RechargeFirstCfg', id);
  }

  /** What the boxes among the first day's rewards hold. */
  static getCFGRewards(id: number): ItemCount[] {
    const items = strToServerKv(RechargeFirstCFGUtils.getCFGById(id)?.BuyRewardOne);
    return items.flatMap(({ key }) => ItemCFGUtils.getCFGRewardsById(key) ?? []);
  }
}
