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
import { trackRequest } from '../core/pendingRequests';
import { TimeMgr } from '../core/TimeMgr';
import { Utility } from '../core/Utility';
import { game, type HostSocket, host } from '../engine';
import { PendingRequest, RequestQueue, type SendFailure } from './RequestQueue';
import { CMD, classById, className, type MessageOf, readFrame, serverproto, writeFrame } from './schema';

/** What the server says to a login. */
type Welcome = Pick<serverproto.SCLoginAck, 'error' | 'remembers' | 'numbered'>;

/** What the socket client needs of the game around it. */
export interface WsHooks {
  /** The role's id as decimal text; nothing while no role is in the game. */
  roleId(): string | undefined;
  /** Logs in again with the last identity; gives nothing when nobody has logged in yet. */
  login(): Promise<Welcome | undefined>;
  /** Goes on with the session on a new connection. */
  resume(): Promise<Welcome>;
  /** The connection is back, after a full login or a resumed session. The screen stays covered until this has ended. */
  relinked(full: boolean): unknown;
  /** Covers the screen while the connection is being restored. */
  showWait(shown: boolean): void;
  /** Tells that an answer is late. Nothing is blocked, since the player may not even be waiting for it. */
  showLate(shown: boolean): void;
  /** The connection is lost for good. */
  openErrorDialog(): void;
  /** Whether the login screen shows; the connection is then the player's business. */
  loginShown(): boolean;
}

type RelinkResult = 'resumed' | 'logged in' | 'unreachable' | 'again' | 'refused';

const { ERROR_OK, ERROR_ROLE_NOT_FOUND } = serverproto.ErrorCode;

/** Messages that would fill the log. */
const quiet = new Set<number>([
  CMD.CS_PING_REQ,
  CMD.SC_PING_ACK,
  CMD.CS_ROLE_HOME_WATCH_REQ,
  CMD.SC_ROLE_HOME_WATCH_ACK,
]);

/** They belong to the connection on which they were sent. All other requests outlive it. */
const ofOneConnection = new Set<number>([
  CMD.CS_LOGIN_REQ,
  CMD.CS_RECONNECT_REQ,
  CMD.CS_GET_SERVER_TIME_REQ,
  CMD.CS_PING_REQ,
]);

/** How fights ended. Any server takes one report of a fight and refuses the next. */
const fightReports = new Set<number>([
  CMD.CS_ARENA_RESULT_REQ,
  CMD.CS_ARENA_BAT_REPORT_REVENGE_REQ,
  CMD.CS_BATTLE_STORM_CHALLENGE_RESULT_REQ,
  CMD.CS_BOSS_CHALLENGE_REWARD_REQ,
  CMD.CS_CLIMBING_TOWER_END_REQ,
  CMD.CS_CROSS_ARENA_FIGHT_REQ,
  CMD.CS_CROSS_GUILD_BATTLE_FIGHT_REQ,
  CMD.CS_RISK_BAT_LEVEL_REW_REQ,
  CMD.CS_W_BOSS_BATTLE_RESULT_REQ,
]);

/** A request whose reply was late on this many connections is given up: this server has no answer to it. */
const mostTimeouts = 3;

/** Seconds after a return to the foreground in which the server must be heard. */
const returnTimeout = 4;

