import { EItemId, ESeasonType, EShopQuota, EShopShowType, PayGoodsQuota } from '../../../src/core/Enums';
import type { RawCells } from '../../../src/data/store/cells';
import { parseZonedTime } from '../../../src/data/zonedTime';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import {
  BuyCondition,
  MAX_AMOUNT,
  REFRESHABLE,
  refreshPrice,
  ShopUnlock,
  unitPrice,
} from '../../../src/shop/items/shopRules';
import { calendar, SECOND, ZONE_OFFSET } from '../../game/calendar';
import { drawBy } from '../../game/chance';
import type { Feature } from '../../game/Feature';
import { boughtSince, countPurchase, type Purchases, quotaStart } from '../../game/limits';
import { part } from '../../game/Role';
import { daily } from '../../game/renewing';
import { refuse, request } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { chestOf } from '../chest';
import { guilds } from '../guild';
import { heroesOf } from '../heroes';
import { amounts, give, multiplied, pay } from '../items';
import { requireSeason } from '../season/progress';
import { usefulPacks } from '../spares';
import { isUnlocked } from '../unlocks';
import { hasFullLevelCard, pondLevel, roleLevel, stagePassed } from './progress';

const { ErrorCode } = serverproto;

type Shop = RawCells<'ShopCfg'>;
type Goods = RawCells<'ShopGoodsCfg'>;
type Conditions = Record<number, (turn: Turn, value: number) => boolean>;

const stateOf = part('itemShops', () => ({
  bought: {} as Purchases,
  /** What the refreshable shops have drawn, and until when. */
  stock: {} as Record<number, { goods: number[]; until: number }>,
}));

/** Paid refreshes by shop. */
const refreshes = daily('shopRefreshes', (): Record<number, number> => ({}));

const shopConditions: Conditions = {
  [ShopUnlock.roleLevel]: (turn, level) => roleLevel(turn) >= level,
  [ShopUnlock.stagePassed]: (turn, stage) => stagePassed(turn) >= stage,
  [ShopUnlock.pondLevel]: (turn, level) => pondLevel(turn) >= level,
  [ShopUnlock.function]: ({ role }, id) => isUnlocked(role, id),
  [ShopUnlock.fullLevelCard]: turn => hasFullLevelCard(turn),
};

const goodsConditions: Conditions = {
  [BuyCondition.roleLevel]: (turn, level) => roleLevel(turn) >= level,
  [BuyCondition.pondLevel]: (turn, level) => pondLevel(turn) >= level,
  [BuyCondition.function]: ({ role }, id) => isUnlocked(role, id),
  [BuyCondition.hero]: ({ role }, id) => id in heroesOf(role).owned,
  [BuyCondition.boss]: ({ role }, id) => chestOf(role).beaten.includes(id),
};

function meets(turn: Turn, conditions: Conditions, cell: string): boolean {
  return numberGroups(cell).every(([type = 0, value = 0]) => conditions[type]?.(turn, value) ?? true);
}

function isInTime({ now }: Turn, { BeginTime, EndTime }: Goods): boolean {
  const begun = !BeginTime || now >= parseZonedTime(BeginTime, ZONE_OFFSET);
  return begun && (!EndTime || now < parseZonedTime(EndTime, ZONE_OFFSET));
}

const shopOf = ({ game }: Turn, id: number) =>
  game.tables.row('ShopCfg', id) ?? refuse(ErrorCode.ERROR_SHOP_CONFIG_NO_FOUND);

/** The goods that a shop may list for the role. One whose `Condition` is not met is not even shown. */
function assortment(turn: Turn, shop: Shop): Goods[] {
  return turn.game.tables
    .rows('ShopGoodsCfg')
    .filter(
      goods => goods.ShopId === shop.Id && isInTime(turn, goods) && meets(turn, goodsConditions, goods.Condition),
    );
}

/** How many of these goods the role has use for. Nobody buys a bundle for the gold that is added to it. */
const usefulOf = (turn: Turn, { GoodsItem }: Goods) => {
  const items = amounts(GoodsItem).filter(({ key }, index) => !index || key !== EItemId.coin);
  return Math.max(...items.map(item => usefulPacks(turn, item)));
};

/** Draws a refreshable shop's goods by their weights. They stay until the next of the hours in `RefreshTime`. */
function restock(turn: Turn, shop: Shop) {
  const { bought, stock } = stateOf(turn.role);
  const left = assortment(turn, shop).filter(goods => usefulOf(turn, goods));
  const goods: number[] = [];
  while (goods.length < shop.GoodsRefreshNum) {
    const drawn = drawBy(turn.game.random, left, ({ Id, HdDrop }) => (goods.includes(Id) ? 0 : HdDrop));
    if (!drawn) break;
    goods.push(drawn.Id);
    if (quotaOf(drawn).kind === EShopQuota.stock) delete bought[drawn.Id];
  }
  const until = Math.min(...numberGroups(shop.RefreshTime).map(([hour = 0]) => calendar.next({ hour }, turn.now)));
  stock[shop.Id] = { goods, until };
  return { goods, until };
}

