import { SECOND, ZONE_OFFSET } from './calendar';

/** The server's time. It can be moved, so that a person or a test sees what tomorrow brings. */
export class GameClock {
  /** Seconds that the server's time zone lies east of UTC. */
  readonly zoneOffset = ZONE_OFFSET / SECOND;

  /** Milliseconds by which the clock is ahead of the machine's. */
  constructor(public offset = 0) {}

  /** Milliseconds since 1970. */
  now(): number {
    return Date.now() + this.offset;
  }
}
