import { Button, Component, game, Label, type Node, type Point, register } from '../../engine';
import { closing } from '../kit';
import { UI_Mask } from '../window/UI_Mask';
import { glance, isNear, RapidTaps } from './RapidTaps';

/** Instead of `glance` for who taps on faster than that: he does not look at what his first tap has opened. */
const noticing = 1750;
/** A price in real money must have been read, and so must the way to such prices. */
const reading = 2000;

/**
 * A quick second tap means what the first one met. What has come to lie there since takes no taps until the player can
 * have seen it: a page that has opened, a button that another page or a list had covered, one in another's place.
 * Everything else answers at once, and so does what he has tapped there before, unless it is a price in real money.
 */
export class SecondTap extends Component {
  static {
    register(SecondTap, 'SecondTap');
  }

  /** Lies over everything while a page opens; the player looks at what is below. */
  overlay: Node | undefined;
  readonly rapidTaps = new RapidTaps();
  /** Where the last taps were, unless that is long ago. */
  private place: Point | undefined;
  /** What has lain there since, and from what time on. */
  private readonly seen = new Map<string, number>();
  /** When the last of it came. */
  private latest = Number.NEGATIVE_INFINITY;
  /** When what a node shows was replaced. */
  private readonly replaced = new WeakMap<Node, number>();
  private tapped = '';
  /** When the quick taps on this spot began to do more than close windows. */
  private begun = Number.POSITIVE_INFINITY;
  /** How long the finger had paused before this tap. */
  private pause = Number.POSITIVE_INFINITY;
  /** The last page to open tells what his tap has brought, such as rewards, which he may tap away at once. */
  private tells = false;
  private stopListening: () => void = () => {};

  override onLoad(): void {
    game.touch.canTap = (x, y, target) => this.canTap(x, y, target);
    let start: Point = { x: 0, y: 0 };
    let counts = false;
    this.stopListening = game.touch.observe((type, { x, y }, target) => {
      if (type === 'touch-start') {
        start = { x, y };
        const met = target === this.overlay ? null : target;
        if (this.rapidTaps.hasPaused() || !isNear(this.rapidTaps.last, start)) this.begun = Number.POSITIVE_INFINITY;
        this.pause = game.watched - this.rapidTaps.last.time;
        counts = met !== null && this.canTap(x, y, met);
        const begins = met && !closes(met) && !met.get(Button)?.isWaiting;
        this.rapidTaps.tap(start, begins ? met : null, counts);
        if (begins && counts) this.begun = Math.min(this.begun, game.watched);
        if (counts) this.note(start, met!);
      } else if (type === 'touch-end') {
        this.rapidTaps.release();
        if (!isNear(start, { x, y })) this.place = undefined;
        // The platform's cashier takes a moment to come. A second tap would call another one.
        else if (counts && /[¥￥]/.test(this.tapped)) this.seen.set(this.tapped, game.watched);
      }
    });
  }

  override onDestroy(): void {
    this.stopListening();
  }

  override update(): void {
    if (!this.place || !game.calmFrame) return;
    if (game.watched - Math.max(this.rapidTaps.last.time, this.latest) > reading) this.place = undefined;
    else this.look();
  }

  /** Notes what lies now where the player has tapped. */
  private look(): void {
    const { place } = this;
    const target = place && game.touch.hit(place.x, place.y, this.overlay);
    const name = target && nameOf(target);
    // A price that something covers has to be read anew.
    for (const [known, since] of this.seen)
      if (known !== name && isPrice(known) && since > Number.NEGATIVE_INFINITY) this.seen.delete(known);
    if (!name || this.seen.has(name)) return;
    this.seen.set(name, game.watched);
    this.latest = game.watched;
  }

  /** What a node shows has been replaced by something else to decide about. Nobody can mean that yet, wherever he taps. */
  replace(node: Node): void {
    this.replaced.set(node, game.watched);
    this.rapidTaps.replace(node);
  }

  /** The player has not seen yet what a page shows, though its buttons may be the same. */
  open(page: Node, tells: boolean): void {
    this.tells = tells;
    this.rapidTaps.open(page);
    for (const name of this.seen.keys())
      if (name === 'close' || name.includes(`/${page.name}/`)) this.seen.delete(name);
    this.latest = game.watched;
    // On a slow line it comes long after his last tap, and the next one may fall on the same moment.
    this.place ??= this.rapidTaps.last;
  }

  private canTap(x: number, y: number, target: Node): boolean {
    for (let node = closes(target) ? null : target; node; node = node.parent)
      if (game.watched - (this.replaced.get(node) ?? Number.NEGATIVE_INFINITY) < glance) return false;
    if (!this.place || !isNear(this.place, { x, y })) return true;
    this.look();
    const name = nameOf(target);
    const since = this.seen.get(name) ?? this.latest;
    const age = game.watched - since;
    if (isPrice(name)) return age >= reading && (age === Number.POSITIVE_INFINITY || this.rapidTaps.hasPaused());
    const begins = name !== 'close' && Boolean(target.get(Button));
    // He goes on drawing cards, or taps rewards away, wherever he touches them.
    const isExpected = begins ? name === this.tapped : this.tells;
    const isBlind = this.begun <= since && this.pause < glance && !isExpected;
    return age >= (isBlind ? noticing : glance);
  }

  private note(place: Point, target: Node): void {
    if (!this.place || !isNear(this.place, place)) {
      this.seen.clear();
      this.latest = Number.NEGATIVE_INFINITY;
    }
    this.place = place;
    this.tapped = nameOf(target);
    this.seen.set(this.tapped, Number.NEGATIVE_INFINITY);
  }
}

const closes = (target: Node): boolean =>
  target.name === 'btn_close' ||
  Boolean(target.parent?.get(UI_Mask) || target.get(Button)?.clickEvents.includes(closing));

/** All that closes windows is one thing, so that they can be closed one after another. A button is also its price. */
function nameOf(target: Node): string {
  if (closes(target)) return 'close';
  const names: string[] = [];
  for (let node: Node | null = target; node; node = node.parent) names.unshift(node.name);
  const prices = target.get(Button) ? target.all(Label).filter(({ text }) => isPrice(text)) : [];
  return [...names, ...prices.map(({ text }) => text)].join('/');
}

/** The plus at the crystals lies below the cross of tall windows. */
const isPrice = (text: string): boolean => /[¥￥]|btn_spar_add/.test(text);
