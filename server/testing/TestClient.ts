import { once } from 'node:events';
import { WebSocket } from 'ws';
import {
  CMD,
  classById,
  type MessageOf,
  type Properties,
  readFrame,
  type serverproto,
  writeFrame,
} from '../../src/net/schema';

interface Received {
  id: CMD;
  message: object;
}

/** A client in a few lines, for tests that need several at once or frames that the game's own client never sends. */
export class TestClient {
  /** Everything that came, in order. */
  readonly received: Received[] = [];
  openId = '';
  session = '';
  closed = false;
  private sent = 0;
  private readonly waiting = new Map<CMD, ((message: object | undefined) => void)[]>();

  private constructor(readonly socket: WebSocket) {
    socket.on('message', (data: Buffer) => this.receive(data));
    socket.on('error', () => {});
    socket.on('close', () => {
      this.closed = true;
      for (const waiting of this.waiting.values()) for (const settle of waiting) settle(undefined);
    });
  }

  static async connect(port: number, origin?: string): Promise<TestClient> {
    const client = new TestClient(new WebSocket(`ws://127.0.0.1:${port}`, { origin }));
    await once(client.socket, 'open');
    return client;
  }

  /** A client whose role is in the game. */
  static async enter(port: number, openId: string, zone = 12, token = '', invitationCode = ''): Promise<TestClient> {
    const client = await TestClient.connect(port);
    if ((await client.login(openId, zone, token)).error) {
      await client.ask(CMD.CS_CREATE_ROLE_REQ, CMD.SC_CREATE_ROLE_ACK, { jobId: 1, openId, invitationCode });
    }
    await client.next(CMD.SC_STARTUP_INFO_END_NTF);
    return client;
  }

  async login(openId: string, selectZone = 12, platformToken = ''): Promise<serverproto.SCLoginAck> {
    const reply = await this.ask(CMD.CS_LOGIN_REQ, CMD.SC_LOGIN_ACK, { openId, selectZone, platformToken });
    this.openId = openId;
    this.session = reply.session;
    return reply;
  }

  send<Id extends CMD>(id: Id, message?: Properties<MessageOf<Id>>): void {
    this.socket.send(writeFrame(id, ++this.sent, message && classById(id)!.create(message as object)));
  }

  /** Sends a command of the debug window, which has no reply. */
  command(gmCmd: string): void {
    this.send(CMD.CS_GM_COMMAND_REQ, { gmCmd });
  }

  /** Sends a request and gives its reply. Rejects when the connection ends before. */
  async ask<Id extends CMD, Reply extends CMD>(
    id: Id,
    replyId: Reply,
    message?: Properties<MessageOf<Id>>,
  ): Promise<MessageOf<Reply>> {
    const reply = this.next(replyId, true);
    this.send(id, message);
    return reply;
  }

  /** The next message with this id; one that has come already counts unless only later ones do. */
  async next<Id extends CMD>(id: Id, later = false): Promise<MessageOf<Id>> {
    const here = later ? undefined : this.last(id);
    if (here) return here;
    const message = await new Promise<object | undefined>(resolve => {
      if (this.closed) resolve(undefined);
      this.waiting.set(id, [...(this.waiting.get(id) ?? []), resolve]);
    });
    if (!message) throw new Error(`The connection ended before ${CMD[id]} came`);
    return message as MessageOf<Id>;
  }

  /** The last message with this id that has come. */
  last<Id extends CMD>(id: Id): MessageOf<Id> | undefined {
    return this.received.findLast(message => message.id === id)?.message as MessageOf<Id> | undefined;
  }

  get names(): string[] {
    return this.received.map(({ id }) => CMD[id]!);
  }

  get roleId(): string {
    return String(this.last(CMD.SC_STARTUP_INFO_NTF)!.roleBase!.id);
  }

  async gone(): Promise<void> {
    if (!this.closed) await once(this.socket, 'close');
  }

  close(): Promise<void> {
    this.socket.close();
    return this.gone();
  }

  private receive(data: Buffer): void {
    const { id, body } = readFrame(data)!;
    const message = classById(id)!.decode(body);
    this.received.push({ id, message });
    this.waiting.get(id)?.shift()?.(message);
  }
}
