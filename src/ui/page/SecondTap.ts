import { EItemId } from '../../core/Enums';
import { Button, Component, game, Label, type Node, type Point, register } from '../../engine';
import { Refusal } from '../../net/Refusal';
import { serverproto } from '../../net/schema';
import { closing } from '../kit';
import { RequestGuard } from '../window/ask';
import { UI_Mask } from '../window/UI_Mask';

/**
 * Milliseconds in which nobody can have seen yet what has come under his finger. A reward popup takes its taps after as
 * long, so that whoever taps his way through rewards loses none.
 */
const glance = 450;
/** The same while he taps one thing again and again, as to skip a battle. */
const hammering = { taps: 3, glance: 1000 } as const;
/** A price in real money must have been read, and so must the way to such prices. */
const reading = 2000;
/** Whoever taps on, be it twice a second, reads nothing, least of all what costs crystals or real money. */
const lookingUp = 600;
/** What a tap does without waiting for anything begins within so many. */
const atOnce = 100;
/** Two quick taps of a finger that rests over one spot lie less than so many units apart. */
const spread = 60;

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
  /** Where the last taps were, unless that is long ago. */
  private place: Point | undefined;
  /** What has lain there since, and from what time on. */
  private readonly seen = new Map<string, number>();
  /** When the last of it came. */
  private latest = Number.NEGATIVE_INFINITY;
  private tapped = '';
  /** How many taps in a row met that. */
  private inRow = 0;
  /** He hammers on this spot, and not to close windows. Whatever comes now has to be noticed first. */
  private hammers = false;
  /** Where and when the finger was there last, whether its tap counted or not. Off the screen before the first one. */
  private last = { x: -spread, y: -spread, time: Number.NEGATIVE_INFINITY };
  private released = Number.NEGATIVE_INFINITY;
  /** How long it had paused before. */
  private pause = Number.POSITIVE_INFINITY;
  /** The prices that the first of these taps paid. */
  private meant: Set<string> | undefined;
  /** The page that has opened since that tap. */
  private opened: Node | undefined;
  /** When he was last told that he taps too fast. */
  private warned = Number.NEGATIVE_INFINITY;
  private stopListening: () => void = () => {};

  override onLoad(): void {
    game.touch.canTap = (x, y, target) => this.canTap(x, y, target);
    let start: Point = { x: 0, y: 0 };
    let counts = false;
    this.stopListening = game.touch.observe((type, { x, y }, target) => {
      if (type === 'touch-start') {
        start = { x, y };
        counts = Boolean(target && target !== this.overlay && this.canTap(x, y, target));
        this.follow(start, counts && !closes(target!) && !target!.get(Button)?.isWaiting ? target : null);
        if (counts) this.note(start, target!);
      } else if (type === 'touch-end') {
        this.released = game.time;
        if (!isNear(start, { x, y })) this.place = undefined;
        // The platform's cashier takes a moment to come. A second tap would call another one.
        else if (counts && /[¥￥]/.test(this.tapped)) this.seen.set(this.tapped, game.time);
      }
    });
  }

  override onDestroy(): void {
    this.stopListening();
  }

  override update(): void {
    if (!this.place || !game.calmFrame) return;
    if (game.time - Math.max(this.last.time, this.latest) > reading) this.place = undefined;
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
    this.seen.set(name, game.time);
    this.latest = game.time;
  }

  /**
   * Whether the player means a price that his tap is about to pay. A finger that taps on means what its first tap has
   * paid: nothing after something free, and crystals only at the same price. After a pause he has seen the new one.
   */
  means(itemId: number, count: number): boolean {
    // The game goes on by itself, or after a question.
    if (game.time - this.released > atOnce) return true;
    const price = `${itemId}:${count}`;
    const isCrystals = itemId === EItemId.spar;
    // Behind a fight and its result he may not know yet that he is back.
    if (this.pause >= (isCrystals || this.opened ? lookingUp : glance)) this.meant?.add(price);
    else if (!(isCrystals ? this.meant?.has(price) : this.meant?.size)) return this.warn();
    return true;
  }

  /** No button looks dead to a steady finger. */
  private warn(): false {
    if (game.time - this.warned >= reading) {
      this.warned = game.time;
      RequestGuard.showFailure(new Refusal(serverproto.ErrorCode.ERROR_CARD_OP_SLOT_CARD_TOO_FAST));
    }
    return false;
  }

  /** What a node shows has been replaced by something else to decide about. */
  replace(node: Node): void {
    this.meant?.clear();
    if (this.opened && node.isInside(this.opened)) this.opened = undefined;
    this.renew(node);
  }

  /** A page opens. Whoever taps on pays what it asks for as soon as he can have seen it: he has come for that. */
  open(page: Node): void {
    this.opened = page;
    this.renew(page);
  }

  /** The player has not seen yet what a node shows, though its buttons may be the same. */
  renew(node: Node): void {
    for (const name of this.seen.keys())
      if (name === 'close' || name.includes(`/${node.name}/`)) this.seen.delete(name);
    this.latest = game.time;
    // On a slow line it comes long after his last tap, and the next one may fall on the same moment.
    this.place ??= this.last;
  }

  private hasPaused(): boolean {
    return game.time - this.last.time >= lookingUp;
  }

  private canTap(x: number, y: number, target: Node): boolean {
    if (!this.place || !isNear(this.place, { x, y })) return true;
    this.look();
    const name = nameOf(target);
    const age = game.time - (this.seen.get(name) ?? this.latest);
    if (isPrice(name)) return age >= reading && (age === Number.POSITIVE_INFINITY || this.hasPaused());
    return age >= (this.hammers && !this.hasPaused() ? hammering.glance : glance);
  }

  /** Whoever closes a window, or taps what does not answer yet, begins nothing by that: `target` is null then. */
  private follow(place: Point, target: Node | null): void {
    const isOnNewPage = Boolean(target && this.opened && nameOf(target).includes(`/${this.opened.name}/`));
    const goesOn = this.meant && isNear(this.last, place) && !isOnNewPage;
    this.pause = goesOn ? game.time - this.last.time : Number.POSITIVE_INFINITY;
    if (this.pause >= lookingUp) {
      this.meant = target ? new Set() : undefined;
      this.opened = undefined;
    }
    this.last = { ...place, time: game.time };
  }

  private note(place: Point, target: Node): void {
    if (!this.place || !isNear(this.place, place)) {
      this.seen.clear();
      this.latest = Number.NEGATIVE_INFINITY;
      this.inRow = 0;
      this.hammers = false;
    }
    const name = nameOf(target);
    this.place = place;
    this.inRow = name === this.tapped ? this.inRow + 1 : 1;
    this.tapped = name;
    if (name !== 'close' && this.inRow >= hammering.taps) this.hammers = true;
    this.seen.set(name, Number.NEGATIVE_INFINITY);
  }
}

const isNear = (a: Point, b: Point): boolean => Math.hypot(a.x - b.x, a.y - b.y) < spread;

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
