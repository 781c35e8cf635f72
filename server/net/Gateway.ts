import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { type RawData, type WebSocket, WebSocketServer } from 'ws';
import type { Dispatcher } from '../game/Dispatcher';
import type { Game } from '../game/Game';
import { isLocal } from '../http/Router';
import { Connection } from './Connection';

/** Bytes of the largest frame that a client may send. */
const FRAME_LIMIT = 64 * 1024;
/** Senseless frames after which a client is cut off. */
const BAD_FRAME_LIMIT = 20;
/** Requests that a client may have waiting. The game's own has a handful under way at most. */
const WAITING_LIMIT = 1000;
/** Milliseconds without a word after which a client counts as gone. Hidden pages may sleep for a minute. */
const SILENCE_LIMIT = 3 * 60_000;
/** Milliseconds of work between two looks at the network. Each slice ends with a wait for the disk. */
const SLICE = 10;

/**
 * Accepts clients and takes their requests to the dispatcher: one of each client in turn, so that nobody has to wait
 * for another's flood. Requests that are handled together are stored together.
 */
export class Gateway {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: FRAME_LIMIT, perMessageDeflate: false });
  private readonly connections = new Set<Connection>();
  private readonly waiting = new Set<Connection>();
  private readonly watch: NodeJS.Timeout;
  private count = 0;
  private planned = false;

  constructor(
    private readonly game: Game,
    private readonly dispatcher: Dispatcher,
    server: Server,
  ) {
    server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      this.sockets.handleUpgrade(request, socket, head, client => this.accept(client, isLocal(request)));
    });
    this.watch = setInterval(() => this.dropSilent(), 10_000);
  }

  close(): void {
    clearInterval(this.watch);
    for (const connection of this.connections) connection.cut();
    this.waiting.clear();
    this.sockets.close();
  }

  private accept(socket: WebSocket, local: boolean): void {
    const { game } = this;
    const connection = new Connection(++this.count, socket, game.unsent, local && Boolean(game.faults), game.faults);
    this.connections.add(connection);
    socket.on('message', (data, isBinary) => this.receive(connection, data, isBinary));
    // A broken frame or connection; the close event follows.
    socket.on('error', () => {});
    socket.on('close', () => {
      this.connections.delete(connection);
      this.waiting.delete(connection);
      game.sessions.leave(connection);
    });
  }

  private receive(connection: Connection, data: RawData, isBinary: boolean): void {
    // What comes after a close is not served any more.
    if (!connection.isOpen) return;
    connection.heardAt = performance.now();
    connection.inbox.push(isBinary ? (data as Buffer) : new Uint8Array());
    if (connection.inbox.length > WAITING_LIMIT) {
      connection.inbox.length = 0;
      connection.cut();
      return;
    }
    this.waiting.add(connection);
    if (this.planned) return;
    this.planned = true;
    setImmediate(() => this.work());
  }

  private work(): void {
    this.planned = false;
    if (!this.waiting.size) return;
    const end = performance.now() + SLICE;
    try {
      this.game.commit(() => {
        do {
          for (const connection of this.waiting) this.next(connection);
        } while (this.waiting.size && performance.now() < end);
      });
    } catch (error) {
      console.error('Requests could not be stored; their clients were cut off', error);
    }
    if (!this.waiting.size || this.planned) return;
    this.planned = true;
    setImmediate(() => this.work());
  }

  /** Handles the request of a connection that has waited longest. */
  private next(connection: Connection): void {
    const frame = connection.inbox.shift();
    if (!connection.inbox.length) this.waiting.delete(connection);
    if (!frame || this.handle(connection, frame) || ++connection.badFrames < BAD_FRAME_LIMIT) return;
    connection.inbox.length = 0;
    this.waiting.delete(connection);
    connection.close('senseless frames');
  }

  private handle(connection: Connection, frame: Uint8Array): boolean {
    try {
      return this.dispatcher.handle(connection, frame);
    } catch (error) {
      // Only this client pays for it.
      console.error('A client was cut off because its request could not be handled', error);
      connection.cut();
      return true;
    }
  }

  private dropSilent(): void {
    const now = performance.now();
    for (const connection of this.connections) if (now - connection.heardAt > SILENCE_LIMIT) connection.cut();
  }
}
