import { CMD, serverproto } from '../../src/net/schema';
import type { AccountService } from '../account/AccountService';
import { type Amount, give, isItem, multiplied, pay } from '../features/items';
import { type Letter, sendMail } from '../features/mail';
import { confirmOrder, orderOf } from '../features/orders';
import type { Game } from '../game/Game';
import type { Zone } from '../game/Zones';
import { HttpProblem, type Route } from '../http/Router';
import type { Faults, RecordedRequest } from './Faults';

interface Version {
  major: number;
  minor: number;
  release: number;
  patch: number;
}

/**
 * The test controls of the server, for tests and developers. Over HTTP each is a POST to `/debug/NAME`
 * with its arguments as a JSON list: `curl -d '["SC_RENAME_ACK"]' localhost:8788/debug/swallow`.
 */
export class Controls {
  constructor(
    private readonly game: Game,
    private readonly faults: Faults,
    private readonly accounts: AccountService,
    private readonly version: Version,
  ) {}

  /** The next messages of this name never reach their clients. */
  swallow(message: keyof typeof CMD, times = 1): void {
    this.faults.swallow(idOf(message), times);
  }

  /** The next request of this name is refused, whatever it asks. */
  refuse(request: keyof typeof CMD): void {
    this.faults.refused.add(idOf(request));
  }

  /** Messages of this name, and all that follow them, arrive later. 0 ends that. */
  delay(message: keyof typeof CMD, milliseconds: number): void {
    this.faults.delay(idOf(message), milliseconds);
  }

  /** Cuts the connection of a role, or of everybody. */
  cut(roleId?: string): void {
    for (const session of this.game.sessions.all) {
      if (!roleId || session.roleId === roleId) session.connection?.cut();
    }
  }

  /** Sends a role out of the game, or everybody; the code tells why. */
  kick(roleId?: string, error: number = serverproto.ErrorCode.ERROR_RELOGIN): void {
    this.game.commit(() => {
      for (const session of [...this.game.sessions.all]) {
        if (!roleId || session.roleId === roleId) this.game.sessions.kick(session, error);
      }
    });
  }

  /** No interrupted session can go on, until it is allowed again. */
  refuseResumes(refused = true): void {
    this.faults.refuseResumes = refused;
  }

  /** Puts the server's clock forward by some seconds, or back. */
  moveClock(seconds: number): void {
    if (!Number.isFinite(seconds)) throw new RangeError(`Seconds must be a number, not ${seconds}`);
    this.game.moveClock(seconds * 1000);
  }

  /** Changes what the server list shows of a zone, and when it opened (milliseconds since 1970). */
  setZone(id: number, changes: Partial<Zone>): void {
    if ('openTime' in changes && !Number.isSafeInteger(changes.openTime)) throw new RangeError('openTime is no time');
    this.game.commit(() => this.game.zones.set(id, changes));
  }

  /** Changes the version that counts as the newest. */
  setVersion(changes: Partial<Version>): void {
    Object.assign(this.version, changes);
  }

  /** Gives a role items of any kind; a negative count takes them away. */
  grant(roleId: string, items: Amount[]): void {
    const unknown = items.find(({ key }) => !isItem(this.game.tables, key));
    if (unknown) throw new RangeError(`There is no item ${unknown.key}`);
    const taken = items.filter(({ value }) => value < 0);
    this.game.commit(() =>
      this.game.act(roleId, turn => {
        give(
          turn,
          items.filter(item => !taken.includes(item)),
        );
        pay(turn, multiplied(taken, -1));
      }),
    );
  }

  /** Sends a role a mail: `{ template: 2, items }`, or `{ title, content }`. */
  sendMail(roleId: string, letter: Letter): void {
    this.game.commit(() => this.game.act(roleId, turn => sendMail(turn, roleId, letter)));
  }

  /** What the cashier's stand-in tells the player of an order. */
  order(orderId: string): { name: string; price: number } {
    return this.game.commit(() => orderOf(this.game, String(orderId)));
  }

  /** What the cashier's stand-in calls when an order has been paid. A second call changes nothing. */
  confirmPayment(orderId: string): { state: string } {
    return { state: this.game.commit(() => confirmOrder(this.game, String(orderId))) };
  }

  /** The roles in the game. */
  online(): { roleId?: string; openId: string; zone: number; connected: boolean }[] {
    return [...this.game.sessions.all].map(({ roleId, openId, zone, connection }) => {
      return { roleId, openId, zone, connected: Boolean(connection) };
    });
  }

  /** The last requests that came in, oldest first; of one role if it is given. */
  requests(roleId?: string): RecordedRequest[] {
    return this.faults.requests.filter(request => !roleId || request.roleId === roleId);
  }

  /** The last analytics events, oldest first. */
  events(): AccountService['events'] {
    return this.accounts.events;
  }

  get routes(): Record<string, Route> {
    const methods = Object.getOwnPropertyNames(Controls.prototype).filter(
      name => !['constructor', 'routes'].includes(name),
    );
    return Object.fromEntries(
      methods.map(name => [
        `POST /debug/${name}`,
        ({ body }) => {
          const method = this[name as 'cut'] as (...args: unknown[]) => unknown;
          try {
            return method.apply(this, Array.isArray(body) ? body : []) ?? {};
          } catch (error) {
            throw new HttpProblem(400, (error as Error).message);
          }
        },
      ]),
    );
  }
}

function idOf(message: keyof typeof CMD): CMD {
  const id = CMD[message];
  if (typeof id !== 'number') throw new Error(`There is no message ${message}`);
  return id;
}
