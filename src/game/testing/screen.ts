import { Button, EditBox, game, type Node, Sprite, Toggle } from '../../engine';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { inspector } from './inspector';
import { type Loss, PhoneLine } from './PhoneLine';
import { readingPrices } from './prices';
import { answered, flush, nextFrame, pass, until } from './time';

// A player's eyes and finger. Paths are those of `inspector`.

export const screen = inspector(game);

/** The node of a page that is open. */
export const page = (name: PageName): Node | undefined => UIFramework.instance?.getOpen(name)?.node;

/** The names of the open pages, from the bottom up. */
export const openPages = (): string[] =>
  [...(UIFramework.instance?.stacks.values() ?? [])].flatMap(({ pages }) => pages.map(({ config }) => config.name));

/** The visible nodes of an open page that a path names. */
export function parts(of: PageName, path: string): Node[] {
  const node = page(of);
  return node?.activeInHierarchy ? screen.findAll(path, node) : [];
}

export const part = (of: PageName, path: string): Node | undefined => parts(of, path)[0];

/** The visible texts of a page, or of a part of it, without their markup. */
export function texts(of: PageName, path = ''): string[] {
  return parts(of, path).flatMap(node => screen.texts(node));
}

/** The first text of a part. */
export const text = (of: PageName, path: string): string | undefined => texts(of, path)[0];

/** The golden buttons of a page by their names: the way of a player who does not read. */
export const golden = (of: PageName): string[] =>
  page(of)!
    .all(Sprite)
    .filter(({ path, grey, node }) => /^ui\/(button|small)_gold$/.test(path) && !grey && node.activeInHierarchy)
    .map(({ node }) => node.parent!.name);

/** The short messages that show now. */
export const tips = (): string[] => texts('UI_TopEffect');

const situation = () => `open are ${openPages().join(', ')}; tips: ${tips().join(', ') || 'none'}`;

/** Waits until a page is open, with the data that it asks for, and gives its node. */
export async function opened(name: PageName, seconds?: number): Promise<Node> {
  const standing = () => (page(name)?.activeInHierarchy ? page(name) : undefined);
  const node = await until(standing, () => `${name} to open (${situation()})`, seconds);
  await answered();
  return node;
}

export async function closed(name: PageName, seconds?: number): Promise<void> {
  const gone = () => !page(name);
  await until(gone, () => `${name} to close (${situation()})`, seconds);
}

/** Waits until a page shows a text, or a text that holds it. */
export async function shows(of: PageName, words: string, seconds?: number): Promise<void> {
  // With those that have gone again, such as a tip with other words.
  const shown = new Set<string>();
  const seen = () => texts(of).some(text => shown.add(text) && text.includes(words));
  await until(seen, () => `${of} to show "${words}"; seen: ${JSON.stringify([...shown])} (${situation()})`, seconds);
}

/** Waits for a short message. */
export const tipped = (words: string, seconds?: number): Promise<void> => shows('UI_TopEffect', words, seconds);

/** Taps a point of the screen, whatever is there. */
export async function tapAt(x: number, y: number): Promise<void> {
  game.touch.start(1, x, y);
  game.touch.end(1, x, y);
  await nextFrame();
}

/** Waits until a finger can reach one of the nodes, and taps it. Replies have arrived when this ends. */
async function tapOneOf(candidates: () => Node[], what: string): Promise<void> {
  const reachable = () => {
    const node = candidates().find(node => {
      if (screen.obstacle(node)) screen.reveal(node);
      return !screen.obstacle(node);
    });
    return node && !screen.isUnseen(node) && node;
  };
  const why = () => candidates().map(screen.obstacle)[0] ?? 'it is not shown';
  const node = await until(reachable, () => `a tap on ${what}: ${why()} (${situation()})`);
  const { x, y } = screen.centre(node);
  // Two taps on a checkbox are both meant, and so are two on its words.
  const button = node.get(Button) ? node : node.parent!;
  const isBox = node.first(Toggle) || button.all(Sprite).some(({ path }) => path === 'ui/check_off');
  const play = async () => {
    await tapAt(x, y);
    if (process.env['DOUBLE'] && !page('UI_Login') && !isBox) {
      await pass(0.1);
      await tapAt(x, y);
    }
    await answered();
  };
  const line = process.env['BREAK'] && !page('UI_Login') && PhoneLine.current;
  await readingPrices(x, y, () => (line ? line.breaking(process.env['BREAK'] as Loss, play) : play()));
}

export const tap = (of: PageName, path: string): Promise<void> => tapOneOf(() => parts(of, path), `${of}/${path}`);

export const touch = (node: Node): Promise<void> => tapOneOf(() => (node.activeInHierarchy ? [node] : []), node.name);

/** Closes a page with a tap beside its panel, as reward popups ask for. */
export async function dismiss(name: PageName): Promise<void> {
  const node = await opened(name);
  await until(() => game.touch.hit(8, 8)?.name !== 'LoadingMask', 'touches to be taken again');
  for (let taps = 0; page(name) === node && taps < 100; taps++) {
    if (game.touch.hit(8, 8)?.isInside(node)) await tapAt(8, 8);
    for (let i = 0; i < 6 && page(name); i++) await nextFrame();
  }
  await closed(name, 0);
}

/** Types into a text field. */
export async function enterText(of: PageName, path: string, value: string): Promise<void> {
  const field = () => part(of, path)?.first(EditBox);
  (await until(field, () => `the field ${of}/${path} (${situation()})`)).enter(value);
  await flush();
}
