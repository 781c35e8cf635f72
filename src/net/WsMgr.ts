import { dayClockTime, getUnixTimeStamp } from '../core/common/dates';
import {
  msgTimeout,
  networkInterval,
  socketInterval,
  tryReconnectOffLineMax,
  tryReconnectOnLineMax,
} from '../core/Define';
import { COMMON_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { E_LOG_LEVEL, logger } from '../core/Logger';
import { G_PACK_LOGLV } from '../core/PackDefine';
import { TimeMgr } from '../core/TimeMgr';
import { Utility } from '../core/Utility';
import { game, type HostSocket, host } from '../engine';
import { ReplyQueue, type SendFailure, Waiting } from './ReplyQueue';
import { CMD, classById, className, type MessageOf, readFrame, serverproto, writeFrame } from './schema';

/** What the socket client needs of the game around it. */
export interface WsHooks {
  /** The role's id as decimal text; nothing while no role is in the game. */
  roleId(): string | undefined;
  /** Logs in again with the last identity and gives the reply's code; nothing when nobody has logged in yet. */
  login(): Promise<number | undefined>;
  /** Goes on with the session on a new connection and gives the reply's code. */
  resume(): Promise<number>;
  /** The connection is back, after a full login or a resumed session. */
  relinked(full: boolean): void;
  /** Covers the screen while the connection is being restored. */
  showWait(shown: boolean): void;
  /** The connection is lost for good. */
  openErrorDialog(): void;
  /** Whether the login screen shows; the connection is then the player's business. */
  loginShown(): boolean;
}

type RelinkResult = 'linked' | 'again' | 'refused';

const { ERROR_OK, ERROR_ROLE_NOT_FOUND } = serverproto.ErrorCode;

/** Messages that would fill the log. */
const quiet = new Set<number>([
  CMD.CS_PING_REQ,
  CMD.SC_PING_ACK,
  CMD.CS_ROLE_HOME_WATCH_REQ,
  CMD.SC_ROLE_HOME_WATCH_ACK,
]);

/** Such names are this machine's, but some browsers, such as Safari, ask the system for them, which may know none. */
const BELOW_LOCALHOST = /\/\/[^/:]+\.localhost(?=[:/]|$)/;

/** The only connection to the game server. */
export class WsMgr {
  static readonly Instance = new WsMgr();

  url = '';
  socket: HostSocket | undefined;
  socketOpen = false;
  /** Frames sent since the start of the program. */
  msgId = 0;
  /** Seconds from the opening of a connection, and from each heartbeat's reply, to the next heartbeat. */
  heartIntervalTime = 5;
  /** When the next heartbeat is due on the game's clock; 0 while one is under way. */
  heartTime = 0;
  reConnectInfo = { checkTime: 0, offLineTime: 0, socketTime: 0 };

  private readonly waiting = new ReplyQueue();
  private hooks: WsHooks | undefined;
  /** The connection was ended on purpose: only the player starts a new one. */
  private ended = false;
  private failConnect: (() => void) | undefined;
  /** Stands for the reconnect that is running. Taking it away ends that one. */
  private running: object | undefined;

  constructor() {
    const tick = () => {
      game.after(1000, tick);
      this.clock();
    };
    game.after(1000, tick);
  }

  /** Connects the client with the game around it. Without it nothing is restored by itself. */
  init(hooks: WsHooks): void {
    this.hooks = hooks;
  }

  /**
   * Opens a connection and then calls `onOpen`, or `onFail` when that does not work.
   * An open connection is kept, whatever its address.
   */
  connect(url: string, onOpen?: () => void, onFail?: () => void): void {
    this.url = url;
    this.ended = false;
    if (this.isConnected() || !url) {
      onOpen?.();
      return;
    }
    this.drop();
    let socket: HostSocket;
    try {
      socket = host().connect(url.replace(BELOW_LOCALHOST, '//127.0.0.1'));
    } catch (error) {
      logger.error(`No connection to ${url}`, error);
      onFail?.();
      return;
    }
    this.socket = socket;
    this.failConnect = onFail;
    socket.onOpen = () => {
      logger.warn('socket open');
      this.failConnect = undefined;
      this.socketOpen = true;
      this.heartTime = game.time + this.heartIntervalTime * 1000;
      onOpen?.();
    };
    socket.onMessage = data => this.receive(data);
    socket.onError = reason => this.onDown('socket onerror', reason);
    socket.onClose = (_code, reason) => this.onDown('socket onclose', reason);
  }

  get reconnecting(): boolean {
    return this.running !== undefined;
  }

  isConnected(): boolean {
    return this.socketOpen && (this.socket?.isOpen ?? false);
  }

  /**
   * Sends a request. The next reply with `replyId` that no earlier request waits for goes to `onReply`, whatever
   * its result code. If none comes, `onError` learns why. One of the two runs, once.
   * The promise ends in any case, after the handler has done its work: with the reply, or with nothing.
   * A reply without an `onReply` goes to the listeners of the network bus, too.
   */
  sendMsg<Asked extends CMD, Id extends CMD = never>(
    id: Asked,
    message?: MessageOf<Asked> | null,
    replyId?: Id,
    onReply?: (reply: MessageOf<Id>) => unknown,
    onError?: (reason: SendFailure) => void,
  ): Promise<MessageOf<Id> | undefined> {
    return new Promise(resolve => {
      const settle = (reply?: object) => resolve(reply as MessageOf<Id> | undefined);
      const waiting = new Waiting(game.time + msgTimeout * 1000, settle, onReply, onError);
      const failure = this.write(id, message);
      // Later, as with every other failure: the caller may still be busy with its own state.
      if (failure) queueMicrotask(() => waiting.fail(failure));
      else if (replyId === undefined) settle();
      else this.waiting.add(replyId, waiting);
    });
  }

  /** Closes an open connection. The client then tries to restore it; `end` is for good. */
  close(): void {
    if (this.socketOpen) this.socket?.close();
  }

  /** Ends the connection for good: at a logout, a kick-out, a change of server. */
  end(): void {
    this.ended = true;
    if (this.running) this.hooks?.showWait(false);
    this.running = undefined;
    this.drop();
    this.clearWs();
  }

  /** Tells every waiting request that no reply will come. */
  clearWs(): void {
    this.waiting.clear(game.time);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.SOCKET_CLOSED);
  }

  /**
   * Restores the connection behind the waiting overlay. From 0 the session is resumed, in up to five attempts;
   * from `tryReconnectOffLineMax` there is one, with a full login. When all fail, the error dialog opens.
   */
  async reconnect(start = 0): Promise<void> {
    const { hooks } = this;
    if (this.running || !hooks) return;
    logger.log('reconnect', start);
    const run = {};
    this.running = run;
    hooks.showWait(true);
    const full = start !== 0;
    const info = { checkTime: start, offLineTime: start, socketTime: 0 };
    this.reConnectInfo = info;
    let result: RelinkResult | undefined;
    const broken = () => result === 'again' || !this.socket || this.isMsgDelay();
    while (result !== 'refused' && broken() && info.checkTime < tryReconnectOffLineMax + tryReconnectOnLineMax) {
      const begun = game.time;
      // Restored a moment ago, and lost again.
      if (result === 'linked') hooks.showWait(true);
      info.checkTime++;
      let interval = socketInterval;
      const online = await Utility.getNetworkStatus();
      if (this.running !== run) return;
      if (!online) {
        if (info.offLineTime < tryReconnectOffLineMax) info.offLineTime++;
        else result = 'refused';
        if (info.offLineTime < tryReconnectOffLineMax) interval = networkInterval;
      } else if (info.socketTime < tryReconnectOnLineMax) {
        info.socketTime++;
        result = await this.reLink(full);
        if (this.running !== run) return;
        if (result === 'linked') {
          try {
            hooks.relinked(full);
          } catch (error) {
            logger.error('The game could not follow the new connection', error);
          }
          hooks.showWait(false);
        } else if (full) result = 'refused';
      } else result = 'refused';
      await game.wait(Math.max(interval * 1000 - (game.time - begun), 0));
      if (this.running !== run) return;
    }
    this.running = undefined;
    if (result === 'refused' || broken()) this.gotoLogin();
    else hooks.showWait(false);
  }

  /** One attempt to connect and to log in again. It ends within the time of a reply. */
  reLink(full = false): Promise<RelinkResult> {
    this.drop();
    this.clearWs();
    return new Promise(resolve => {
      // A connection may neither open nor fail for minutes, and a login may stay without an answer.
      const giveUp = game.after(msgTimeout * 1000, () => resolve('again'));
      const done = (result: RelinkResult) => {
        giveUp();
        resolve(result);
      };
      const logIn = async () => {
        try {
          const code = await (full ? this.hooks!.login() : this.hooks!.resume());
          if (code === ERROR_OK) done('linked');
          else done(full && code !== undefined && code !== ERROR_ROLE_NOT_FOUND ? 'again' : 'refused');
        } catch {
          done('again');
        }
      };
      this.connect(this.url, logIn, () => done('again'));
    });
  }

  /** The game is in the foreground again and the connection is down. */
  onGameShow(): void {
    if (this.isConnected() || this.reconnecting || this.ended || this.hooks?.loginShown()) return;
    this.reconnect(tryReconnectOffLineMax);
  }

  /** Gives the connection up and leads the player back to the login screen. */
  gotoLogin(): void {
    this.end();
    this.clearAndRelogin();
  }

  clearAndRelogin(): void {
    this.hooks?.showWait(false);
    this.hooks?.openErrorDialog();
  }

  /** Every second. */
  clock(): void {
    this.heart();
    this.checkMsgDelay();
  }

  /** Keeps the connection alive and the server's clock right. */
  heart(): void {
    const openId = this.hooks?.roleId();
    if (!this.socketOpen || !this.heartTime || !openId || game.time < this.heartTime) return;
    this.heartTime = 0;
    this.sendMsg(CMD.CS_PING_REQ, serverproto.CSPingReq.create({ openId }), CMD.SC_PING_ACK, reply => {
      this.heartTime = game.time + this.heartIntervalTime * 1000;
      TimeMgr.Instance.serverTime = reply.curServerTime;
    });
  }

  /** A reply that is late means a dead connection, whatever the socket says. */
  checkMsgDelay(): void {
    if (!this.reconnecting && this.isMsgDelay()) this.reconnect();
  }

  isMsgDelay(): boolean {
    const late = this.waiting.late(game.time);
    if (late === undefined) return false;
    logger.warn('指令超时', CMD[late]);
    return true;
  }

  /** Forgets the present connection without waiting for its end. */
  private drop(): void {
    const { socket, failConnect } = this;
    this.socketOpen = false;
    this.socket = undefined;
    this.failConnect = undefined;
    if (!socket) return;
    socket.onOpen = socket.onMessage = socket.onError = socket.onClose = () => {};
    socket.close();
    failConnect?.();
  }

  /** The connection failed or ended by itself. */
  private onDown(event: string, reason: string): void {
    logger.warn(event, reason, dayClockTime(getUnixTimeStamp()));
    const wasOpen = this.socketOpen;
    this.drop();
    if (!wasOpen) return;
    this.clearWs();
    this.reconnect(tryReconnectOffLineMax);
  }

  /** Writes one frame, or tells why not. */
  private write(id: CMD, message: object | null | undefined): SendFailure | undefined {
    if (!this.socket || !this.isConnected()) return 'closed';
    let frame: Uint8Array;
    try {
      frame = writeFrame(id, this.msgId + 1, message ?? undefined);
    } catch (error) {
      logger.error(`sendMsg ex:${(error as Error).message}`);
      return 'invalid';
    }
    this.msgId++;
    trace('↑', id, message);
    try {
      this.socket.send(frame);
    } catch (error) {
      logger.error(`sendMsg ex:${(error as Error).message}`);
      return 'closed';
    }
    return undefined;
  }

  private receive(data: Uint8Array): void {
    const frame = readFrame(data);
    if (!frame) return;
    const { id, sequence, body } = frame;
    const name = CMD[id] === undefined ? '' : className(CMD[id]);
    const waiting = this.waiting.take(id);
    const report = (error: unknown) => logger.error(`${name}协议decode失败或解析后执行出错`, data.length, error);
    let message: object;
    try {
      const type = classById(id);
      if (!type) throw new Error(`No message has the id ${id}`);
      message = type.decode(body);
    } catch (error) {
      report(error);
      waiting?.fail('invalid');
      return;
    }
    trace('↓', id, message);
    if (waiting?.handled) {
      waiting.answer(message);
      return;
    }
    EventMgr.Instance.NetEvent.deliver(id, [message, sequence], report);
    waiting?.answer(message);
  }
}

function trace(direction: string, id: number, message: object | null | undefined): void {
  if (E_LOG_LEVEL[G_PACK_LOGLV] !== E_LOG_LEVEL.Info || quiet.has(id)) return;
  const name = className(CMD[id]!);
  logger.log(`socket ${direction}:`, `${name}(${id})`, withoutSecrets(message), dayClockTime(getUnixTimeStamp()));
}

/** A message for the log: whoever reads it must not be able to log in with it. */
export function withoutSecrets(message: object | null | undefined): unknown {
  if (!message) return message;
  return Object.fromEntries(
    Object.entries(message).map(([key, value]) => [key, /token|password|session/i.test(key) ? '***' : value]),
  );
}
