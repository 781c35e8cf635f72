import type { CMD, MessageOf, Properties } from '../../src/net/schema';
import { SECOND } from './calendar';
import type { Role } from './Role';
import type { Notices, UnitOfWork } from './UnitOfWork';
import { World } from './World';

/**
 * One role within a unit of work: a request, or something that time or another player brings about.
 * It changes the role and notes what the client must be told. The client is told once everything is stored.
 */
export class Turn extends World {
  private readonly notices: Notices;

  constructor(
    unit: UnitOfWork,
    readonly role: Role,
  ) {
    super(unit, role.zone);
    this.notices = unit.noticesOf(role.id);
  }

  /**
   * A state has changed. The client gets the notice that shows it, made when the work is over; a state that changes
   * several times is sent once. `key` tells states apart that share a message, such as two shops.
   */
  changed<Id extends CMD>(id: Id, make: () => Properties<MessageOf<Id>>, key: string | number = ''): void {
    this.notices.states.set(`${id}/${key}`, { id, make });
  }

  /** Something has happened. The client is told after the states that it led to, and before the reply. */
  tell<Id extends CMD>(id: Id, message: Properties<MessageOf<Id>>): void {
    this.notices.events.push({ id, message });
  }

  /** A notice that must follow the reply, such as that of a delivery. */
  afterReply<Id extends CMD>(id: Id, message: Properties<MessageOf<Id>>): void {
    this.notices.last.push({ id, message });
  }

  /** The player gets what `tellWatchers` sends about a topic for some seconds. 0 ends that. */
  watch(topic: string, seconds: number): void {
    this.unit.onSuccess(() => {
      const watching = this.game.sessions.ofRole(this.role.id)?.watching;
      for (const [other, until] of watching ?? []) if (until <= this.now) watching?.delete(other);
      watching?.set(topic, this.now + seconds * SECOND);
    });
  }

  /** For a client that is about to be shown the whole role. */
  forgetStates(): void {
    this.notices.states.clear();
  }
}
