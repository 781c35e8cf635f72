import { logger } from '../core/Logger';
import { host } from '../engine';

const starts = new Map<string, number>();

/** Measures how long a piece of work takes, for developers. */
export class Sampler {
  static beginSample(tag: string): void {
    starts.set(tag, host().wallClock());
  }

  /** Writes the time since the beginning. */
  static endSample(tag: string): void {
    const start = starts.get(tag);
    if (start !== undefined) logger.error(`Sample: ${tag}   t=${host().wallClock() - start}`);
  }
}
