import { EItemId } from '../../src/core/Enums';
import type { ContentRow } from '../content';
import { entryOf, give, type ItemEntry, neat, pairsOf } from '../write';

/** Everything that costs money has one of these prices in yuan. A new one goes last: `PayCfg` counts them. */
const prices = [1, 3, 6, 12, 18, 30, 40, 68, 98, 128, 198, 328, 648, 1998];

export const PayCfg: ContentRow<'PayCfg'>[] = prices.map((Price, index) => ({ Id: index + 1, Price, Code: Price }));

/** The row of `PayCfg` for a price; 0 for free goods. */
function payId(yuan: number): number {
  if (yuan && !prices.includes(yuan))
    throw new Error(`${yuan} yuan is no price yet: add it at the end of \`prices\` in content/shop/prices.ts`);
  return prices.indexOf(yuan) + 1;
}

/** A row of `PayGoodCfg`; `Type` is a `PayGoodsType`. */
export function payGood(Id: number, Name: string, Type: number, yuan: number): ContentRow<'PayGoodCfg'> {
  return { Id, Name, Type, PayId: payId(yuan) };
}

export const CRYSTALS_A_YUAN = 10;
/** Gold is what everybody has too much of. */
export const GOLD_A_CRYSTAL = 500;

/** What one of an item is worth in crystals. Offers are filled by this measure. */
const worth: Record<number, number> = {
  [EItemId.coin]: 1 / GOLD_A_CRYSTAL,
  [EItemId.spar]: 1,
  [EItemId.stamina]: 0.5,
  [EItemId.runeCard]: 200,
  [EItemId.homematerials]: 2,
  [EItemId.petexp]: 0.04,
  [EItemId.petrune]: 4,
  [EItemId.iron]: 1,
  [EItemId.fishingcoin]: 1,
  [EItemId.heroDrawTicket]: 300,
  [EItemId.fame]: 1,
  [EItemId.starInk]: 10,
  [EItemId.luckDice]: 25,
  [EItemId.speedcrystal]: 8,
  [EItemId.mountManual]: 10,
  [EItemId.ridingCredential]: 50,
  [EItemId.beastbones]: 2,
  [EItemId.bait01]: 4,
  [EItemId.partnerGiftBox]: 20,
  [EItemId.washWater]: 3,
  [EItemId.washLock]: 3,
  ...Object.fromEntries([110, 111, 112, 113, 114, 115, 116, 117].map(gift => [gift, 15])),
};

/** An item list worth at least this many crystals, which are shared out by the items' weights. */
export function worthOf(crystals: number, ...weights: ItemEntry[]): string {
  const items = pairsOf(...weights);
  const total = items.reduce((sum, [, weight]) => sum + weight, 0);
  const count = (id: number, weight: number) =>
    neat((crystals * weight) / total / entryOf(worth, id, '`worth` of content/shop/prices.ts'), Math.ceil);
  return give(...items.map(([id, weight]) => [id, count(id, weight)] as const));
}

/** How many times its price a pack is worth: the dearer, the more. The one for a yuan is a welcome. */
export function timesWorth(yuan: number): number {
  if (yuan <= 1) return 20;
  return yuan <= 6 ? 8 : yuan <= 30 ? 9 : yuan <= 98 ? 10 : yuan <= 198 ? 11 : 12;
}

/** What a pack holds: the crystals that its price would buy, and the rest of its worth in items. */
export function packFor(yuan: number, ...weights: ItemEntry[]): string {
  const crystals = yuan * CRYSTALS_A_YUAN;
  return give({ spar: crystals }, worthOf(crystals * (timesWorth(yuan) - 1), ...weights));
}

/** What an item list is worth in crystals. Items without a measure count as nothing. */
export function crystalsIn(list: string): number {
  const pairs = list.split(';').map(pair => pair.split(':').map(Number));
  return pairs.reduce((sum, [id = 0, count = 0]) => sum + (worth[id] ?? 0) * count, 0);
}
