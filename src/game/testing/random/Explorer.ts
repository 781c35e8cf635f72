import { BlockInput, game, type Node, ScrollView } from '../../../engine';
import { openPages, part, screen } from '../screen';

/** Controls that end the game or change its rules. */
export const AVOIDED = /GMBtn|UI_GM/;
/** Icons are everywhere, and outside the bag they all open the same description. */
const ICON = /^(?!UI_Bag\/|UI_Bag_Choose).*\/item_(tools|equip)$/;
export const WAY_OUT = /close|back|skip|cancel|exit|return|loginBtn/i;
/** The weight that a way out keeps however often it was taken. */
const LEAST_WAY_OUT = 0.03;
/** The share of a page's attraction that the control which opens it gets. */
const DISCOUNT = 0.8;
/** Taps on a page after which it attracts half as much. */
const FAMILIAR = 25;
/** Pages that lie over the game all the time. */
const OVERLAYS = ['UI_guide', 'UI_Wait', 'UI_TopEffect'];

export interface Control {
  node: Node;
  /** Its path and caption. */
  key: string;
  path: string;
}

export type Target = Control & { x: number; y: number };

/** Chooses taps: rather a control that was seldom tapped, or one that has opened a page where such controls are left. */
export class Explorer {
  private readonly counts = new Map<string, number>();
  /** By control: the page that it opened last. */
  private readonly doors = new Map<string, string>();
  /** By page: the weight of its best control at the last look. */
  private readonly attractions = new Map<string, number>();
  private last: { key: string; path: string; pages: string[] } | undefined;

  constructor(private readonly random: () => number) {}

  /** The next tap; nothing while no control can be reached. `weigh` takes the place of the explorer's own interest. */
  choose(weigh?: (control: Control) => number): Target | undefined {
    const pages = openPages().filter(name => !OVERLAYS.includes(name));
    const top = pages.at(-1) ?? '';
    const opened = pages.findLast(name => !this.last?.pages.includes(name));
    if (this.last && opened) this.doors.set(this.last.key, opened).set(this.last.path, opened);

    // A forced step of the guide takes taps only under its hand; a soft one leads a newcomer through the first tasks.
    const hand = part('UI_guide', 'hand');
    const obeys = part('UI_guide', 'clickMask') || (!weigh && hand?.opacity);
    if (hand && obeys && this.random() < 0.8) return { node: hand, key: 'guide', path: 'guide', ...hand.worldPosition };

    const controls = uncoveredControls();
    // A list counts for a few controls, however long it is.
    const alike = new Map<string, number>();
    for (const { path } of controls) alike.set(path, (alike.get(path) ?? 0) + 1);
    const drawn = controls
      .map(control => ({ control, weight: this.interest(control, top) / Math.sqrt(alike.get(control.path)!) }))
      .map(entry => ({ ...entry, order: -Math.log(this.random()) / (weigh?.(entry.control) ?? entry.weight) }))
      .sort((a, b) => a.order - b.order);
    for (const [index, { control }] of drawn.entries()) {
      const point = reach(control.node);
      if (!point) continue;
      for (const key of [control.key, control.path, top]) this.counts.set(key, this.count(key) + 1);
      const left = drawn.slice(index + 1).filter(({ control }) => !WAY_OUT.test(control.node.name));
      const best = Math.max(0, ...left.map(({ weight }) => weight));
      this.attractions.set(top, best);
      this.last = { ...control, pages };
      return { ...control, ...point };
    }
    return undefined;
  }

  /** Another role, or another day, may find something else behind the same controls. */
  forgetSome(): void {
    for (const [key, count] of this.counts) this.counts.set(key, count / 2);
  }

  private count(key: string): number {
    return this.counts.get(key) ?? 0;
  }

  private interest({ node, key, path }: Control, page: string): number {
    const novelty = 1 / (1 + this.count(key) + this.count(path) / 3) ** (this.doors.has(key) ? 2 : 1.5);
    if (WAY_OUT.test(node.name)) return Math.max(novelty, LEAST_WAY_OUT);
    // Panels and lists listen too, mostly to keep taps from what lies below.
    const isSurface = (node.get(BlockInput) ?? node.get(ScrollView)) && !fillsScreen(node);
    const behind = this.doors.get(key) ?? this.doors.get(path);
    const own = (isSurface ? 0.05 : ICON.test(path) ? 0.1 : 1) * novelty * this.freshness(behind ?? page);
    return own + (DISCOUNT * (this.attractions.get(behind ?? 'none') ?? 0)) / (1 + this.count(key) / 8);
  }

  /** From 1 for a page that was never tapped towards 0. */
  private freshness(page: string): number {
    return page === 'UI_Main' ? 1 : 1 / (1 + this.count(page) / FAMILIAR);
  }
}

/** The listening nodes from the top down to the first one that takes the touches of the whole screen. */
function uncoveredControls(): Control[] {
  const controls: Control[] = [];
  for (const node of screen.below(game.root).reverse()) {
    if (!node.listensToTouches()) continue;
    const path = screen.pathOf(node).replace(/^.*?Page_\w+\//, '');
    const fills = fillsScreen(node);
    if (!AVOIDED.test(path) && node.name !== 'LoadingMask')
      controls.push({ node, path, key: `${path} ${fills ? '' : captionOf(node)}` });
    if (fills && !path.includes('UI_guide')) break;
  }
  return controls;
}

function fillsScreen(node: Node): boolean {
  const { width, height } = node.worldRect();
  return width >= game.root.width && height >= game.root.height;
}

/** Tells the entries of a list apart, but not the same control with other numbers. */
const captionOf = (node: Node) => (screen.texts(node)[0] ?? '').replace(/[\d.:]+/g, '').slice(0, 6);

/** Where a finger gets a node, after scrolling to it if need be. */
function reach(node: Node): { x: number; y: number } | undefined {
  const gets = ({ x, y }: { x: number; y: number }) =>
    x > 0 && y > 0 && x < game.root.width && y < game.root.height && game.touch.hit(x, y) === node;
  if (!node.activeInHierarchy) return undefined;
  // The corner is for the darkness behind a panel.
  const point = [screen.centre(node), ...(fillsScreen(node) ? [{ x: 8, y: 8 }] : [])].find(gets);
  if (point) return point;
  screen.reveal(node);
  return node.activeInHierarchy ? [screen.centre(node)].find(gets) : undefined;
}
