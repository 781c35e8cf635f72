import type { Emitter } from '../Emitter';
import type { Animation } from './Rig';

export interface SkeletonEvents {
  /** An animation reached its end; a looping one says so at the end of each round. */
  complete: [animation: string];
  /** A moment that the animation marks, such as the one in which a blow lands. */
  event: [name: string, animation: string];
}

/** Rounds shorter than this stand still: they would end without end in one frame. */
const SHORTEST = 1e-3;

/** Where a figure is in its animation, and how far it has blended into it. */
export class Playback {
  animation: Animation | null = null;
  loops = false;
  time = 0;
  ended = false;
  private nextEvent = 0;
  private blended = 0;
  private blending = 0;
  /** Counts the beginnings: a listener may start another animation. */
  private turn = 0;
  private settle: ((finished: boolean) => void) | null = null;

  constructor(private readonly events: Emitter<SkeletonEvents>) {}

  begin(animation: Animation | null, loops: boolean, blending: number): void {
    this.giveUp();
    this.turn++;
    this.animation = animation;
    this.loops = loops;
    this.time = 0;
    this.ended = false;
    this.nextEvent = 0;
    this.blended = 0;
    this.blending = blending;
  }

  /** The same moment in the animation of another skeleton. */
  swap(animation: Animation | null): void {
    this.animation = animation;
    if (!animation) {
      this.giveUp();
      return;
    }
    this.time = this.ended ? animation.duration : Math.min(this.time, animation.duration);
    const next = animation.events.findIndex(event => event.time >= this.time);
    this.nextEvent = next < 0 ? animation.events.length : next;
  }

  /** Resolves true at the next end of the animation, false when it is given up before. */
  end(): Promise<boolean> {
    this.giveUp();
    return new Promise(resolve => {
      this.settle = resolve;
    });
  }

  giveUp(): void {
    this.settle?.(false);
    this.settle = null;
  }

  /** How much of the present animation shows in the pose, 0 to 1. */
  get share(): number {
    return this.blended < this.blending ? this.blended / this.blending : 1;
  }

  /** Goes on. Answers whether the figure moved. */
  advance(seconds: number): boolean {
    const { animation } = this;
    if (!animation || seconds <= 0 || (this.ended && this.share === 1)) return false;
    this.blended += seconds;
    this.time += seconds;
    this.pass(animation);
    return true;
  }

  private pass(animation: Animation): void {
    const { turn } = this;
    const { events, duration, name } = animation;
    while (!this.ended) {
      while (this.nextEvent < events.length && events[this.nextEvent]!.time <= this.time) {
        this.events.emit('event', events[this.nextEvent++]!.name, name);
        if (turn !== this.turn) return;
      }
      if (this.time < duration) return;
      if (this.loops && duration >= SHORTEST) {
        this.time -= duration;
        this.nextEvent = 0;
      } else {
        this.ended = true;
      }
      const { settle } = this;
      this.settle = null;
      this.events.emit('complete', name);
      settle?.(true);
      if (turn !== this.turn) return;
    }
    this.time = duration;
  }
}
