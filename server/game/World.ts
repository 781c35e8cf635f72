import type { CMD, MessageOf, Properties } from '../../src/net/schema';
import { calendar, MINUTE } from './calendar';
import type { Game } from './Game';
import type { Turn } from './Turn';
import type { UnitOfWork } from './UnitOfWork';

/**
 * A zone as one unit of work sees it: its time, its roles and its shared records. Jobs get one, and every `Turn` is
 * one. Whatever is done through it is stored and sent together, or not at all.
 */
export class World {
  readonly game: Game;
  /** Milliseconds since 1970; the same for the whole unit of work. In a job, the time at which it was due. */
  readonly now: number;

  constructor(
    readonly unit: UnitOfWork,
    readonly zone: number,
  ) {
    this.game = unit.game;
    this.now = unit.now;
  }

  /** When the zone opened. */
  get openTime(): number {
    return this.game.zones.get(this.zone)!.openTime;
  }

  /** The day of the zone, from 1. */
  get zoneDay(): number {
    return calendar.zoneDay(this.openTime, this.now);
  }

  /** The turn of any role, online or not; the sender's id gives the sender's own. Refuses an id that is no role's. */
  other(roleId: string): Turn {
    return this.unit.turnOf(roleId);
  }

  /** Another zone, within the same unit of work. */
  inZone(zone: number): World {
    return new World(this.unit, zone);
  }

  /** The machine was off or asleep when this job was due. The players connected now were not there then. */
  private get isLate(): boolean {
    return this.game.clock.now() - this.now > MINUTE;
  }

  /** Whether somebody is playing at the time of this work. */
  isOnline(uid: string): boolean {
    return !this.isLate && this.isConnected(uid);
  }

  /** The zone's roles that are in the game at the time of this work. */
  onlineRoles(): string[] {
    return this.isLate ? [] : this.connectedRoles();
  }

  /** Whether there is a client that can be told. It must also hear of what happened while the machine slept. */
  isConnected(uid: string): boolean {
    return this.game.sessions.ofRole(uid)?.connection?.awaitsRole === false;
  }

  /** The roles whose clients can be told, also of what happened while the machine slept. */
  connectedRoles(): string[] {
    return [...this.game.sessions.all].flatMap(({ roleId, zone }) =>
      roleId && zone === this.zone && this.isConnected(roleId) ? [roleId] : [],
    );
  }

  /** A notice for those of the players who are online. No role is read for it. */
  tellAll<Id extends CMD>(uids: Iterable<string>, id: Id, message: Properties<MessageOf<Id>>): void {
    for (const uid of new Set(uids)) this.unit.noticesOf(uid).events.push({ id, message });
  }

  /** The same for every client in the zone. */
  tellZone<Id extends CMD>(id: Id, message: Properties<MessageOf<Id>>): void {
    this.tellAll(this.connectedRoles(), id, message);
  }

  /** A state has changed for everybody who watches a topic. Each gets one notice, made when the work is over. */
  tellWatchers<Id extends CMD>(topic: string, id: Id, make: () => Properties<MessageOf<Id>>): void {
    for (const { roleId, zone, watching } of this.game.sessions.all) {
      if (!roleId || zone !== this.zone || (watching.get(topic) ?? 0) <= this.now) continue;
      this.unit.noticesOf(roleId).states.set(`${id}/${topic}`, { id, make });
    }
  }

  /** Lets a job of `Feature.jobs` run for a key at a time, instead of any time that was set for the two before. */
  schedule(job: string, key: string, time: number): void {
    this.game.jobs.schedule({ zone: this.zone, name: job, key }, Math.max(time, this.now));
  }

  isScheduled(job: string, key: string): boolean {
    return this.game.jobs.isScheduled({ zone: this.zone, name: job, key });
  }

  cancel(job: string, key: string): void {
    this.game.jobs.cancel({ zone: this.zone, name: job, key });
  }
}
