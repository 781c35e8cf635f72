import { CMD, type Properties, type serverproto } from '../../../src/net/schema';
import { part, type Role } from '../../game/Role';
import type { Turn } from '../../game/Turn';
import type { Amount } from '../items';

/** What a role has bought of one kind of goods for money. Times are milliseconds, 0 for none. */
export interface Purchase {
  buyNum: number;
  endTime: number;
  /** When `buyNum` starts over, or did for the last time. */
  refreshTime: number;
  /** The daily reward of a card while it waits. */
  reward: Amount[];
}

/** By pay shop and goods. */
const shops = part<Record<number, Record<number, Purchase>>>('payShops', () => ({}));

export function purchasesOf(role: Role, shopType: number): Readonly<Record<number, Purchase>> {
  return shops(role)[shopType] ?? {};
}

function record(role: Role, ShopId: number): Properties<serverproto.PayShopInfo> {
  const entries = Object.entries(purchasesOf(role, ShopId));
  return { ShopId, buyList: entries.map(([goodsId, purchase]) => ({ goodsId: Number(goodsId), ...purchase })) };
}

export function payShopRecords(role: Role): Properties<serverproto.PayShopInfo>[] {
  return Object.keys(shops(role)).map(shopType => record(role, Number(shopType)));
}

/** The entry of one kind of goods, for changing it: it is made if need be, and the client is told of the result. */
export function editPurchase(turn: Turn, shopType: number, goodsId: number): Purchase {
  const all = shops(turn.role);
  all[shopType] ??= {};
  all[shopType][goodsId] ??= { buyNum: 0, endTime: 0, refreshTime: 0, reward: [] };
  turn.changed(CMD.SC_PAY_SHOP_INFO_CHANGE_NTF, () => ({ shopInfo: record(turn.role, shopType) }), shopType);
  return all[shopType][goodsId];
}
