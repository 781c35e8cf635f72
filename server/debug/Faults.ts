import { CMD } from '../../src/net/schema';
import type { Connection } from '../net/Connection';

/** A request as the server got it. */
export interface RecordedRequest {
  /** Milliseconds since 1970 on the machine's clock. */
  time: number;
  /** Connections are counted from 1. */
  connection: number;
  roleId?: string;
  id: CMD;
  name: string;
  sequence: number;
  message: object;
}

const KEPT = 1000;

/** Faults that can be caused on purpose, and a record of recent requests. */
export class Faults {
  /** The last requests, oldest first. */
  readonly requests: RecordedRequest[] = [];
  /** No session can be resumed. */
  refuseResumes = false;
  /** The next request with one of these ids is refused. */
  readonly refused = new Set<CMD>();
  /** Hears of each request of a role before it is served. */
  beforeRequest?: (roleId: string, id: CMD, message: object) => void;
  /** Hears of each request of a role that was refused. */
  afterRefusal?: (roleId: string, id: CMD, message: object, code: number) => void;
  private readonly swallowed = new Map<CMD, number>();
  private readonly delays = new Map<CMD, number>();
  /** By connection: when the last message that is held back has left. */
  private readonly held = new Map<Connection, Promise<void>>();

  /** A request is still to be refused, or a message to be lost. */
  get isPending(): boolean {
    return this.refused.size > 0 || [...this.swallowed.values()].some(times => times > 0);
  }

  /** The next `times` messages with this id never leave. */
  swallow(id: CMD, times = 1): void {
    this.swallowed.set(id, times);
  }

  /** Messages with this id leave later, and so do all that follow them. 0 ends that. */
  delay(id: CMD, milliseconds: number): void {
    this.delays.set(id, milliseconds);
  }

  record(connection: Connection, id: CMD, sequence: number, message: object): void {
    const { number, session } = connection;
    const open = Object.entries(message).map(([key, value]) => [key, /token|session/i.test(key) ? '***' : value]);
    this.requests.push({
      time: Date.now(),
      connection: number,
      roleId: session?.roleId,
      id,
      name: CMD[id]!,
      sequence,
      message: Object.fromEntries(open),
    });
    if (this.requests.length > KEPT) this.requests.shift();
    if (session?.roleId) this.beforeRequest?.(session.roleId, id, message);
  }

  /** Lets a message out, now, later or never. */
  send(connection: Connection, id: CMD, out: () => void): void {
    const times = this.swallowed.get(id) ?? 0;
    if (times > 0) {
      this.swallowed.set(id, times - 1);
      return;
    }
    const delay = this.delays.get(id) ?? 0;
    const before = this.held.get(connection);
    if (!delay && !before) {
      out();
      return;
    }
    const due = new Promise(resolve => setTimeout(resolve, delay));
    const sent = Promise.all([before, due]).then(() => {
      out();
      if (this.held.get(connection) === sent) this.held.delete(connection);
    });
    this.held.set(connection, sent);
  }
}
