import { game, type HostSocket } from '../engine';
import { type CMD, classById, readFrame, writeFrame } from './schema';

/** A request as the server got it. */
export interface Received {
  id: CMD;
  sequence: number;
  message: object;
  /** Number of the connection, from 0. */
  connection: number;
  /** The game's clock. */
  time: number;
}

/** One connection, seen from the server. */
export class ScriptedConnection implements HostSocket {
  onOpen?: () => void;
  onMessage?: (data: Uint8Array) => void;
  onError?: (reason: string) => void;
  onClose?: (code: number, reason: string) => void;
  isOpen = false;
  private sent = 0;

  constructor(
    private readonly server: ScriptedServer,
    readonly number: number,
  ) {}

  send(data: Uint8Array): void {
    if (!this.isOpen) throw new Error('The socket is not open');
    this.server.receive(this, data);
  }

  close(): void {
    this.cut();
  }

  /** Ends the connection from the server's side. */
  cut(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    queueMicrotask(() => this.onClose?.(1006, 'cut'));
  }

  push(id: CMD, message?: object): void {
    this.deliver(writeFrame(id, ++this.sent, message));
  }

  deliver(data: Uint8Array): void {
    queueMicrotask(() => {
      if (this.isOpen) this.onMessage?.(data);
    });
  }
}

type Handler = (message: never, connection: ScriptedConnection) => void;

/** A game server in a few lines, for tests of the client: no network, no time but the game's clock. */
export class ScriptedServer {
  /** Whether new connections open; "never" leaves them hanging. */
  accepts: boolean | 'never' = true;
  readonly received: Received[] = [];
  readonly connections: ScriptedConnection[] = [];
  private readonly handlers = new Map<number, Handler>();

  /** What to do with a request. Requests without a handler stay unanswered. */
  on<Message extends object>(id: CMD, handler: (message: Message, connection: ScriptedConnection) => void): this {
    this.handlers.set(id, handler as Handler);
    return this;
  }

  /** Answers every request of this id with the same reply. */
  reply(id: CMD, replyId: CMD, reply?: object): this {
    return this.on(id, (_, connection) => connection.push(replyId, reply));
  }

  get last(): ScriptedConnection {
    return this.connections.at(-1)!;
  }

  readonly connect = (): HostSocket => {
    const connection = new ScriptedConnection(this, this.connections.length);
    this.connections.push(connection);
    const { accepts } = this;
    queueMicrotask(() => {
      if (accepts === false) connection.onError?.('refused');
      if (accepts !== true) return;
      connection.isOpen = true;
      connection.onOpen?.();
    });
    return connection;
  };

  receive(connection: ScriptedConnection, data: Uint8Array): void {
    const { id, sequence, body } = readFrame(data)!;
    const message = classById(id)!.decode(body);
    this.received.push({ id, sequence, message, connection: connection.number, time: game.time });
    this.handlers.get(id)?.(message as never, connection);
  }
}

/** Lets the game's clock run, with all that happens on the way. */
export async function play(seconds: number): Promise<void> {
  await settled();
  for (let left = seconds; left > 1e-9; left -= 0.25) {
    game.step(Math.min(left, 0.25));
    await settled();
  }
}

/** After everything that is due now. */
export function settled(): Promise<void> {
  return new Promise(resolve => setImmediate(resolve));
}
