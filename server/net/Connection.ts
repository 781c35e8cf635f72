import type { WebSocket } from 'ws';
import { type CMD, classById, type MessageOf, type Properties, writeFrame } from '../../src/net/schema';
import type { Faults } from '../debug/Faults';
import type { Session } from '../game/Sessions';

/** Bytes that may wait for a client that does not read. */
const UNREAD_LIMIT = 4 * 1024 * 1024;

/** A message that is ready to be sent. */
export interface Encoded {
  id: CMD;
  frame: Uint8Array;
}

export function encode(id: CMD, message: object | undefined, sequence: number): Encoded {
  return { id, frame: writeFrame(id, sequence, message && classById(id)!.create(message)) };
}

/** One client, from connecting to leaving. */
export class Connection {
  /** The account that has logged in here. */
  session: Session | undefined;
  /** The zone catches up before the role is shown. What happens meanwhile comes with the role, not as notices. */
  awaitsRole = false;
  /** Frames that wait to be handled. */
  readonly inbox: Uint8Array[] = [];
  /** The number of the request that logged in here. What has a lower one was sent on an earlier connection, too. */
  loginNumber = 0;
  /** Frames that made no sense. */
  badFrames = 0;
  /** When the client was last heard from, on the clock of `performance`. */
  heardAt = performance.now();
  heartbeats = 0;
  /** The heartbeat that proves something about the role, which is stored at once: the connection may go any moment. */
  settlesAt = 0;
  private outbox: Encoded[] = [];

  constructor(
    readonly number: number,
    private readonly socket: WebSocket,
    /** Connections with something to send: they do so once everything they tell of is stored. */
    private readonly unsent: Set<Connection>,
    /** Test logins and debug commands are allowed: the server is open for tests and the client is on its machine. */
    readonly mayDebug: boolean,
    private readonly faults?: Faults,
  ) {}

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  /** Sends a message after all that were given before. `sequence` is that of the request it belongs to. */
  push<Id extends CMD>(id: Id, message?: Properties<MessageOf<Id>>, sequence = 0): void {
    this.queue([encode(id, message, sequence)]);
  }

  queue(messages: readonly Encoded[]): void {
    if (!messages.length) return;
    this.outbox.push(...messages);
    this.unsent.add(this);
  }

  flush(): void {
    const { outbox } = this;
    this.outbox = [];
    const send = (frame: Uint8Array) => {
      if (this.isOpen) this.socket.send(frame);
    };
    for (const { id, frame } of outbox) {
      if (this.faults) this.faults.send(this, id, () => send(frame));
      else send(frame);
    }
    if (this.socket.bufferedAmount > UNREAD_LIMIT) this.cut();
  }

  /** Ends the connection in an orderly way: what was sent before still arrives. */
  close(reason: string): void {
    this.socket.close(1008, reason);
  }

  /** Ends the connection at once. */
  cut(): void {
    this.outbox = [];
    this.socket.terminate();
  }
}
