import { features } from '../../../server/features';
import { holding } from '../../../server/features/items';
import type { Features } from '../../../server/game/Feature';
import { formatNumber } from '../../core/common/numbers';
import { EItemId } from '../../core/Enums';
import { game, Label, type Node, parseColor, RichText } from '../../engine';
import { UserData } from '../../login/UserData';
import { GameMgr } from '../../ui/GameMgr';

// Players have read the price before they pay: what a tap costs was written in the tapped window, and not in the red of
// what is too dear. What real money buys is only spent after a check that prices hold, which they may not during an
// update.

/** Points that fill a bar or are handed in as they are, and attempts, of which the window tells how many are left. */
const noPrices = new Set<number>([EItemId.fishPondExp, EItemId.season1_badge, EItemId.crossArenaCost, EItemId.ticket]);

interface Words {
  text: string;
  red: boolean;
}

/** The window that was tapped last, and what it said. */
let page: Node | null = null;
let words: Words[] = [];
/** What the tapped button said, or its window if it has no words. */
let onButton: Words[] = [];
/** The answers to a tap are under way. */
let tapping = false;
/** That tap has asked whether the player can pay in crystals. */
let checked = false;
const unread: string[] = [];

/** The payments that their players had not read, since the last call. */
export const takeUnread = (): string[] => unread.splice(0);

const { checkItemEnough } = GameMgr.prototype;
GameMgr.Instance.checkItemEnough = function (itemId, count, showWays) {
  checked ||= itemId === EItemId.spar && showWays === true;
  return checkItemEnough.call(this, itemId, count, showWays);
};

/** Plays a tap on a point of the screen, up to its answers. */
export async function readingPrices(x: number, y: number, tap: () => Promise<void>): Promise<void> {
  let tapped: Node | null = game.touch.hit(x, y);
  const itsOwn = wordsOn(tapped);
  while (tapped && !tapped.name.startsWith('Page_')) tapped = tapped.parent;
  const said = wordsOn(tapped);
  onButton = itsOwn.length ? itsOwn : said;
  // A question is about what the window behind it says.
  words = tapped !== page && /Dialog|Confirm/.test(tapped?.name ?? '') ? [...words, ...said] : said;
  page = tapped;
  tapping = true;
  checked = false;
  await tap().finally(() => (tapping = false));
}

function wordsOn(node: Node | null): Words[] {
  const texts = node ? [...node.all(Label), ...node.all(RichText)] : [];
  return texts
    .filter(({ node }) => node.activeInHierarchy)
    .map(({ text = '', color }) => ({ text: text.replace(/<[^<>]*>/g, ''), red: isRed(parseColor(color)) }));
}

const numbersIn = ({ text }: Words): string[] => text.match(/\d[\d.]*[万亿]?/g) ?? [];

const isRed = (color: number) => color >> 16 > 200 && ((color >> 8) & 255) < 90 && (color & 255) < 90;

/** The server's features, and one that hears what is paid. */
export const withLedger: Features = {
  ...features,
  ledgerOfPrices: {
    on: {
      spent(turn, itemId, count) {
        const had = holding(turn, itemId) + count;
        turn.unit.onSuccess(() => {
          if (!tapping || turn.role.id !== UserData.Instance.id || noPrices.has(itemId)) return;
          const fault = itemId === EItemId.spar && !checked ? 'although prices may not hold' : faultOf(count, had);
          if (fault) unread.push(`${count} of item ${itemId} ${fault}`);
        });
      },
      paid(turn, { price }) {
        if (!tapping || turn.role.id !== UserData.Instance.id) return;
        const numbers = onButton.flatMap(numbersIn);
        if (!numbers.includes(String(price))) unread.push(`${price} yuan where ${numbers.join() || 'no price'} stood`);
      },
    },
  },
};

/** What was wrong with what the player read before paying `count` of an item, out of `had`. */
function faultOf(count: number, had: number): string | undefined {
  // "Had/needed" is about this very item, unless the player has only a few, as of many things. Several at once cost a
  // multiple.
  const lines = had < 10 ? [] : words.filter(({ text }) => text.startsWith(`${had}/`));
  // The player gives all there is, and for the rest crystals, which have a price of their own.
  if (count === had && lines.some(({ text }) => Number(text.split('/')[1]) > had)) return undefined;
  const forms = [count, formatNumber(count), formatNumber(count, 5, 2, true)].map(String);
  const prices = lines.length
    ? lines.filter(({ text }) => count % Number(text.split('/')[1]) === 0)
    : words.filter(said => numbersIn(said).some(number => forms.includes(number)));
  if (prices.length) return prices.every(({ red }) => red) ? `where "${prices[0]!.text}" stood in red` : undefined;
  if (lines.length) return `where "${lines[0]!.text}" stood`;
  // What is turned into something else as a whole has no price.
  return count === had ? undefined : 'without a word';
}
