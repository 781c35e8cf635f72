import { randomBytes } from 'node:crypto';
import { CMD, serverproto } from '../../src/net/schema';
import type { Connection } from '../net/Connection';

/** An account that has logged in to a zone. */
export interface Session {
  openId: string;
  zone: number;
  /** The program that has logged in. */
  client: string;
  /** The name of its tables, if it has told. */
  tables: string;
  /** Nothing until the account has a role in the zone. */
  roleId?: string;
  /** Needed to take the session to another connection. */
  secret: string;
  connection?: Connection;
  /** When the connection went, on the clock of `performance`. */
  leftAt?: number;
  /** Until when the player watches a topic, in server time. */
  watching: Map<string, number>;
}

/** How long a session waits for its client to come back. */
const KEPT = 5 * 60_000;
/** How long a client that was sent away may take to go by itself. */
const KICK_GRACE = 3_000;

/** The sessions of the players in the game. An account has one session in a zone at most. */
export class Sessions {
  private readonly byAccount = new Map<string, Session>();
  private readonly byRole = new Map<string, Session>();

  get all(): Iterable<Session> {
    return this.byAccount.values();
  }

  ofRole(roleId: string): Session | undefined {
    return this.byRole.get(roleId);
  }

  /** Begins a session on a connection and sends away any client that was in the game with the same account. */
  open(connection: Connection, openId: string, zone: number, client: string, tables: string): Session {
    this.leave(connection);
    const key = `${zone}/${openId}`;
    const former = this.byAccount.get(key);
    if (former) this.kick(former, serverproto.ErrorCode.ERROR_RELOGIN);
    const session: Session = {
      openId,
      zone,
      client,
      tables,
      secret: randomBytes(18).toString('base64url'),
      connection,
      watching: new Map(),
    };
    this.byAccount.set(key, session);
    connection.session = session;
    return session;
  }

  /** The account plays its role from now on. */
  enter(session: Session, roleId: string): void {
    session.roleId = roleId;
    this.byRole.set(roleId, session);
  }

  /** Goes on with a session on another connection. */
  move(session: Session, connection: Connection): void {
    if (connection.session !== session) this.leave(connection);
    const former = session.connection;
    if (former && former !== connection) {
      former.session = undefined;
      former.close('continued elsewhere');
    }
    session.connection = connection;
    session.leftAt = undefined;
    connection.session = session;
  }

  /** Tells the client why it has to go, and ends its session. */
  kick(session: Session, error: number): void {
    this.end(session);
    const { connection } = session;
    if (!connection) return;
    connection.session = undefined;
    connection.push(CMD.SC_KICK_OUT_NTF, { error });
    setTimeout(() => connection.close('kicked out'), KICK_GRACE).unref();
  }

  /** The connection has gone. Its session waits for a while. */
  leave(connection: Connection): void {
    const { session } = connection;
    if (!session) return;
    connection.session = undefined;
    session.connection = undefined;
    session.leftAt = performance.now();
  }

  /** Forgets sessions whose clients did not come back. */
  sweep(): void {
    const now = performance.now();
    for (const session of this.byAccount.values()) {
      if (session.leftAt !== undefined && now - session.leftAt > KEPT) this.end(session);
    }
  }

  private end(session: Session): void {
    this.byAccount.delete(`${session.zone}/${session.openId}`);
    // When a role could not be stored, another player may have got its number.
    if (session.roleId && this.byRole.get(session.roleId) === session) this.byRole.delete(session.roleId);
  }
}