/** Seconds after which the player sees that the game still waits for an answer. */
const signAfter = 2;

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
  /** Tells the server that it is still the same program that counts its requests. */
  readonly client = Math.random().toString(36).slice(2);
  /** Seconds from the opening of a connection, and from each heartbeat's reply, to the next heartbeat. */
  heartIntervalTime = 5;
  /** When the next heartbeat is due on the game's clock; 0 while one is under way. */
  heartTime = 0;
  /**
   * The reconnect that is running: its passes, how often it restored a connection that broke at once, and since the
   * last of these the seconds without a way to the server and the failed connections.
   */
  reConnectInfo = { checkTime: 0, restored: 0, offLineTime: 0, socketTime: 0 };
  /** The connection is lost, and the server has not taken the player back yet. Requests wait for that. */
  restoring = false;

  private readonly waiting = new RequestQueue();
  private hooks: WsHooks | undefined;
  /** The connection was ended on purpose: only the player starts a new one. */
  private ended = false;
  private failConnect: (() => void) | undefined;
  /** Stands for the reconnect that is running. Taking it away ends that one. */
  private running: object | undefined;
  /** In the background a phone may allow no connections, or stop the program at any moment. */
  private hidden = false;
  /** The player has come back to the game, and nothing has been heard from the server since. */
  private returned = false;
  /** The player sees that an answer is late. */
  private stalled = false;
  /** Counts what has come from the server. */
  private heard = 0;
  /** The server of this connection numbers its replies as their requests. Others answer in the order of sending. */
  private numbered = false;
  /**
   * The start-up notice is being handled. It comes with each connection, so what it makes the game ask for belongs to
   * that one: on a bad line it would pile up.
   */
  private starting = false;

  constructor() {
    game.events.on('hide', () => void (this.hidden = true), this);
    game.events.on('show', this.onShow, this);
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
    // In the background nobody asks for this.
    this.hidden = false;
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
    this.numbered = false;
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

  /** Something that the player has asked for is still to be answered. */
  get awaitsReply(): boolean {
    return this.waiting.all.some(({ replyId, ofOneConnection }) => replyId !== undefined && !ofOneConnection);
  }

  /** The connection is being restored by itself: the player may be on another device by now. */
  get restoresItself(): boolean {
    return this.reconnecting && !this.returned;
  }

  isConnected(): boolean {
    return this.socketOpen && (this.socket?.isOpen ?? false);
  }

  /**
   * Sends a request. Its reply, which has the id `replyId`, goes to `onReply`, whatever its result code. If none comes,
   * `onError` learns why. One of the two runs, once.
   * A request outlives its connection: while that is being restored it waits, and what may have been lost with it is
   * sent again.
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
    const reply = new Promise<MessageOf<Id> | undefined>(resolve => {
      const settle = (reply?: object) => resolve(reply as MessageOf<Id> | undefined);
      const waiting = new PendingRequest(id, replyId, settle, onReply, onError);
      const failure = this.write(waiting, message);
      // Later, as with every other failure: the caller may still be busy with its own state.
      if (failure) queueMicrotask(() => waiting.fail(failure));
      else if (replyId === undefined) settle();
    });
    return trackRequest(reply);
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
    this.restoring = false;
    this.drop();
    this.clearWs();
  }

  /** Tells every waiting request that no reply will come. */
  clearWs(): void {
    this.waiting.clear();
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.SOCKET_CLOSED);
  }

  /** Gives up what would be sent again, since it may cost something else now. Any server takes the end of a fight. */
  forget(): void {
    this.waiting.clear(({ id }) => !fightReports.has(id));
  }

  /** The connection has ended. What can be sent on another one waits for that. */
  private interrupt(): void {
    this.restoring = true;
    for (const waiting of this.waiting.all) if (waiting.deadline <= game.time) waiting.timeouts++;
    this.waiting.clear(({ ofOneConnection, timeouts }) => ofOneConnection || timeouts >= mostTimeouts);
    for (const waiting of this.waiting.all) waiting.deadline = Number.POSITIVE_INFINITY;
  }

  /** The server has taken the player back and gets what it has not answered, in the old order. */
  private resume({ remembers }: Welcome): void {
    // It may have served these already, and would serve them again.
    if (!remembers) this.waiting.clear(({ id, sent }) => sent && !fightReports.has(id));
    this.restoring = false;
    // What belongs to this connection has left already.
    for (const waiting of this.waiting.all) if (!waiting.ofOneConnection) this.transmit(waiting);
  }

  /**
   * Restores the connection behind the waiting overlay, with the session or with a full login. When five connections
   * bring no answer or break at once, or the server cannot be reached for a minute, the error dialog opens.
   */
  async reconnect(full = false): Promise<void> {
    const { hooks } = this;
    if (this.running || !hooks) return;
    logger.log('reconnect', full);
    const run = {};
    this.running = run;
    hooks.showWait(true);
    const info = { checkTime: 0, restored: 0, offLineTime: 0, socketTime: 0 };
    this.reConnectInfo = info;
    let result: RelinkResult = 'again';
    const broken = () => result === 'again' || !this.socketOpen || this.isMsgDelay();
    const failures = () => Math.max(info.socketTime, info.restored);
    while (broken() && info.offLineTime < tryReconnectOffLineMax && failures() < tryReconnectOnLineMax) {
      const begun = game.time;
      // Restored a moment ago, and lost again.
      if (result !== 'again') hooks.showWait(true);
      result = 'again';
      info.checkTime++;
      this.drop();
      this.interrupt();
      const online = await Utility.getNetworkStatus();
      if (this.running !== run) return;
      let interval = networkInterval;
      if (online && !this.hidden) {
        interval = socketInterval;
        result = await this.reLink(full);
        if (this.running !== run) return;
        if (result === 'unreachable') {
          // Many phones report a network even where nothing gets through it.
          info.offLineTime += Math.max((game.time - begun) / 1000, interval);
          result = 'again';
        } else info.socketTime++;
        if (result === 'refused') break;
        if (result !== 'again') {
          Object.assign(info, { restored: info.restored + 1, offLineTime: 0, socketTime: 0 });
          try {
            await hooks.relinked(result === 'logged in');
          } catch (error) {
            logger.error('The game could not follow the new connection', error);
          }
          if (this.running !== run) return;
          hooks.showWait(false);
        }
      } else if (!this.hidden) info.offLineTime++;
      await game.wait(Math.max(interval * 1000 - (game.time - begun), 0));
      if (this.running !== run) return;
    }
    this.running = undefined;
    if (result === 'refused' || broken()) this.gotoLogin();
    else hooks.showWait(false);
  }

  /** One attempt to connect and to log in again. It ends within the time of a reply. */
  reLink(full = false): Promise<RelinkResult> {
    const { hooks } = this;
    return new Promise(resolve => {
      // A connection may neither open nor fail for minutes, and a login may stay without an answer.
      const giveUp = game.after(msgTimeout * 1000, () => resolve('again'));
      const done = (result: RelinkResult) => {
        giveUp();
        resolve(result);
      };
      const logIn = async () => {
        try {
          let welcome = full ? undefined : await hooks!.resume();
          // After some minutes, or its own restart, the server has forgotten the session, but not the player.
          const resumed = welcome?.error === ERROR_OK;
          if (!resumed) welcome = await hooks!.login();
          // A player who is about to create a role has none yet.
          const accepted = [ERROR_OK, hooks!.roleId() ? ERROR_OK : ERROR_ROLE_NOT_FOUND];
          if (!welcome || !accepted.includes(welcome.error)) return done('refused');
          this.resume(welcome);
          done(resumed ? 'resumed' : 'logged in');
        } catch {
          done('again');
        }
      };
      this.connect(this.url, logIn, () => done('unreachable'));
    });
  }

  private onShow(): void {
    this.hidden = false;
    this.returned = true;
    // What was tried before or during the sleep tells nothing.
    Object.assign(this.reConnectInfo, { restored: 0, offLineTime: 0, socketTime: 0 });
    // Connections die in the sleep, and many sockets do not know it: the next heartbeat is due now.
    const { heard } = this;
    if (this.heartTime) this.heartTime = game.time;
    game.after(returnTimeout * 1000, () => {
      if (this.heard === heard && !this.hidden && this.isConnected() && this.hooks?.roleId()) this.reconnect();
    });
  }

  /** The game is in the foreground again and the connection is down. */
  onGameShow(): void {
    if (this.isConnected() || this.reconnecting || this.ended || this.hooks?.loginShown()) return;
    this.reconnect(true);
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
    this.checkSocket();
    this.heart();
    this.checkMsgDelay();
    this.checkStall();
  }

  /** Keeps the connection alive and the server's clock right. */
  heart(): void {
    const openId = this.hooks?.roleId();
    if (!this.socketOpen || !this.heartTime || !openId || game.time < this.heartTime) return;
    this.heartTime = 0;
    this.ping(openId);
  }

  /** Shows the server at once that all it has sent so far has arrived: it takes the second heartbeat as proof. */
  confirm(): void {
    const openId = this.hooks?.roleId();
    if (!openId) return;
    this.ping(openId);
    this.ping(openId);
  }

  private ping(openId: string): void {
    this.sendMsg(CMD.CS_PING_REQ, serverproto.CSPingReq.create({ openId }), CMD.SC_PING_ACK, reply => {
      this.heartTime = game.time + this.heartIntervalTime * 1000;
      TimeMgr.Instance.serverTime = reply.curServerTime;
    });
  }

  /** A phone may take a socket away without an event. */
  private checkSocket(): void {
    if (this.socketOpen && !this.isConnected()) this.onDown('socket closed', 'without an event');
  }

  /** A reply that is late means a dead connection, whatever the socket says. */
  checkMsgDelay(): void {
    if (!this.reconnecting && this.isMsgDelay()) this.reconnect();
  }

  /** A dead connection takes time to notice, and a player who sees nothing happen believes that the game hangs. */
  private checkStall(): void {
    const sentBefore = game.time + (msgTimeout - signAfter) * 1000;
    const stalled = this.waiting.all.some(
      ({ ofOneConnection, replyId, deadline }) => replyId !== undefined && deadline <= sentBefore && !ofOneConnection,
    );
    if (stalled === this.stalled) return;
    this.stalled = stalled;
    this.hooks?.showLate(stalled);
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
    if (this.hooks) {
      this.interrupt();
      this.reconnect(true);
    } else this.clearWs();
  }

  /** Sends a request, or keeps it until the connection is restored. Tells why neither is possible. */
  private write(waiting: PendingRequest, message: object | null | undefined): SendFailure | undefined {
    const { id } = waiting;
    this.checkSocket();
    waiting.ofOneConnection = this.starting || ofOneConnection.has(id);
    const waits = this.restoring && !waiting.ofOneConnection;
    if (!waits && !this.isConnected()) return 'closed';
    waiting.sequence = this.msgId + 1;
    try {
      waiting.frame = writeFrame(id, waiting.sequence, message ?? undefined);
    } catch (error) {
      logger.error(`sendMsg ex:${(error as Error).message}`);
      return 'invalid';
    }
    this.msgId++;
    trace('↑', id, message);
    this.waiting.add(waiting);
    if (!waits) this.transmit(waiting);
    return undefined;
  }

  private transmit(waiting: PendingRequest): void {
    waiting.sent = true;
    waiting.deadline = game.time + msgTimeout * 1000;
    try {
      this.socket?.send(waiting.frame);
    } catch (error) {
      // It is as good as lost, which shows at its deadline.
      logger.error(`sendMsg ex:${(error as Error).message}`);
    }
  }

  private receive(data: Uint8Array): void {
    this.heard++;
    if (!this.reconnecting) this.returned = false;
    const frame = readFrame(data);
    if (!frame) return;
    const { id, sequence, body } = frame;
    const name = CMD[id] === undefined ? '' : className(CMD[id]);
    const waiting = this.waiting.take(id, this.numbered ? sequence : undefined);
    if (this.stalled) this.checkStall();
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
    if (id === CMD.SC_LOGIN_ACK || id === CMD.SC_RECONNECT_ACK) this.numbered = (message as Welcome).numbered;
    if (waiting?.handled) {
      waiting.answer(message);
      return;
    }
    this.starting = id === CMD.SC_STARTUP_INFO_NTF;
    EventMgr.Instance.NetEvent.deliver(id, [message, sequence], report);
    this.starting = false;
    waiting?.answer(message);
  }
}

function trace(direction: string, id: number, message: object | null | undefined): void {
  if (E_LOG_LEVEL[G_PACK_LOGLV] !== E_LOG_LEVEL.Info || quiet.has(id)) return;
  const name = className(CMD[id]!);
  logger.log(`socket ${direction}:`, `${name}(${id})`, withoutSecrets(message), dayClockTime(getUnixTimeStamp()));
}

/** A message for the log, without anything that its readers could log in with. */
export function withoutSecrets(message: object | null | undefined): unknown {
  if (!message) return message;
  return Object.fromEntries(
    Object.entries(message).map(([key, value]) => [key, /token|password|session/i.test(key) ? '***' : value]),
  );
}
