import { EItemId, EShopId, EShopQuota, EShopShowType, EUnlockId } from '../../src/core/Enums';
import { BuyCondition, ShopUnlock } from '../../src/shop/items/shopRules';
import { heroes } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { boxes } from '../items/boxes.content';
import { give, type ItemEntry, prices } from '../write';
import { GOLD_A_CRYSTAL } from './prices';

const { MAIN, FISH, DRAW_HERO, GUILD, LOOTDROP_BOSS_SUMMON, CARD_SHOP, MINE } = EShopShowType;
/** The goblin season shows its shop in a window of its own. */
const SEASON = 8;

type Goods = ContentRow<'ShopGoodsCfg'>;
type Terms = Omit<Goods, 'Id'>;

const daily = (count: number): Terms => ({ RestrictedType: `${EShopQuota.day}:${count}` });
const weekly = (count: number): Terms => ({ RestrictedType: `${EShopQuota.week}:${count}` });
const inLife = (count: number): Terms => ({ RestrictedType: `${EShopQuota.life}:${count}` });
/** Until the shop draws new goods. */
const inStock = (count: number): Terms => ({ RestrictedType: `${EShopQuota.stock}:${count}` });
/** Percent of the price that is paid. */
const off = (Proportion: number): Terms => ({ Proportion });
const hot: Terms = { SellWell: 1 };
const gold: Terms = { PayForType: EItemId.coin };
/** Listed only once a function is open. */
const withFunction = (id: EUnlockId): Terms => ({ Condition: `${BuyCondition.function}:${id}` });
/** Listed, but sold only once the player has got that far. */
const needs = (condition: BuyCondition, value: number): Terms => ({ BuyCondition: `${condition}:${value}` });

/**
 * A row of a shop. What players have bought is kept by its id, which therefore never changes: a new row takes a new one,
 * wherever it stands.
 */
function sells(Id: number, items: ItemEntry | string, PayForNum: number, ...more: Terms[]): Goods {
  const goods: Goods = Object.assign({ Id, GoodsItem: give(items), PayForNum }, ...more);
  return { ...goods, DiscountPayForNum: Math.round((PayForNum * (goods.Proportion ?? 0)) / 100) };
}

/** The items that unlock illusion mounts. One of each is enough. */
const illusions = (price: number, ...items: [id: number, item: number][]): Goods[] =>
  items.map(([id, item]) => sells(id, [item, 1], price, inLife(1), withFunction(EUnlockId.mounts)));

/**
 * The black market has each of its items for gold, at full price, and at a discount: the first of three ids, items,
 * price in crystals, and for gold the weight with which they turn up and how many there are. Stamina is nearly always
 * among them, and in plenty: those who drown in gold run out of it.
 */
const blackMarket: Goods[] = (
  [
    [20001, { stamina: 300 }, 150, 2000, 20],
    [20004, { petexp: 2500 }, 100, 100, 3],
    [20007, { petrune: 25 }, 100, 100, 3],
    [20010, { speedcrystal: 10 }, 80, 100, 3],
    [20013, { mountManual: 10 }, 100, 100, 3],
    [20016, { fame: 100 }, 100, 100, 3],
    [20019, { ridingCredential: 2 }, 100, 60, 3],
    [20022, { runeCard: 1 }, 200, 60, 3],
    [20025, { heroDrawTicket: 1 }, 300, 60, 3],
    [20028, { starInk: 20 }, 200, 60, 3],
  ] as const
).flatMap(([id, items, price, HdDrop, count]) => [
  sells(id, items, price * GOLD_A_CRYSTAL, gold, inStock(count), { HdDrop }),
  sells(id + 1, items, price, off(80), inStock(3), { HdDrop: 120 }),
  sells(id + 2, items, price, off(50), hot, inStock(1), { HdDrop: 40 }),
]);

/** Heroes who come later have higher ids, and so their pieces, too. */
const pieces = (firstId: number, qualities: number[], costs: number[]): Goods[] =>
  heroes
    .filter(({ quality }) => qualities.includes(quality))
    .sort((a, b) => a.id - b.id)
    .map(({ id, quality }, index) =>
      sells(
        firstId + index,
        [11000 + (id % 100), 1],
        costs[qualities.indexOf(quality)]!,
        weekly(20),
        needs(BuyCondition.hero, id),
      ),
    );

interface Shop extends ContentRow<'ShopCfg'> {
  Name: string;
  Currency: string;
  goods: Goods[];
  /** The function that opens the shop's window. */
  opensWith: number;
}

