import { seededRandom } from '../../battle/sim/random';
import { game, type HostSocket } from '../../engine';
import type { HeadlessHost } from '../../engine/host/headless';
import { CMD, readFrame } from '../../net/schema';
import { WS } from '../../net/WS';
import { answered, arriveAt, faultPending, isSilent, nextFrame, pass, silence, trackedSocket, until } from './time';

/** Milliseconds one way, from the best moments of a phone's line to its usual bad ones. `SLOW=1`: answers of a second. */
const LATENCY = process.env['SLOW'] ? ([450, 600] as const) : ([30, 300] as const);
/** Milliseconds for which a login keeps the server busy. */
const LOGIN = [300, 2000] as const;
const LOGINS = new Set<number>([CMD.CS_LOGIN_REQ, CMD.CS_RECONNECT_REQ]);
/** One-way trips until a secure connection can be used. */
const HANDSHAKE = 7;
/** Seconds that a page goes on in the background before the phone puts it to sleep. */
const DROWSY = 1;

/** How the game learns that its connection is dead: by an event, by the socket's state alone, or not at all. */
type Notice = 'event' | 'state' | 'none';

/** What is lost with a connection. */
export type Loss = 'request' | 'reply';

/** What lies between the game and its server. Everything follows the game's clock, and the seed. */
export class PhoneLine {
  /** That of the running test. None for a quick line. */
  static current: PhoneLine | undefined;
  /** Hears of each request as it leaves the game. */
  onSend: (id: CMD) => void = () => {};
  /** Is called after each message that the game gets. */
  onReceive: () => void = () => {};
  /** Connections belong to the network in which they were opened. */
  private network = 0;
  private lanes = 0;
  private isAway = false;
  private offlineUntil = 0;
  private lose: (notice: Notice) => void = () => {};
  private nextLoss: { loss: Loss; id?: CMD } | undefined;

  constructor(
    private readonly device: () => HeadlessHost,
    private readonly seed: number,
  ) {}

  /** A hole in the radio network: everything waits until it is over. */
  readonly silence = silence;

  private get isOffline(): boolean {
    return game.time < this.offlineUntil;
  }

  get isDown(): boolean {
    return isSilent() || this.isOffline;
  }

  /** From Wi-Fi to mobile data: the open connection is dead, and for some seconds there is no network at all. */
  roam(notice: Notice = 'none', seconds = 0): void {
    this.network++;
    this.lose(notice);
    if (!seconds) return;
    const device = this.device();
    this.offlineUntil = game.time + seconds * 1000;
    device.online = false;
    game.after(seconds * 1000, () => {
      device.online = !this.isOffline;
    });
  }

  /** The connection dies with the next request or its reply, or with those of an id. */
  loseNext(loss: Loss, id?: CMD): void {
    this.nextLoss = { loss, id };
  }

  /**
   * Plays a tap with which the connection dies, whether it asks for something or not, until that is back. Where a test
   * has a fault of its own in store, the tap meets that one alone.
   */
  async breaking(loss: Loss, tap: () => Promise<void>): Promise<void> {
    if (this.isDown || WS.reconnecting || this.nextLoss || faultPending()) return tap();
    this.loseNext(loss);
    await tap();
    if (this.nextLoss) this.roam('event');
    this.nextLoss = undefined;
    await nextFrame();
    // It stays away while a video or the friend list covers the game.
    await until(() => !WS.reconnecting || WS['hidden'], 'the connection to come back');
    await answered();
  }

  private takeLoss(id: CMD): Loss | undefined {
    const { loss, id: awaited = id } = this.nextLoss ?? {};
    if (awaited !== id || id === CMD.CS_PING_REQ) return undefined;
    this.nextLoss = undefined;
    return loss;
  }

  /** The player looks at something else, and the game sleeps. `closes`: meanwhile the phone closes its connection. */
  async leave(seconds: number, closes: boolean): Promise<void> {
    this.device().hide();
    this.isAway = true;
    if (closes) this.roam('event');
    await pass(Math.min(seconds, DROWSY));
    if (seconds > DROWSY) await nextFrame(seconds - DROWSY);
    this.isAway = false;
    this.device().show();
  }

  readonly connect = (url: string): HostSocket => {
    const phone: HostSocket = { isOpen: false, send: () => {}, close: () => {} };
    if (this.isAway || this.isOffline) {
      arriveAt(game.time, () => phone.onError?.('no network'));
      return phone;
    }
    const socket = trackedSocket(url);
    const [up, down] = [this.lane(), this.lane()];
    let isOpen = false;
    const end = (code: number, reason: string) => {
      const wasOpen = isOpen;
      isOpen = false;
      if (wasOpen) phone.onClose?.(code, reason);
    };
    Object.defineProperty(phone, 'isOpen', { get: () => isOpen });
    phone.send = data => {
      const { id } = readFrame(data)!;
      this.onSend(id);
      const loss = this.takeLoss(id);
      const arrive = () => {
        if (socket.isOpen) socket.send(data);
        if (loss === 'reply') this.roam('event');
      };
      up(arrive, LOGINS.has(id) ? LOGIN : undefined);
      if (loss === 'request') this.roam('event');
    };
    phone.close = () => {
      up(() => socket.close());
      arriveAt(game.time, () => end(1005, ''));
    };
    this.lose = notice => {
      if (notice === 'event') arriveAt(game.time, () => end(1006, 'network changed'));
      else if (notice === 'state') isOpen = false;
    };
    socket.onOpen = () =>
      down(
        () => {
          isOpen = true;
          phone.onOpen?.();
        },
        LATENCY.map(time => (HANDSHAKE - 1) * time),
      );
    socket.onMessage = data =>
      down(() => {
        if (!isOpen) return;
        phone.onMessage?.(data);
        this.onReceive();
      });
    socket.onError = reason => down(() => phone.onError?.(reason));
    socket.onClose = (code, reason) => down(() => end(code, reason));
    return phone;
  };

  /** One way of a connection: what goes in arrives in its order, as long as the phone stays in the network. */
  private lane(): (arrive: () => void, extra?: readonly number[]) => void {
    const { network } = this;
    const random = seededRandom(this.seed * 1000 + ++this.lanes);
    const between = ([least = 0, most = 0]: readonly number[]) => least + (most - least) * random();
    let last = 0;
    return (arrive, extra = []) => {
      last = Math.max(last, game.time + between(LATENCY) + between(extra));
      arriveAt(last, () => network === this.network && arrive());
    };
  }
}
