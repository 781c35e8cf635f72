import { Button, Component, game, Label, type Node, type Point, register, ScrollView } from '../../engine';
import { closing, closingBeside } from '../kit';
import { UI_Mask } from '../window/UI_Mask';

/** Milliseconds in which nobody can have seen yet what the last tap has brought. */
export const glance = 400;
/** A player who taps on sooner than that has not looked up. */
const pause = 600;
/** A price in yuan must have been read. */
const reading = 2000;
/** Two taps less than this many units apart are at one place. */
const spread = 60;

/**
 * Holds back the taps that nobody can mean yet:
 * - A quick second tap means what the first one met, and nothing that has come to lie there since.
 * - A price in yuan at that place has to be read first, and again after each tap on it.
 * - When buttons stay but what they decide about changes (`renew`), the player has to look up before tapping again.
 */
export class SecondTap extends Component {
  static {
    register(SecondTap, 'SecondTap');
  }

  /** Lies over everything while a page opens, and takes no taps. */
  overlay: Node | undefined;
  /** Where the finger that is on the screen came down. */
  private from = { x: 0, y: 0 };
  /** Where the last tap was, and when one or a page may last have changed what lies there. */
  private last = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
  /** What has been tapped there since then. */
  private readonly met = new Set<string>();
  /** When the last touch ended, whether it was answered or not. */
  private touched = Number.NEGATIVE_INFINITY;
  /** When the buttons on the screen got something else to decide about. */
  private renewed = Number.NEGATIVE_INFINITY;
  private stopListening: () => void = () => {};

  override onLoad(): void {
    game.touch.canTap = (x, y, target) => this.canTap({ x, y }, target);
    this.stopListening = game.touch.observe((type, { x, y }, target) => {
      const place = { x, y };
      if (type === 'touch-start') this.from = place;
      // A drag taps nothing, nor does a finger that stops a gliding list.
      if (type !== 'touch-end' || !target || target.get(ScrollView) || !isNear(this.from, place)) return;
      const near = isNear(this.last, place);
      const answers = target !== this.overlay && this.canTap(place, target);
      if (answers) {
        if (!near) this.met.clear();
        this.met.add(nameOf(target));
        this.last.time = game.watched;
      }
      // A thumb creeps while it taps on, even where nothing answers.
      if (answers || near) Object.assign(this.last, place);
      this.touched = game.watched;
    });
  }

  override onDestroy(): void {
    this.stopListening();
  }

  /** A page has opened. On a slow line that is long after the tap. */
  open(): void {
    this.last.time = game.watched;
    this.met.clear();
  }

  renew(): void {
    this.renewed = game.watched;
  }

  private canTap(place: Point, target: Node): boolean {
    if (!isNear(this.last, place)) return true;
    if (game.watched - this.renewed < pause) return false;
    const name = nameOf(target);
    const age = game.watched - this.last.time;
    // The platform's cashier takes a moment to come, and a further tap would call another one.
    if (isPrice(name)) return age >= reading && game.watched - this.touched >= pause;
    return age >= glance || this.met.has(name);
  }
}

export const isNear = (a: Point, b: Point): boolean => Math.hypot(a.x - b.x, a.y - b.y) < spread;

const close = 'close';
const beside = 'beside';
const isPrice = (text: string): boolean => /[¥￥]/.test(text);

/**
 * All that closes windows is one thing, and so is the darkness beside them: a tap too many on a result does not close the
 * window below it. A button is also its price in yuan.
 */
function nameOf(target: Node): string {
  const button = target.get(Button);
  if (target.parent?.get(UI_Mask) || button?.clickEvents.includes(closingBeside)) return beside;
  if (target.name === 'btn_close' || button?.clickEvents.includes(closing)) return close;
  const names: string[] = [];
  for (let node: Node | null = target; node; node = node.parent) names.unshift(node.name);
  const prices = button ? target.all(Label).filter(({ text }) => isPrice(text)) : [];
  return [...names, ...prices.map(({ text }) => text)].join('/');
}
