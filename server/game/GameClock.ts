/** The server's time. It can be moved, so that a person or a test sees what tomorrow brings. */
export class GameClock {
  /** Seconds that the server's time zone lies east of UTC. */
  zoneOffset = 28_800;

  /** Milliseconds by which the clock is ahead of the machine's. */
  constructor(public offset = 0) {}

  /** Milliseconds since 1970. */
  now(): number {
    return Date.now() + this.offset;
  }

  /** Number of the day that a time belongs to. Days begin at five o'clock in the server's zone. */
  day(time = this.now()): number {
    return Math.floor((time / 1000 + this.zoneOffset - 5 * 3600) / 86_400);
  }
}
