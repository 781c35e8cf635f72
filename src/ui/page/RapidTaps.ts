import { EItemId } from '../../core/Enums';
import { game, type Node, type Point } from '../../engine';
import { showTips } from '../feedback/tips';

/** Milliseconds in which nobody can have seen yet what has come under his finger. */
export const glance = 450;
/** Whoever taps on, be it twice a second, reads nothing, least of all what costs crystals or real money. */
const lookingUp = 600;
/** What a tap does without waiting for anything begins within so many. */
const atOnce = 100;
/** Milliseconds between two tips that ask him to slow down. */
const betweenTips = 2000;
/** Two quick taps of a finger that rests over one spot lie less than so many units apart. */
const spread = 60;

/**
 * A finger that taps on at one spot means what its first tap has paid: nothing after something free, and crystals only at
 * the same price. After a pause he has seen the new one.
 */
export class RapidTaps {
  /** Where and when the finger was there last, whether its tap counted or not. Off the screen before the first one. */
  last = { x: -spread, y: -spread, time: Number.NEGATIVE_INFINITY };
  private released = Number.NEGATIVE_INFINITY;
  /** How long it had paused before. */
  private pause = Number.POSITIVE_INFINITY;
  /** The same, without regard to pages that have opened in between. */
  private rest = Number.POSITIVE_INFINITY;
  /** The prices that the first of these taps paid. */
  private meant: Set<string> | undefined;
  /** The page that has opened since that tap. */
  private opened: Node | undefined;
  /** When he was last told that he taps too fast. */
  private warned = Number.NEGATIVE_INFINITY;

  /** Whoever closes a window, or taps what does not answer yet, begins nothing by that: `target` is null then. */
  tap(place: Point, target: Node | null, counts: boolean): void {
    const hasCome = counts && this.meant && this.opened && target?.isInside(this.opened);
    this.rest = isNear(this.last, place) ? game.watched - this.last.time : Number.POSITIVE_INFINITY;
    this.pause = hasCome ? Number.POSITIVE_INFINITY : this.rest;
    if (this.pause >= lookingUp) {
      this.meant = target ? new Set() : undefined;
      this.opened = undefined;
    }
    this.last = { ...place, time: game.watched };
  }

  release(): void {
    this.released = game.watched;
  }

  hasPaused(): boolean {
    return game.watched - this.last.time >= lookingUp;
  }

  /**
   * A page opens. Whoever taps on pays what it asks for as soon as he can have seen it: he has come for that, unless it
   * shows again behind what he has closed.
   */
  open(page: Node): void {
    this.opened = page;
  }

  /** What a node shows has been replaced by something else to decide about. */
  replace(node: Node): void {
    this.meant?.clear();
    if (this.opened && node.isInside(this.opened)) this.opened = undefined;
  }

  /**
   * Whether he means a price that the tap of this moment is about to pay. If not, a tip asks him to slow down, so that no
   * button looks dead.
   */
  means(itemId: number, count: number): boolean {
    // The game goes on by itself, or after a question.
    if (game.watched - this.released > atOnce) return true;
    const price = `${itemId}:${count}`;
    const isCrystals = itemId === EItemId.spar;
    // Behind a result that he has tapped away he may not know yet that he is back.
    if (this.pause >= (isCrystals || this.opened || !this.meant ? lookingUp : glance)) {
      this.meant?.add(price);
      return true;
    }
    if (isCrystals ? this.meant?.has(price) : this.meant?.size) return true;
    this.warn();
    return false;
  }

  /** Whether he means to use one of the day's tries, of which each is a decision of its own. */
  meansToTry(): boolean {
    if (game.watched - this.released > atOnce || this.rest >= lookingUp) return true;
    this.warn();
    return false;
  }

  private warn(): void {
    if (game.watched - this.warned >= betweenTips) {
      this.warned = game.watched;
      void showTips('ErrorCode_156');
    }
  }
}

export const isNear = (a: Point, b: Point): boolean => Math.hypot(a.x - b.x, a.y - b.y) < spread;
