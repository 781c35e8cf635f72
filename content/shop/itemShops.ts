import { EShopQuota, EShopShowType } from '../../src/core/Enums';
import { heroes } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { give } from '../write';
import { GOLD_A_CRYSTAL } from './prices';

const { MAIN, FISH, DRAW_HERO, GUILD, LOOTDROP_BOSS_SUMMON, CARD_SHOP, MINE } = EShopShowType;
/** The goblin season shows its shop in a window of its own. */
const SEASON = 8;

type Goods = Omit<ContentRow<'ShopGoodsCfg'>, 'Id'>;

const daily = (count: number): Goods => ({ RestrictedType: `${EShopQuota.day}:${count}` });
const weekly = (count: number): Goods => ({ RestrictedType: `${EShopQuota.week}:${count}` });
const inLife = (count: number): Goods => ({ RestrictedType: `${EShopQuota.life}:${count}` });
/** Until the shop draws new goods. */
const inStock = (count: number): Goods => ({ RestrictedType: `${EShopQuota.stock}:${count}` });
const until = (EndTime: string, count: number): Goods => ({ RestrictedType: `${EShopQuota.timed}:${count}`, EndTime });
/** Percent of the price that is paid. */
const off = (Proportion: number): Goods => ({ Proportion });
const hot: Goods = { SellWell: 1 };
const gold: Goods = { PayForType: 1 };
/** Listed only once a function is open. */
const withFunction = (id: number): Goods => ({ Condition: `3:${id}` });
const needs = (BuyCondition: string): Goods => ({ BuyCondition });

function sells(GoodsItem: string, PayForNum: number, ...more: Goods[]): Goods {
  const goods: Goods = Object.assign({ GoodsItem, PayForNum }, ...more);
  return { ...goods, DiscountPayForNum: Math.round((PayForNum * (goods.Proportion ?? 0)) / 100) };
}

/** The items that unlock illusion mounts. One of each is enough. */
const illusions = (price: number, ...items: number[]): Goods[] =>
  items.map(item => sells(`${item}:1`, price, inLife(1), withFunction(3)));

/**
 * The black market has each of its items for gold, at full price, and at a discount: items, price in crystals, and for
 * gold the weight with which they turn up and how many there are. Stamina is nearly always among them, and in plenty:
 * those who drown in gold run out of it.
 */
const blackMarket: Goods[] = (
  [
    ['4:300', 150, 2000, 20],
    ['9:2500', 100, 100, 3],
    ['10:25', 100, 100, 3],
    ['100:10', 80, 100, 3],
    ['102:10', 100, 100, 3],
    ['21:100', 100, 100, 3],
    ['103:2', 100, 60, 3],
    ['6:1', 200, 60, 3],
    ['20:1', 300, 60, 3],
    ['33:20', 200, 60, 3],
  ] as const
).flatMap(([items, price, HdDrop, count]) => [
  sells(items, price * GOLD_A_CRYSTAL, gold, inStock(count), { HdDrop }),
  sells(items, price, off(80), inStock(3), { HdDrop: 120 }),
  sells(items, price, off(50), hot, inStock(1), { HdDrop: 40 }),
]);

const pieces = (qualities: number[], prices: number[]): Goods[] =>
  heroes
    .filter(({ quality }) => qualities.includes(quality))
    .map(({ id, quality }) =>
      sells(`${11000 + (id % 100)}:1`, prices[qualities.indexOf(quality)]!, weekly(20), needs(`4:${id}`)),
    );

interface Shop extends ContentRow<'ShopCfg'> {
  Name: string;
  Currency: string;
  firstGoods: number;
  goods: Goods[];
  /** The function behind which the shop's window lies. */
  opensWith: number;
}

