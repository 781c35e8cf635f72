import { EItemId, EShopId, EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { unitPrice } from '../../../../src/shop/items/shopRules';
import { amounts } from '../../../features/items';
import { numberGroups } from '../../../game/Tables';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';

const { TaskEvent } = serverproto;
const { coin, spar, stamina, speedcrystal, runeCard, heroDrawTicket, mountManual, petexp, petrune, starInk } = EItemId;
const { ridingCredential, runeStone1, runeStone2, partnerGiftBox, awakenFlame } = EItemId;
const SUIT_SHARD = 801;
/** With less stamina than this, the player goes shopping at once. */
const NO_STAMINA = 20;
/** With more stamina than this, none is bought. */
const STAMINA_STOCK = 1500;

/** An item, and how much of the shop's currency is kept rather than spent on it. */
type Wish = [item: number, kept?: number];

/** No tab leads there, so a careless player never finds it. */
/** All that it has: for gold, and for crystals that would also be spent at the grocer's. */
const bargains: Wish[] = [
  stamina,
  starInk,
  mountManual,
  petrune,
  runeCard,
  heroDrawTicket,
  ridingCredential,
  speedcrystal,
  petexp,
].map(item => [item, 2500]);
/** With more gold than this, the player asks for new goods there, as long as that is cheap. */
const MUCH_GOLD = 300_000;
const CHEAP_REFRESHES = 5;

/** By shop: the function that opens it, and the wishes in their order. */
const lists: [shopId: number, unlock: number, wishes: Wish[]][] = [
  [EShopId.blackMarket, EUnlockId.shop, bargains],
  [
    EShopId.grocer,
    EUnlockId.shop,
    [[stamina], [runeCard, 2000], [heroDrawTicket, 2000], [speedcrystal, 2500], [runeStone1, 3000]],
  ],
  [
    EShopId.guild,
    EUnlockId.guild,
    [[stamina], [ridingCredential], [runeCard], [heroDrawTicket], [mountManual], [petexp], [petrune], [partnerGiftBox]],
  ],
  [EShopId.boss, EUnlockId.bossSummon, [[stamina], [speedcrystal], [SUIT_SHARD, 50]]],
  [EShopId.storm, EUnlockId.mine, [[stamina], [starInk], [ridingCredential], [runeStone2], [awakenFlame]]],
];

/** Whether manuals no longer help the mount: its next stage takes credentials. */
const needsCredentials = ({ tables, records }: Player) => tables.row('RidingCfg', records.roleRiding.id)!.IsAdvance > 0;

/** What the grocer has for a main task that waits. */
function wishesOfTask(player: Player): Wish[] {
  if (player.isAsked(TaskEvent.Mount_Level_Count)) return [[needsCredentials(player) ? ridingCredential : mountManual]];
  if (player.isAsked(TaskEvent.Card_Stage_Count)) return [[runeStone1]];
  if (player.isAsked(TaskEvent.Card_Summon_Count, TaskEvent.Card_Level_Count)) return [[runeCard]];
  if (player.isAsked(TaskEvent.Pet_Upgrade_Count)) return [[petexp]];
  if (player.isAsked(TaskEvent.Summon_Pet_Count)) return [[petrune]];
  if (player.isAsked(TaskEvent.Partner_Level)) return [[partnerGiftBox]];
  return [];
}

/** What lies in front, after the credentials that the mount needs. A careless player spends everything on it. */
function firstGoods(player: Player, shopId: number): Wish[] {
  const goods = player.tables.rows('ShopGoodsCfg').filter(row => row.ShopId === shopId);
  const items = goods.slice(0, 6).map(({ GoodsItem }) => amounts(GoodsItem)[0]!.key);
  return [...new Set(needsCredentials(player) ? [ridingCredential, ...items] : items)].map(item => [item]);
}

async function buy(player: Player, shopId: number, wishes: Wish[], most = Number.POSITIVE_INFINITY): Promise<void> {
  const { shopData } = await player.ask('SHOP_INFO', { shopId }, Seconds.claim);
  const onSale = shopData!.goodsId.map(id => player.tables.row('ShopGoodsCfg', id)!);
  for (const [item, kept = 0] of wishes) {
    const hasEnough = !player.habits.careless && item === stamina && player.owned(stamina) > STAMINA_STOCK;
    for (const goods of onSale.filter(one => !one.BuyCondition && amounts(one.GoodsItem)[0]!.key === item)) {
      const bought = shopData!.buyInfo.find(({ goodsId }) => goodsId === goods.Id)?.buyNum ?? 0;
      const left = (numberGroups(goods.RestrictedType)[0]?.[1] ?? 1) - bought;
      const affordable = unitPrice(goods)
        ? Math.floor((player.owned(goods.PayForType) - kept) / unitPrice(goods))
        : left;
      const goodsNum = Math.min(left, affordable, most);
      if (hasEnough && unitPrice(goods)) continue;
      if (goodsNum > 0) await player.ask('SHOP_BUY_ITEM', { shopId, goodsId: goods.Id, goodsNum }, Seconds.compare);
    }
  }
}

async function newBargains(player: Player): Promise<void> {
  if (!player.isOpen(EUnlockId.shop) || !player.isDue('new bargains')) return;
  for (let times = 0; times < CHEAP_REFRESHES && player.owned(coin) > MUCH_GOLD && player.owned(spar) > 2500; times++) {
    await player.ask('SHOP_REFRESH', { shopId: EShopId.blackMarket }, Seconds.claim);
    await buy(player, EShopId.blackMarket, bargains);
  }
}

/** Goes shopping three times an hour. Crystals go into stamina first; only a large surplus buys anything else. */
export const shops: Chore = async player => {
  const every = player.owned(stamina) < NO_STAMINA ? 120 : 1200;
  for (const [shopId, unlock, wishes] of lists) {
    const isHidden = shopId === EShopId.blackMarket && player.habits.careless;
    const isClosed = isHidden || !player.isOpen(unlock) || (unlock === EUnlockId.guild && !player.diary.hasGuild);
    if (isClosed || !player.isDue(`shop ${shopId}`, every)) continue;
    await buy(player, shopId, player.habits.careless ? firstGoods(player, shopId) : wishes);
  }
  if (!player.habits.careless) await newBargains(player);
  const wishes = wishesOfTask(player);
  if (wishes.length && player.isOpen(EUnlockId.shop) && player.isDue('shop for a task', 120)) {
    await buy(player, 1, wishes, 2);
  }
};