function onSale(turn: Turn, shop: Shop): { goods: number[]; until: number } {
  if (shop.ShopType !== REFRESHABLE) return { goods: assortment(turn, shop).map(({ Id }) => Id), until: 0 };
  const stock = stateOf(turn.role).stock[shop.Id];
  return stock && stock.until > turn.now ? stock : restock(turn, shop);
}

function quotaOf({ RestrictedType }: Goods): { kind: number; limit: number } {
  const [[kind = 0, limit = Number.POSITIVE_INFINITY] = []] = numberGroups(RestrictedType);
  return { kind, limit };
}

/** The quotas that start over. The others count for as long as the goods can be had. */
const periods: Record<number, PayGoodsQuota> = {
  [EShopQuota.day]: PayGoodsQuota.day,
  [EShopQuota.week]: PayGoodsQuota.week,
};
const startOf = ({ now }: Turn, goods: Goods) => quotaStart(periods[quotaOf(goods).kind] ?? PayGoodsQuota.life, now);

/** How many of these goods count against their quota now. More than the role has use for is not sold. */
function boughtOf(turn: Turn, goods: Goods): number {
  const { limit } = quotaOf(goods);
  const bought = boughtSince(stateOf(turn.role).bought, goods.Id, startOf(turn, goods));
  const useful = usefulOf(turn, goods);
  return useful < limit ? Math.max(bought, limit - useful) : bought;
}

function record(turn: Turn, shop: Shop): Properties<serverproto.ShopData> {
  const { goods, until } = onSale(turn, shop);
  const buyInfo = goods.flatMap(goodsId => {
    const buyNum = boughtOf(turn, turn.game.tables.row('ShopGoodsCfg', goodsId) ?? refuse());
    return buyNum ? { goodsId, buyNum, buyTime: seconds(stateOf(turn.role).bought[goodsId]?.time ?? turn.now) } : [];
  });
  return { goodsId: goods, buyInfo, refreshCount: refreshes(turn)[shop.Id] ?? 0, refreshTime: seconds(until) };
}

const seconds = (time: number) => Math.floor(time / SECOND);

/** The shops whose goods are paid with the game's currencies. */
export const itemShops: Feature = {
  requests: [
    request(CMD.CS_SHOP_INFO_REQ, CMD.SC_SHOP_INFO_ACK, (turn, { shopId }) => ({
      shopData: record(turn, shopOf(turn, shopId)),
    })),

    request(CMD.CS_SHOP_BUY_ITEM_REQ, CMD.SC_SHOP_BUY_ITEM_ACK, (turn, { shopId, goodsId, goodsNum }) => {
      const shop = shopOf(turn, shopId);
      const goods = turn.game.tables.row('ShopGoodsCfg', goodsId) ?? refuse(ErrorCode.ERROR_SHOP_CONFIG_ITEM_NO_FOUND);
      if (!isInTime(turn, goods)) refuse(ErrorCode.ERROR_SHOP_NOT_IN_RANGE_TIME);
      if (shop.ShopShowType === EShopShowType.GUILD) guilds.own(turn);
      if (shop.ActShop) requireSeason(turn, ESeasonType.GOBLIN);
      const allowed = meets(turn, shopConditions, shop.Unlock) && meets(turn, goodsConditions, goods.BuyCondition);
      if (!allowed || !onSale(turn, shop).goods.includes(goodsId)) refuse(ErrorCode.ERROR_SHOP_NOT_FOUND_ITEM);
      const most = goods.RestrictedType ? quotaOf(goods).limit - boughtOf(turn, goods) : MAX_AMOUNT;
      if (goodsNum < 1 || goodsNum > most) refuse(ErrorCode.ERROR_SHOP_MAX_BUY_NUM);
      const price = { key: goods.PayForType, value: unitPrice(goods) * goodsNum };
      pay(turn, [price], ErrorCode.ERROR_SHOP_RESOURCE_NOT_NEOUGH);
      countPurchase(stateOf(turn.role).bought, goodsId, startOf(turn, goods), turn.now, goodsNum);
      const itemList = give(turn, multiplied(amounts(goods.GoodsItem), goodsNum));
      return { shopId, goodsId, curNum: goodsNum, curBuyTime: seconds(turn.now), itemList };
    }),

    request(CMD.CS_SHOP_REFRESH_REQ, CMD.SC_SHOP_REFRESH_ACK, (turn, { shopId }) => {
      const shop = shopOf(turn, shopId);
      const used = refreshes(turn)[shopId] ?? 0;
      const price = refreshPrice(amounts(shop.PayForRefresh), used);
      if (shop.ShopType !== REFRESHABLE || !price || used >= shop.RefreshNum) {
        refuse(ErrorCode.ERROR_SHOP_REFRESH_COUNT_MAX);
      }
      pay(turn, [price], ErrorCode.ERROR_SHOP_RESOURCE_NOT_NEOUGH);
      refreshes(turn)[shopId] = used + 1;
      restock(turn, shop);
      return { shopData: record(turn, shop) };
    }),
  ],
};
