import { EItemId, EJumpType, EShopId, EShopShowType, EUnlockId } from '../../src/core/Enums';
import { REFRESHABLE } from '../../src/shop/items/shopRules';
import type { Content, ContentRow } from '../content';
import { shopsAndGoods } from './itemShops';

const { spar, stamina, speedcrystal, runeCard, petexp, petrune, heroDrawTicket, starInk } = EItemId;

type Source = Omit<ContentRow<'ItemJump'>, 'Id'> & { items: number[] };

const itemsOf = (cell = '') => cell.split(';').map(pair => Number.parseInt(pair, 10));

const page = (Describe: string, Path: string, FunUnlock: number, items: number[]): Source => ({
  Describe,
  JumpType: EJumpType.page,
  Path,
  FunUnlock,
  items,
});

/** The grocer sells straight from the list. Other shops are opened; those without a tab of their own, by their id. */
const shops = shopsAndGoods.flatMap((shop): Source[] => {
  const { Id, Name, IsShow, ActShop, ShopShowType, ShopType, opensWith, goods } = shop;
  const items = goods.flatMap(({ GoodsItem, PayForNum }) => (PayForNum ? itemsOf(GoodsItem) : []));
  if (ActShop) {
    return [
      {
        Describe: Name,
        JumpType: EJumpType.page,
        Path: 'UI_Season_Goblin:2',
        HitKey: `地精赛季期间，${Name}有折扣出售`,
        FunUnlock: opensWith,
        items,
      },
    ];
  }
  if (Id === EShopId.grocer) {
    return goods
      .filter(({ BuyCondition }) => !BuyCondition)
      .map(row => ({
        Describe: `${Name}${row.Proportion ? '特价' : ''}购买`,
        JumpType: EJumpType.goods,
        GoodsId: row.Id,
        // A product that is listed only with a function is refused before that opens.
        FunUnlock: Number(row.Condition?.split(':')[1] ?? 0),
        items: itemsOf(row.GoodsItem),
      }));
  }
  const byId = IsShow === 0 || ShopShowType === EShopShowType.CARD_SHOP;
  const title = ShopType === REFRESHABLE ? `${Name}（商品随机）` : Name;
  return [page(title, byId ? `UI_ShopMain:${Id}` : `UI_ExchangeShop:${ShopShowType}`, opensWith, items)];
});

/** Bags for a function are on sale only once it is open. */
const gifts = (FunUnlock: number, ids: string, ...items: number[]) =>
  page('超值礼包', `UI_ValuePack_Gift;${ids}`, FunUnlock, items);

const all: Source[] = [
  ...shops,
  page('充值', 'UI_ValuePack_Spar', EUnlockId.valuePacks, [spar]),
  gifts(EUnlockId.valuePacks, '2:3:4', stamina, speedcrystal),
  gifts(EUnlockId.cards, '5:6', runeCard),
  gifts(EUnlockId.pets, '7:8:13', petexp, petrune),
  gifts(EUnlockId.heroSummon, '11', heroDrawTicket),
  gifts(EUnlockId.talents, '14:15', starInk),
];

const FIRST_ID = 15001;

/** Where the list of ways to get an item leads into the shops. */
export const sources: Content = {
  ItemJump: all.map(({ items, ...row }, index) => ({ Id: FIRST_ID + index, ...row })),
  itemSources: all.flatMap(({ items }, index) => [...new Set(items)].map(item => [item, FIRST_ID + index] as const)),
};
