import type { CMD, MessageOf, Properties } from '../../src/net/schema';
import type { Connection } from '../net/Connection';
import type { Game } from './Game';
import type { Role } from './Role';

/**
 * One piece of work on a role: a request, or something that time or another player brings about.
 * It changes the role and notes what the client must be told. The client hears it once the role is stored.
 */
export class Turn {
  /** Milliseconds since 1970; the same for the whole turn. */
  readonly now: number;
  private readonly states = new Map<CMD, () => object>();
  private readonly events: { id: CMD; message: object }[] = [];

  constructor(
    readonly game: Game,
    readonly role: Role,
  ) {
    this.now = game.clock.now();
  }

  /**
   * A state has changed. The client gets the notice that shows it, made when the turn is over;
   * a state that changes several times is sent once.
   */
  changed<Id extends CMD>(id: Id, make: () => Properties<MessageOf<Id>>): void {
    this.states.set(id, make as () => object);
  }

  /** Something has happened. The client hears of it after the states that it led to. */
  tell<Id extends CMD>(id: Id, message: Properties<MessageOf<Id>>): void {
    this.events.push({ id, message });
  }

  /** Hands the notices to the role's client. */
  report(connection: Connection, sequence = 0): void {
    for (const [id, make] of this.states) connection.push(id, make(), sequence);
    for (const { id, message } of this.events) connection.push(id, message, sequence);
  }

  /** For a client that is about to be shown the whole role. */
  forgetStates(): void {
    this.states.clear();
  }
}