const shops: Shop[] = [
  {
    Id: EShopId.grocer,
    Name: '杂货店',
    Currency: `${EItemId.spar}`,
    ShopShowType: MAIN,
    opensWith: 0,
    goods: [
      sells(10001, { stamina: 200 }, 100, off(50), hot, daily(5)),
      sells(10002, { coin: 50 * GOLD_A_CRYSTAL }, 50, daily(20)),
      sells(10003, { speedcrystal: 5 }, 40, daily(10)),
      sells(10004, { runeCard: 1 }, 200, off(80), hot, daily(3)),
      sells(10005, { heroDrawTicket: 1 }, 300, off(75), weekly(10)),
      sells(10006, { petexp: 2500 }, 100, daily(10)),
      sells(10007, { petrune: 25 }, 100, daily(10)),
      sells(10008, { mountManual: 10 }, 100, daily(10)),
      sells(10009, { ridingCredential: 1 }, 50, weekly(20)),
      sells(
        10010,
        { homematerials: 10, beastbones: 10, coin: 500 },
        40,
        daily(3),
        needs(BuyCondition.function, EUnlockId.territory),
      ),
      sells(10011, { supplyBox: 1 }, 300, off(60), inLife(10), needs(BuyCondition.roleLevel, 20)),
      sells(10012, { renameTicket: 1 }, 500),
      sells(10013, { runeStone1: 5 }, 50, daily(5), withFunction(EUnlockId.cards)),
      sells(10014, { runeStone2: 5 }, 120, daily(3), withFunction(EUnlockId.cards)),
      sells(10015, { runeStone3: 5 }, 300, weekly(6), withFunction(EUnlockId.cards)),
      sells(10016, { runeStone4: 5 }, 600, weekly(4), withFunction(EUnlockId.cards)),
      ...illusions(2400, [10017, 210], [10018, 206]),
      sells(10019, { partnerGiftBox: 10 }, 100, daily(5), withFunction(EUnlockId.partners)),
      sells(10020, { glyphBag: 1 }, 60, daily(10), withFunction(EUnlockId.talents)),
      // For players with more time than stamina.
      sells(10021, { stamina: 200 }, 100, daily(20)),
    ],
  },
  {
    Id: EShopId.blackMarket,
    Name: '黑市',
    ShopType: 2,
    Currency: `${EItemId.coin};${EItemId.spar}`,
    ShopShowType: MAIN,
    IsShow: 0,
    RefreshTime: '5;12;18',
    PayForRefresh: prices('spar', 50, 70, 100, 100, 100, 200, 200, 200, 300),
    RefreshNum: 99,
    GoodsRefreshNum: 6,
    opensWith: EUnlockId.shop,
    goods: blackMarket.map(goods => ({ PayForType: EItemId.spar, ...goods })),
  },
  {
    Id: EShopId.cards,
    Name: '魔尘商店',
    Currency: `${EItemId.dust}`,
    ShopShowType: CARD_SHOP,
    Unlock: `${ShopUnlock.fullLevelCard}:0`,
    opensWith: EUnlockId.cardExchange,
    goods: [
      sells(50003, { runeStone1: 10 }, 50, weekly(99)),
      sells(50004, { runeStone2: 10 }, 150, weekly(99)),
      sells(50005, { runeStone3: 10 }, 400, weekly(20)),
      sells(50006, { runeStone4: 10 }, 1000, weekly(10)),
    ],
  },
  {
    Id: EShopId.fishing,
    Name: '渔具专卖店',
    Currency: `${EItemId.spar}`,
    ShopShowType: FISH,
    Rule: 'UI_FishShop_Rule',
    opensWith: EUnlockId.fishing,
    goods: [
      sells(60001, { bait01: 10 }, 40, off(50), hot, daily(3)),
      sells(60002, { bait01: 20 }, 80, daily(20)),
      sells(60003, [157, 10], 80, daily(10)),
      sells(60004, [158, 10], 120, daily(10)),
      sells(60005, [159, 10], 160, daily(5), needs(BuyCondition.pondLevel, 3)),
      sells(60006, { iron: 100 }, 100, daily(10)),
      sells(60007, { fishingcoin: 100 }, 100, daily(10)),
      sells(60008, { fishingrefresh: 1 }, 20, daily(10)),
      // The name of a bundle is that of its first item, which the shop does not sell by itself.
      sells(60009, give([162, 12], { iron: 200, fishingcoin: 200 }), 600, off(60), weekly(1)),
      ...[160, 163, 166].map((bait, index) => sells(60010 + index, [bait, 10], 80, daily(10))),
      sells(60013, [169, 10], 200, daily(3), needs(BuyCondition.pondLevel, 6)),
    ],
  },
  {
    Id: EShopId.heroes,
    Name: '普通兑换',
    Currency: `${EItemId.heroCoin}`,
    ShopShowType: DRAW_HERO,
    Rule: 'txt_herosummonshop_rule',
    opensWith: EUnlockId.heroSummon,
    // For coins that are left when the first heroes need no more pieces: fame as much as other draws bring, and pieces of
    // the better heroes, without whose stages fame is of no use after some months.
    goods: [...pieces(70001, [2, 3], [3, 9]), sells(70100, { fame: 100 }, 100), ...pieces(70101, [4, 5], [50, 150])],
  },
  {
    Id: EShopId.seniorHeroes,
    Name: '高级兑换',
    Currency: `${EItemId.heroCoinSenior}`,
    ShopShowType: DRAW_HERO,
    IsShow: 0,
    Rule: 'txt_herosummonshop_rule',
    opensWith: EUnlockId.heroSummon,
    goods: pieces(80001, [4, 5], [3, 9]),
  },
  {
    Id: EShopId.guild,
    Name: '公会商店',
    Currency: `${EItemId.guildCoin}`,
    ShopShowType: GUILD,
    opensWith: EUnlockId.guild,
    goods: [
      sells(90001, { stamina: 50 }, 0, daily(1), withFunction(EUnlockId.guild)),
      sells(90002, { heroDrawTicket: 1 }, 300, hot, weekly(3)),
      sells(90003, { runeCard: 1 }, 200, hot, weekly(5)),
      sells(90004, { stamina: 100 }, 50, daily(3)),
      sells(90005, { petexp: 2000 }, 60, daily(5)),
      sells(90006, { petrune: 20 }, 80, daily(3)),
      sells(90007, { mountManual: 5 }, 50, daily(5)),
      sells(90008, { ridingCredential: 1 }, 50, weekly(10)),
      sells(90009, { partnerGiftBox: 1 }, 20, daily(10)),
      sells(90010, { washWater: 20 }, 60, weekly(10)),
      sells(90011, { washLock: 20 }, 60, weekly(10)),
      sells(90012, [304, 1], 5000, inLife(1)),
      ...illusions(8000, [90013, 201], [90014, 204], [90015, 205]),
    ],
  },
  {
    Id: EShopId.boss,
    Name: '魔王商店',
    Currency: `${EItemId.luckyCoin}`,
    ShopShowType: LOOTDROP_BOSS_SUMMON,
    opensWith: EUnlockId.bossSummon,
    goods: [
      sells(100001, { stamina: 50 }, 0, daily(1), withFunction(EUnlockId.bossSummon)),
      sells(100002, { speedcrystal: 5 }, 10, daily(5)),
      sells(100003, { fame: 100 }, 20, daily(5)),
      sells(100004, [boxes.suitShard, 2], 30, daily(2)),
      sells(100005, { heroDrawTicket: 1 }, 60, weekly(5), needs(BuyCondition.boss, 2)),
      sells(100006, { runeCard: 1 }, 40, weekly(5), needs(BuyCondition.boss, 2)),
      sells(100007, { awakenFeather: 5 }, 50, weekly(5), needs(BuyCondition.boss, 2)),
      sells(100008, [501, 1], 500, inLife(1), needs(BuyCondition.boss, 2)),
      ...illusions(900, [100009, 211], [100010, 200], [100011, 203]),
    ],
  },
  {
    Id: EShopId.storm,
    Name: '风暴商店',
    Currency: `${EItemId.mineBattleScore}`,
    ShopShowType: MINE,
    opensWith: EUnlockId.mine,
    goods: [
      sells(110001, { stamina: 50 }, 0, daily(1), withFunction(EUnlockId.mine)),
      sells(110002, { starInk: 20 }, 400, hot, daily(6)),
      sells(110003, { awakenFlame: 2 }, 600, weekly(15)),
      sells(110004, { runeStone2: 10 }, 300, weekly(30)),
      sells(110005, { ridingCredential: 2 }, 200, weekly(30)),
      sells(110006, [306, 1], 10000, inLife(1)),
      ...illusions(15000, [110007, 202], [110008, 208], [110009, 209]),
    ],
  },
  {
    Id: EShopId.goblin,
    Name: '地精黑市',
    Currency: `${EItemId.spar}`,
    ShopShowType: SEASON,
    ActShop: 1,
    opensWith: EUnlockId.seasons,
    goods: [
      sells(120001, { stamina: 100 }, 0, daily(1), withFunction(EUnlockId.seasons), { Name: '每日赠礼' }),
      sells(120002, { stamina: 400 }, 200, off(50), hot, daily(2), { Name: '体力补给' }),
      sells(120003, { runeCard: 5 }, 1000, off(60), daily(2), { Name: '符文卡包' }),
      sells(120004, { heroDrawTicket: 5 }, 1500, off(60), daily(2), { Name: '英雄召集' }),
      sells(120005, { petrune: 100 }, 400, off(70), daily(2), { Name: '灵魂石袋' }),
      sells(120006, { mountManual: 50 }, 500, off(70), daily(2), { Name: '骑术手册包' }),
      sells(120007, { starInk: 100 }, 1000, off(70), daily(2), { Name: '星空墨盒' }),
    ],
  },
];

const ShopGoodsCfg = shops.flatMap(({ Id: ShopId, Name, Currency, goods }) =>
  goods.map((row, index) => ({
    Name,
    ShopId,
    PayForType: Number.parseInt(Currency, 10),
    SortId: index + 1,
    ...row,
  })),
);

/** The shops that take the game's currencies. */
export const itemShops: Content = {
  ShopCfg: shops.map(({ goods, opensWith, ...shop }, index) => ({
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
