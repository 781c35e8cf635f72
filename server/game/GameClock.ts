import type { Records } from '../store/Store';
import { HOUR, MINUTE, SECOND, ZONE_OFFSET } from './calendar';

/**
 * The server's time. It can be moved, so that a person or a test sees what tomorrow brings.
 *
 * It never runs back by more than an hour on its own, since all that is due waits for a stored time. When the machine's
 * clock is put back, such as after an evening on which it was a year ahead, time goes on from where it was. Once the
 * machine's clock has caught up, it counts again: a clock that was behind for a while must not carry time too far.
 */
export class GameClock {
  /** Seconds that the server's time zone lies east of UTC. */
  readonly zoneOffset = ZONE_OFFSET / SECOND;

  /** Milliseconds by which the clock was moved. */
  offset: number;
  /** Milliseconds by which the machine's clock was put back. */
  private lead: number;
  /** The latest time that it has told. */
  private latest: number;
  private stored = 0;

  constructor(private readonly numbers: Records<number>) {
    this.offset = numbers.get('clockOffset') ?? 0;
    this.lead = numbers.get('clockLead') ?? 0;
    this.latest = numbers.get('latestTime') ?? 0;
  }

  /** Milliseconds since 1970. */
  now(): number {
    const time = Date.now() + this.offset;
    const behind = this.latest - time;
    const lead = behind < HOUR ? 0 : Math.max(this.lead, behind);
    // Must be stored at once: the server may stop within the minute.
    if (lead !== this.lead) this.stored = 0;
    this.lead = lead;
    this.latest = Math.max(this.latest, time + this.lead);
    return time + this.lead;
  }

  /** Forward or back. Needs a transaction. */
  move(milliseconds: number): void {
    this.offset += this.lead + milliseconds;
    this.lead = this.latest = this.stored = 0;
    this.numbers.set('clockOffset', this.offset);
    this.store();
  }

  /** Remembers the time for the next start; not more than once a minute. Needs a transaction. */
  store(): void {
    const now = this.now();
    if (now - this.stored < MINUTE) return;
    this.stored = now;
    this.numbers.set('latestTime', now);
    this.numbers.set('clockLead', this.lead);
  }
}
