import type { Emitter } from '../Emitter';

export interface Moment {
  readonly time: number;
  readonly name: string;
}

/** Anything that plays over a time and marks moments in it. */
export interface Timeline {
  readonly name: string;
  /** Seconds. */
  readonly duration: number;
  /** In the order of their time. */
  readonly events: readonly Moment[];
}

export interface PlaybackEvents {
  /** The end was reached; something that loops says so at the end of each round. */
  complete: [name: string];
  /** A moment that the timeline marks, such as the one in which a blow lands. */
  event: [moment: string, name: string];
}

/** Rounds shorter than this stand still: one frame would hold too many of them. */
const SHORTEST = 1e-3;
/** The most rounds that are reported after a sleep of hours. */
const MOST_ROUNDS = 100;

/** Where a timeline is, and how far it has taken the place of what was before. */
export class Playback<T extends Timeline> {
  current: T | null = null;
  loops = false;
  time = 0;
  ended = false;
  private nextEvent = 0;
  private blended = 0;
  private blending = 0;
  /** Counts the beginnings: a listener may start another timeline. */
  private turn = 0;
  private settle: ((finished: boolean) => void) | null = null;

  /** `atEnd` is called before the listeners hear of an end, to show it. */
  constructor(
    private readonly events: Emitter<PlaybackEvents>,
    private readonly atEnd: () => void = () => {},
  ) {}

  begin(timeline: T | null, loops: boolean, blending = 0): void {
    this.giveUp();
    this.turn++;
    this.current = timeline;
    this.loops = loops;
    this.time = 0;
    this.ended = false;
    this.nextEvent = 0;
    this.blended = 0;
    this.blending = blending;
  }

  /** Another timeline goes on from the same moment. */
  swap(timeline: T | null): void {
    this.current = timeline;
    if (!timeline) this.giveUp();
    else this.seek(this.ended ? timeline.duration : this.time);
  }

  /** Goes to a moment without marking those in between. */
  seek(time: number): void {
    if (!this.current) return;
    const { events, duration } = this.current;
    this.time = Math.max(0, Math.min(time, duration));
    this.ended &&= this.time === duration;
    const next = events.findIndex(event => event.time >= this.time);
    this.nextEvent = next < 0 ? events.length : next;
  }

  /** Resolves true at the next end of the timeline, false when it is given up before. */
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

  /** How much shows of the present timeline, 0 to 1. */
  get share(): number {
    return this.blended < this.blending ? this.blended / this.blending : 1;
  }

  /** Goes on. Answers whether anything moved. */
  advance(seconds: number): boolean {
    const { current } = this;
    if (!current || seconds <= 0 || (this.ended && this.share === 1)) return false;
    this.blended += seconds;
    if (this.ended) return true;
    this.time += this.loops ? Math.min(seconds, current.duration * MOST_ROUNDS) : seconds;
    this.pass(current);
    return true;
  }

  private pass({ events, duration, name }: T): void {
    const { turn } = this;
    while (!this.ended) {
      while (this.nextEvent < events.length && events[this.nextEvent]!.time <= this.time) {
        this.events.emit('event', events[this.nextEvent++]!.name, name);
        if (turn !== this.turn) return;
      }
      if (this.time < duration) return;
      const over = this.time - duration;
      this.time = duration;
      this.atEnd();
      if (this.loops && duration >= SHORTEST) {
        this.time = over;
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
  }
}
