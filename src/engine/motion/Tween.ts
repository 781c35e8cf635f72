import { frame } from '../frame';
import { game } from '../game';
import type { Point } from '../geometry';
import { reportError } from '../log';
import type { Node } from '../Node';
import { type Action, Call, Change, Curve, Delay, Parallel, Repeat, Run, Sequence } from './actions';
import { type Easing, easing } from './easing';

type NumberKey<T> = { [K in keyof T]-?: T[K] extends number ? K : never }[keyof T];

/** Goals for numeric properties of the target. A node also takes `scale` for both directions. */
export type Goals<T> = { [K in NumberKey<T>]?: number } & (T extends Node ? { scale?: number } : unknown);

/** Describes a part of a tween: `t => t.to(0.2, { scale: 1 })`. */
export type Part<T extends object> = (steps: Steps<T>) => unknown;

/** What a tween is made of, step by step. Times are seconds; places are in the space of the node's parent. */
export class Steps<T extends object> {
  protected readonly sequence: Sequence;

  constructor(
    readonly target: T,
    private readonly stopped: () => boolean,
  ) {
    this.sequence = new Sequence(stopped);
  }

  private add(action: Action): this {
    this.sequence.actions.push(action);
    return this;
  }

  private part(part: Part<T>): Sequence {
    const steps = new Steps(this.target, this.stopped);
    part(steps);
    return steps.sequence;
  }

  /** Moves properties to values. */
  to(seconds: number, goals: Goals<T>, ease: Easing = 'linear'): this {
    return this.add(new Change(this.target as never, spread(this.target, goals), false, seconds, easing(ease)));
  }

  /** Moves properties by amounts. */
  by(seconds: number, amounts: Goals<T>, ease: Easing = 'linear'): this {
    return this.add(new Change(this.target as never, spread(this.target, amounts), true, seconds, easing(ease)));
  }

  set(values: Goals<T>): this {
    return this.to(0, values);
  }

  /** Runs a plain number from one value to another and tells each step. */
  run(seconds: number, from: number, to: number, step: (value: number) => void, ease: Easing = 'linear'): this {
    return this.add(new Run(from, to, step, seconds, easing(ease)));
  }

  /** Flies to `end` on a curve that is drawn towards two control points on the way. */
  curve<S extends Steps<Point>>(
    this: S,
    seconds: number,
    control1: Point,
    control2: Point,
    end: Point,
    ease: Easing = 'linear',
  ): S {
    return this.add(new Curve(this.target, control1, control2, end, seconds, easing(ease)));
  }

  delay(seconds: number): this {
    return this.add(new Delay(seconds));
  }

  call(run: () => void): this {
    return this.add(new Call(run));
  }

  /** Parts that run side by side; the next step waits for the longest. */
  parallel(...parts: Part<T>[]): this {
    return this.add(new Parallel(parts.map(part => this.part(part))));
  }

  repeat(times: number, part: Part<T>): this {
    return this.add(new Repeat(this.part(part), times, this.stopped));
  }

  forever(part: Part<T>): this {
    return this.repeat(Number.POSITIVE_INFINITY, part);
  }
}

/** A node has a scale in each direction. */
function spread(target: object, goals: Record<string, number | undefined>): Record<string, number> {
  const { scale, ...rest } = goals;
  const both = scale === undefined || 'scale' in target ? goals : { scaleX: scale, scaleY: scale, ...rest };
  return both as Record<string, number>;
}

/** Frames at the beginning of a tween that count for no more than a 30th of a second, see `Tween.advance`. */
const SOFT_FRAMES = 3;

/**
 * A movement under way. It begins with the next frame by itself and ends when all its steps are done, when it is
 * stopped or when its target was destroyed.
 */
export class Tween<T extends object = object> extends Steps<T> {
  /** Seconds of the tween that pass in a second; may change at any time. */
  timeScale = 1;
  paused = false;
  private state: 'running' | 'finished' | 'stopped' = 'running';
  private settle: ((finished: boolean) => void) | undefined;
  private promise: Promise<boolean> | undefined;
  private age = 0;
  /** It goes on for ever and so without hurry, see `frame.calm`. */
  private calm = false;
  private held = 0;

  constructor(target: T) {
    super(target, () => !this.running);
    this.sequence.begin();
  }

  /** False as soon as the target is gone, too. */
  get running(): boolean {
    return this.state === 'running' && (this.target as { valid?: boolean }).valid !== false;
  }

  /** Internal: nothing is left to do. */
  get over(): boolean {
    return this.state !== 'running';
  }

  /** Resolves when the tween is over, however it ended: true when it came to its own end. */
  get done(): Promise<boolean> {
    this.promise ??= new Promise(resolve => {
      if (this.state === 'running') this.settle = resolve;
      else resolve(this.state === 'finished');
    });
    return this.promise;
  }

  override forever(part: Part<T>): this {
    this.calm = true;
    return super.forever(part);
  }

  speed(timeScale: number): this {
    this.timeScale = timeScale;
    return this;
  }

  /** Everything stays as it is now. */
  stop(): void {
    this.finish('stopped');
  }

  private finish(state: 'finished' | 'stopped'): void {
    if (this.state !== 'running') return;
    this.state = state;
    this.settle?.(state === 'finished');
  }

  /** Internal: goes on by a frame. */
  advance(seconds: number): void {
    if (!this.running) this.stop();
    if (this.state !== 'running' || this.paused) return;
    // Building a window takes long on a slow phone. That time must not swallow the window's opening movement.
    const soft = game.isLive && this.age++ < SOFT_FRAMES;
    this.held += soft ? Math.min(seconds, 1 / 30) : seconds;
    if (this.calm && !frame.calm) return;
    const passed = this.held;
    this.held = 0;
    const left = this.sequence.advance(passed * this.timeScale);
    if (left >= 0) this.finish('finished');
  }
}

const tweens: Tween[] = [];

frame.addSystem({
  update(seconds) {
    const count = tweens.length;
    for (let i = 0; i < count; i++) {
      try {
        tweens[i]!.advance(seconds);
      } catch (error) {
        tweens[i]!.stop();
        reportError('tween', error);
      }
    }
    let kept = 0;
    for (let i = 0; i < tweens.length; i++) if (!tweens[i]!.over) tweens[kept++] = tweens[i]!;
    tweens.length = kept;
  },
});

/**
 * Moves a node, a component or any object with numbers:
 * `tween(node).to(0.2, { scale: 1 }, 'cubicOut').delay(1).call(() => node.destroy())`.
 */
export function tween<T extends object>(target: T): Tween<T> {
  const made = new Tween(target);
  tweens.push(made as unknown as Tween);
  return made;
}

/** Stops everything that moves the target. */
export function stopTweens(target: object): void {
  for (const tween of tweens) if (tween.target === target) tween.stop();
}
