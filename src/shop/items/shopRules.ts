import { strToServerKv } from '../../core/cellText';

/** The first number of a shop's `Unlock`. */
export enum ShopUnlock {
  roleLevel = 1,
  stagePassed = 2,
  pondLevel = 3,
  function = 4,
  fullLevelCard = 5,
}

/** The first number of a product's `BuyCondition`. */
export enum BuyCondition {
  roleLevel = 1,
  pondLevel = 2,
  function = 3,
  hero = 4,
  boss = 5,
}

/** The `ShopType` of shops whose goods are drawn anew from time to time, or for a price. */
export const REFRESHABLE = 2;

/** The most of a product without a quota that one purchase can take. */
export const MAX_AMOUNT = 99;

export function holds({ GoodsItem }: { GoodsItem: string }, itemId: number): boolean {
  return strToServerKv(GoodsItem).some(({ key }) => key === itemId);
}

export function unitPrice(goods: { PayForNum: number; DiscountPayForNum: number }): number {
  return goods.DiscountPayForNum || goods.PayForNum;
}

/** The price of the next refresh; the last one of the list holds for all later ones. */
export function refreshPrice<T>(prices: readonly T[], refreshCount: number): T | undefined {
  return prices[Math.min(refreshCount, prices.length - 1)];
}
