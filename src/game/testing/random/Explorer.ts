import { openPages, part } from '../screen';
import { type Control, reach, uncoveredControls, WAY_OUT } from './controls';
import { PageMap } from './PageMap';

/** Pages that lie under or over the game all the time. */
const CONSTANT = ['Scene_main', 'UI_guide', 'UI_Wait', 'UI_TopEffect'];
/** Taps in which the goal must be reached, and the most that are spent there. */
const WAY = 11;
const STAY = 30;
/** The weight of a control that leads to the goal. A button that was never tapped has 1. */
const PURPOSE = 200;
/** A control that asks the server for something is as new after this many taps as any other after one. */
const REPEATS = 3;
/** The weight of a way out of a page that is not the goal. */
const LEAVING = 0.3;

export type Target = Pick<Control, 'node' | 'key'> & { x: number; y: number };

/**
 * Chooses taps. It picks a page with buttons that were seldom tapped, goes there by the doors that it has found, and
 * tries them.
 */
export class Explorer {
  private readonly map = new PageMap();
  /** Taps by the key and by the path of a control. */
  private readonly counts = new Map<string, number>();
  /** Those whose tap made the client ask the server for more than information. */
  private readonly deeds = new Set<string>();
  /** How often a page was the goal. */
  private readonly trips = new Map<string, number>();
  private goal = { page: '', distances: new Map<string, number>(), tapsLeft: 0, reached: false };
  private last: { key: string; pages: string[] } | undefined;

  constructor(private readonly random: () => number) {}

  /** The next tap; nothing while no control can be reached. `weigh` takes the place of the explorer's own interest. */
  choose(weigh?: (control: Control) => number): Target | undefined {
    const pages = openPages().filter(name => !CONSTANT.includes(name));
    const top = pages.at(-1) ?? '';
    // A forced step of the guide takes taps only under its hand; a soft one leads a newcomer through the first tasks.
    const hand = part('UI_guide', 'hand');
    const obeys = part('UI_guide', 'clickMask') || (!weigh && hand?.opacity);
    if (hand && obeys && this.random() < 0.8) return { node: hand, key: 'guide', ...hand.worldPosition };

    const controls = uncoveredControls();
    if (!controls.length) return undefined;
    const { last } = this;
    if (last) this.map.learn(last.pages.at(-1) ?? '', last.key, last.pages.includes(top) ? undefined : top);
    const buttons = controls.filter(({ appeal, node }) => appeal === 1 && !WAY_OUT.test(node.name));
    this.map.see(
      top,
      buttons.map(({ path }) => path),
    );

    const weightOf = weigh ?? this.interest(pages, controls);
    const drawn = controls.map(control => ({ control, order: -Math.log(this.random()) / weightOf(control) }));
    for (const { control } of drawn.sort((a, b) => a.order - b.order)) {
      const point = reach(control.node);
      if (!point) continue;
      for (const key of [control.key, control.path]) this.counts.set(key, this.count(key) + 1);
      this.last = { key: control.key, pages };
      return { ...control, ...point };
    }
    return undefined;
  }

  /** The last tap has cost or brought something, which may go wrong only when it is done again. */
  noteDeed(): void {
    if (this.last) this.deeds.add(this.last.key);
  }

  /** Another role, or another day, may find something else behind the same controls. */
  forgetSome(): void {
    for (const counts of [this.counts, this.trips]) for (const [key, count] of counts) counts.set(key, count * 0.6);
  }

  private count(key: string): number {
    return this.counts.get(key) ?? 0;
  }

  /** The weights of the controls that are in view now. */
  private interest(pages: readonly string[], controls: readonly Control[]): (control: Control) => number {
    const top = pages.at(-1) ?? '';
    if (this.goal.tapsLeft-- <= 0 || (this.goal.reached && !pages.includes(this.goal.page))) this.pickGoal();
    const { goal } = this;
    if (!goal.reached && top === goal.page) {
      goal.reached = true;
      goal.tapsLeft = Math.min(STAY, 6 + 2 * (this.map.buttons.get(top)?.size ?? 0));
    }
    const distance = (page = '') => goal.distances.get(page) ?? Number.POSITIVE_INFINITY;
    const isAstray = !goal.reached && pages.slice(0, -1).some(page => distance(page) <= distance(top));
    // A list counts for a few controls, however long it is.
    const alike = new Map<string, number>();
    for (const { path } of controls) alike.set(path, (alike.get(path) ?? 0) + 1);

    return ({ node, key, path, appeal }) => {
      const tries = (this.count(key) + this.count(path) / 2) / (this.deeds.has(key) ? REPEATS : 1);
      const novelty = appeal / (1 + tries) ** 2 / alike.get(path)! ** 0.7;
      if (WAY_OUT.test(node.name)) return isAstray ? PURPOSE : top === goal.page ? novelty / 20 : LEAVING;
      const leadsOn = !goal.reached && !isAstray && distance(this.map.behind(top, key)) < distance(top);
      return leadsOn ? PURPOSE : novelty;
    };
  }

  private pickGoal(): void {
    const drawn = [...this.map.buttons].map(([page, paths]) => {
      const untried = [...paths].reduce((sum, path) => sum + 1 / (1 + 2 * this.count(path)) ** 2, 0);
      const weight = Math.min(untried, 8) / (1 + (this.trips.get(page) ?? 0)) ** 2;
      return { page, order: -Math.log(this.random()) / weight };
    });
    drawn.sort((a, b) => a.order - b.order);
    const isKnown = ({ page }: { page: string }) => this.map.distancesTo(page).has('UI_Main');
    const { page } = drawn.find(isKnown) ?? drawn[0]!;
    this.trips.set(page, (this.trips.get(page) ?? 0) + 1);
    this.goal = { page, distances: this.map.distancesTo(page), tapsLeft: WAY, reached: false };
  }
}