const shops: Shop[] = [
  {
    Id: 1,
    Name: '杂货店',
    Currency: '2',
    ShopShowType: MAIN,
    opensWith: 0,
    firstGoods: 10001,
    goods: [
      sells('4:200', 100, off(50), hot, daily(5)),
      sells(give([1, 50 * GOLD_A_CRYSTAL]), 50, daily(20)),
      sells('100:5', 40, daily(10)),
      sells('6:1', 200, off(80), hot, daily(3)),
      sells('20:1', 300, off(75), weekly(10)),
      sells('9:2500', 100, daily(10)),
      sells('10:25', 100, daily(10)),
      sells('102:10', 100, daily(10)),
      sells('103:1', 50, weekly(20)),
      sells('8:10;108:10;1:500', 40, daily(3), needs('3:4')),
      sells('152:1', 300, off(60), until('2028-01-01 05:00:00', 10), needs('1:20')),
      sells('109:1', 500),
      sells('104:5', 50, daily(5), withFunction(10)),
      sells('105:5', 120, daily(3), withFunction(10)),
      sells('106:5', 300, weekly(6), withFunction(10)),
      sells('107:5', 600, weekly(4), withFunction(10)),
      ...illusions(2400, 210, 206),
      sells('170:10', 100, daily(5), withFunction(6)),
      sells('195:1', 60, daily(10), withFunction(50)),
      // For players with more time than stamina.
      sells('4:200', 100, daily(20)),
    ],
  },
  {
    Id: 2,
    Name: '黑市',
    ShopType: 2,
    Currency: '1;2',
    ShopShowType: MAIN,
    IsShow: 0,
    RefreshTime: '5;12;18',
    PayForRefresh: '2:50;2:70;2:100;2:100;2:100;2:200;2:200;2:200;2:300',
    RefreshNum: 99,
    GoodsRefreshNum: 6,
    opensWith: 36,
    firstGoods: 20001,
    goods: blackMarket.map(goods => ({ PayForType: 2, ...goods })),
  },
  {
    Id: 5,
    Name: '魔尘商店',
    Currency: '7',
    ShopShowType: CARD_SHOP,
    Unlock: '5:0',
    opensWith: 17,
    firstGoods: 50003,
    goods: [
      sells('104:10', 50),
      sells('105:10', 150),
      sells('106:10', 400, weekly(20)),
      sells('107:10', 1000, weekly(10)),
    ],
  },
  {
    Id: 6,
    Name: '渔具专卖店',
    Currency: '2',
    ShopShowType: FISH,
    Rule: 'UI_FishShop_Rule',
    opensWith: 11,
    firstGoods: 60001,
    goods: [
      sells('156:10', 40, off(50), hot, daily(3)),
      sells('156:20', 80, daily(20)),
      sells('157:10', 80, daily(10)),
      sells('158:10', 120, daily(10)),
      sells('159:10', 160, daily(5), needs('2:3')),
      sells('13:100', 100, daily(10)),
      sells('14:100', 100, daily(10)),
      sells('119:1', 20, daily(10)),
      // The name of a bundle is that of its first item, which the shop does not sell by itself.
      sells('162:12;13:200;14:200', 600, off(60), weekly(1)),
      ...[160, 163, 166].map(bait => sells(`${bait}:10`, 80, daily(10))),
      sells('169:10', 200, daily(3), needs('2:6')),
    ],
  },
  {
    Id: 7,
    Name: '普通兑换',
    Currency: '18',
    ShopShowType: DRAW_HERO,
    Rule: 'txt_herosummonshop_rule',
    opensWith: 22,
    firstGoods: 70001,
    goods: pieces([2, 3], [3, 9]),
  },
  {
    Id: 8,
    Name: '高级兑换',
    Currency: '19',
    ShopShowType: DRAW_HERO,
    IsShow: 0,
    Rule: 'txt_herosummonshop_rule',
    opensWith: 22,
    firstGoods: 80001,
    goods: pieces([4, 5], [3, 9]),
  },
  {
    Id: 9,
    Name: '公会商店',
    Currency: '22',
    ShopShowType: GUILD,
    opensWith: 9,
    firstGoods: 90001,
    goods: [
      sells('4:50', 0, daily(1), withFunction(9)),
      sells('20:1', 300, hot, weekly(3)),
      sells('6:1', 200, hot, weekly(5)),
      sells('4:100', 50, daily(3)),
      sells('9:2000', 60, daily(5)),
      sells('10:20', 80, daily(3)),
      sells('102:5', 50, daily(5)),
      sells('103:1', 50, weekly(10)),
      sells('170:1', 20, daily(10)),
      sells('621:20', 60, weekly(10)),
      sells('622:20', 60, weekly(10)),
      sells('304:1', 5000, inLife(1)),
      ...illusions(8000, 201, 204, 205),
    ],
  },
  {
    Id: 10,
    Name: '魔王商店',
    Currency: '26',
    ShopShowType: LOOTDROP_BOSS_SUMMON,
    opensWith: 21,
    firstGoods: 100001,
    goods: [
      sells('4:50', 0, daily(1), withFunction(21)),
      sells('100:5', 10, daily(5)),
      sells('21:100', 20, daily(5)),
      sells('801:2', 30, daily(2)),
      sells('20:1', 60, weekly(5), needs('5:2')),
      sells('6:1', 40, weekly(5), needs('5:2')),
      sells('636:5', 50, weekly(5), needs('5:2')),
      sells('501:1', 500, inLife(1), needs('5:2')),
      ...illusions(900, 211, 200, 203),
    ],
  },
  {
    Id: 11,
    Name: '风暴商店',
    Currency: '32',
    ShopShowType: MINE,
    opensWith: 43,
    firstGoods: 110001,
    goods: [
      sells('4:50', 0, daily(1), withFunction(43)),
      sells('33:20', 400, hot, daily(6)),
      sells('637:2', 600, weekly(15)),
      sells('105:10', 300, weekly(30)),
      sells('103:2', 200, weekly(30)),
      sells('306:1', 10000, inLife(1)),
      ...illusions(15000, 202, 208, 209),
    ],
  },
  {
    Id: 100,
    Name: '地精黑市',
    Currency: '2',
    ShopShowType: SEASON,
    ActShop: 1,
    opensWith: 69,
    firstGoods: 120001,
    goods: [
      sells('4:100', 0, daily(1), withFunction(69), { Name: '每日赠礼' }),
      sells('4:400', 200, off(50), hot, daily(2), { Name: '体力补给' }),
      sells('6:5', 1000, off(60), daily(2), { Name: '符文卡包' }),
      sells('20:5', 1500, off(60), daily(2), { Name: '英雄召集' }),
      sells('10:100', 400, off(70), daily(2), { Name: '灵魂石袋' }),
      sells('102:50', 500, off(70), daily(2), { Name: '骑术手册包' }),
      sells('33:100', 1000, off(70), daily(2), { Name: '星空墨盒' }),
    ],
  },
];

const ShopGoodsCfg = shops.flatMap(({ Id: ShopId, Name, Currency, firstGoods, goods }) =>
  goods.map((row, index) => ({
    Id: firstGoods + index,
    Name,
    ShopId,
    PayForType: Number.parseInt(Currency, 10),
    SortId: index + 1,
    ...row,
  })),
);

/** The shops that take the game's currencies. */
export const itemShops: Content = {
  ShopCfg: shops.map(({ firstGoods, goods, opensWith, ...shop }, index) => ({
    ShopType: 1,
    IsShow: 1,
    Rule: 'ShopRuleDec',
    SortId: index + 1,
    ...shop,
  })),
  ShopGoodsCfg,
};

/** For the list of ways to get an item. */
export const shopsAndGoods = shops.map(shop => ({
  ...shop,
  goods: ShopGoodsCfg.filter(({ ShopId }) => ShopId === shop.Id),
}));
