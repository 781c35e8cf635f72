import type { Point } from '../geometry';
import { reportError } from '../log';
import type { EasingFunction } from './easing';

/** A part of a tween. It may run any number of times, each begun anew. */
export interface Action {
  begin(): void;
  /** Goes on by some seconds. Answers how many were left over at its end, or -1 while it has not ended. */
  advance(seconds: number): number;
}

/** Moves something over a time. */
abstract class Interval implements Action {
  private passed = 0;

  constructor(
    private readonly duration: number,
    private readonly ease: EasingFunction,
  ) {}

  begin(): void {
    this.passed = 0;
  }

  advance(seconds: number): number {
    this.passed += seconds;
    if (this.passed < this.duration) {
      this.place(this.ease(this.passed / this.duration));
      return -1;
    }
    // Rounding aside, every named curve ends at the goal; a function of one's own may lead back to the start.
    const way = this.ease(1);
    this.place(Math.abs(way - 1) < 1e-9 ? 1 : way);
    return this.passed - this.duration;
  }

  /** Puts everything where it belongs after this part of the way. */
  protected abstract place(way: number): void;
}

type Numbers = Record<string, number>;

/** Numeric properties of the target, each from its value at the beginning. */
export class Change extends Interval {
  private readonly keys: string[];
  private readonly goals: number[];
  private readonly from: number[];
  private readonly span: number[];

  constructor(
    private readonly target: Numbers,
    goals: Numbers,
    private readonly relative: boolean,
    duration: number,
    ease: EasingFunction,
  ) {
    super(duration, ease);
    this.keys = Object.keys(goals).filter(key => goals[key] !== undefined);
    this.goals = this.keys.map(key => goals[key]!);
    this.from = this.keys.map(() => 0);
    this.span = this.keys.map(() => 0);
  }

  override begin(): void {
    super.begin();
    for (let i = 0; i < this.keys.length; i++) {
      const from = this.target[this.keys[i]!]!;
      this.from[i] = from;
      this.span[i] = this.relative ? this.goals[i]! : this.goals[i]! - from;
    }
  }

  protected place(way: number): void {
    for (let i = 0; i < this.keys.length; i++) {
      // The exact goal at the end: adding up would leave traces of rounding.
      const exact = way === 1 && !this.relative;
      this.target[this.keys[i]!] = exact ? this.goals[i]! : this.from[i]! + this.span[i]! * way;
    }
  }
}

/** A number that runs from one value to another, told at every step. */
export class Run extends Interval {
  constructor(
    private readonly from: number,
    private readonly to: number,
    private readonly step: (value: number) => void,
    duration: number,
    ease: EasingFunction,
  ) {
    super(duration, ease);
  }

  protected place(way: number): void {
    attempt(this.step, way === 1 ? this.to : this.from + (this.to - this.from) * way);
  }
}

/** A flight along a curve that is drawn to two control points on its way. */
export class Curve extends Interval {
  private fromX = 0;
  private fromY = 0;

  constructor(
    private readonly target: Point,
    private readonly control1: Point,
    private readonly control2: Point,
    private readonly end: Point,
    duration: number,
    ease: EasingFunction,
  ) {
    super(duration, ease);
  }

  override begin(): void {
    super.begin();
    this.fromX = this.target.x;
    this.fromY = this.target.y;
  }

  protected place(t: number): void {
    const s = 1 - t;
    const a = s * s * s;
    const b = 3 * s * s * t;
    const c = 3 * s * t * t;
    const d = t * t * t;
    this.target.x = a * this.fromX + b * this.control1.x + c * this.control2.x + d * this.end.x;
    this.target.y = a * this.fromY + b * this.control1.y + c * this.control2.y + d * this.end.y;
  }
}

export class Delay implements Action {
  private left = 0;

  constructor(private readonly duration: number) {}

  begin(): void {
    this.left = this.duration;
  }

  advance(seconds: number): number {
    this.left -= seconds;
    return this.left > 0 ? -1 : -this.left;
  }
}

export class Call implements Action {
  constructor(private readonly run: () => void) {}

  begin(): void {}

  advance(seconds: number): number {
    attempt(this.run);
    return seconds;
  }
}

/** One after the other. `stopped` is asked after each, since a call in between may end everything. */
export class Sequence implements Action {
  readonly actions: Action[] = [];
  private at = 0;
  private begun = false;

  constructor(private readonly stopped: () => boolean) {}

  begin(): void {
    this.at = 0;
    this.begun = false;
  }

  advance(seconds: number): number {
    let left = seconds;
    while (this.at < this.actions.length) {
      const action = this.actions[this.at]!;
      if (!this.begun) action.begin();
      this.begun = true;
      left = action.advance(left);
      if (left < 0 || this.stopped()) return -1;
      this.begun = false;
      this.at++;
    }
    return left;
  }
}

/** Side by side, until the longest has ended. */
export class Parallel implements Action {
  private readonly ended: boolean[];

  constructor(private readonly actions: readonly Action[]) {
    this.ended = actions.map(() => false);
  }

  begin(): void {
    this.ended.fill(false);
    for (const action of this.actions) action.begin();
  }

  advance(seconds: number): number {
    let running = false;
    let rest = seconds;
    for (let i = 0; i < this.actions.length; i++) {
      if (this.ended[i]) continue;
      const left = this.actions[i]!.advance(seconds);
      if (left < 0) running = true;
      else {
        this.ended[i] = true;
        rest = Math.min(rest, left);
      }
    }
    return running ? -1 : rest;
  }
}

/** Rounds of an endless repetition that one frame may run. */
const MOST_ROUNDS = 1000;

export class Repeat implements Action {
  private done = 0;

  constructor(
    private readonly action: Action,
    private readonly times: number,
    private readonly stopped: () => boolean,
  ) {}

  begin(): void {
    this.done = 0;
    this.action.begin();
  }

  advance(seconds: number): number {
    let left = seconds;
    let rounds = 0;
    while (this.done < this.times) {
      const after = this.action.advance(left);
      if (after < 0 || this.stopped()) return -1;
      this.done++;
      if (this.done < this.times) this.action.begin();
      // Rounds that take no time, or a sleep of hours, would never let the frame end.
      if (this.times === Number.POSITIVE_INFINITY && (!(after < left) || ++rounds === MOST_ROUNDS)) return -1;
      left = after;
    }
    return left;
  }
}

function attempt<Args extends unknown[]>(run: (...args: Args) => void, ...args: Args): void {
  try {
    run(...args);
  } catch (error) {
    reportError('tween callback', error);
  }
}
