import { CMD, classById, type MessageOf, readFrame, serverproto } from '../../src/net/schema';
import type { Connection } from '../net/Connection';
import { claimedTwice } from './claims';
import type { Game } from './Game';
import type { RequestContext } from './RequestContext';
import type { Role } from './Role';
import { Refusal, type Request, refuse } from './requests';

const { ERROR_FAIL } = serverproto.ErrorCode;

/** Requests that the client sends without waiting for a reply. */
const unanswered = new Set<number>([
  CMD.CS_ARENA_REQ,
  CMD.CS_ROLE_FREE_TASK_FINISH_REQ,
  CMD.CS_ROLE_HOME_WATCH_REQ,
  CMD.CS_ROLE_HOME_UN_WATCH_REQ,
  CMD.CS_GM_COMMAND_REQ,
  CMD.CS_PRIVILEGE_RIGHT_UPGRADE_REQ,
]);

/** Replies that are not named after their requests. */
const otherReplies: Partial<Record<CMD, CMD>> = {
  [CMD.CS_ROLE_MOUNT_LOCK_REQ]: CMD.SC_ROLE_MOUNT_LOC_ACK,
  [CMD.CS_PET_POS_UNLOCK_REQ]: CMD.SC_PET_POS_UN_LOCK_ACK,
  [CMD.CS_WISH_SLOT_REQ]: CMD.SC_WISH_SLOT_REQ_ACK,
  [CMD.CS_CROSS_GUILD_BATTLE_ROOM_BATTLE_HISTORY_REQ]: CMD.CS_CROSS_GUILD_BATTLE_ROOM_BATTLE_HISTORY_RES,
};

/** The reply that a client waits for after a request, if it waits for one. */
export function replyTo(id: CMD): CMD | undefined {
  if (unanswered.has(id)) return undefined;
  const words = CMD[id]!.replace(/^CS_/, 'SC_').replace(/_REQ$/, '');
  const ids = CMD as unknown as Record<string, CMD | undefined>;
  const reply = otherReplies[id] ?? ids[`${words}_ACK`] ?? ids[`${words}_RES`];
  // The names of a few replies lead to no class. No client asks for them.
  return reply !== undefined && classById(reply) ? reply : undefined;
}

interface Handler extends Request {
  /** The name of its feature. */
  owner: string;
}

/** Finds the handler of each request and answers it. */
export class Dispatcher {
  private readonly handlers = new Map<number, Handler[]>();

  constructor(
    private readonly game: Game,
    private readonly isUnlocked: (role: Role, id: number) => boolean,
  ) {
    for (const [owner, { requests = [], unlock }] of Object.entries(game.featuresByName)) {
      for (const request of requests) {
        const rival = this.handlers.get(request.id)?.find(other => overlap(other, request));
        if (rival) throw claimedTwice(`The request ${CMD[request.id]}`, rival.owner, owner);
        this.add({ unlock, ...request, owner });
      }
    }
  }

  private add(handler: Handler): void {
    this.handlers.set(handler.id, [...(this.handlers.get(handler.id) ?? []), handler]);
  }

  /** Handles a frame, within a `commit` of the game. False for a frame that no honest client sends. */
  handle(connection: Connection, bytes: Uint8Array): boolean {
    const frame = readFrame(bytes);
    if (!frame) return false;
    const { id, sequence, body } = frame;
    const name: string | undefined = CMD[id];
    if (!name || !/^CS_.*_(REQ|NTF)$/.test(name)) return false;
    let message: object;
    try {
      message = classById(id)!.decode(body);
    } catch {
      return false;
    }
    if (id === CMD.CS_LOGIN_REQ || id === CMD.CS_RECONNECT_REQ) connection.loginNumber = sequence;
    const { session } = connection;
    const served = session && sequence < connection.loginNumber && this.game.replies.find(session, sequence);
    if (served) {
      connection.queue(served);
      return true;
    }
    this.game.faults?.record(connection, id, sequence, message);
    return this.answer(connection, id, sequence, message);
  }

  private answer(connection: Connection, id: CMD, sequence: number, message: object): boolean {
    const { session } = connection;
    const request = this.handlers
      .get(id)
      ?.find(({ only }) => !only || only.values.includes((message as Record<string, number>)[only.field]!));
    const replyId = request ? replyOf(request, message) : replyTo(id);
    const answer = (reply: object) => {
      if (replyId !== undefined) connection.push(replyId, reply as MessageOf<CMD>, sequence);
    };
    const needs = request?.needs ?? 'role';
    const isEarly = (needs === 'role' && !session?.roleId) || (needs === 'login' && !session);
    if (!request || isEarly) {
      answer(failed(ERROR_FAIL));
      return !isEarly;
    }
    const { game } = this;
    const afterReply: (() => void)[] = [];
    const { writes } = game.store;
    let reply: object = {};
    try {
      if ((request.debugOnly && !connection.mayDebug) || game.faults?.refused.delete(id)) refuse();
      if (request.needs === 'role') {
        game.act(session!.roleId!, turn => {
          if (request.unlock && !this.isUnlocked(turn.role, request.unlock)) refuse();
          reply = request.run(turn as never, message as never) ?? {};
          const notices = turn.unit.noticesOf(turn.role.id);
          notices.sequence = sequence;
          if (replyId !== undefined) notices.reply = { id: replyId, message: reply };
        });
      } else {
        const context: RequestContext = { game, connection, afterReply: work => afterReply.push(work) };
        reply = game.store.transaction(() => request.run(context as never, message as never)) ?? {};
        answer(reply);
      }
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(`${CMD[id]} failed`, error);
      const code = error instanceof Refusal ? error.code : ERROR_FAIL;
      if (session?.roleId) game.faults?.afterRefusal?.(session.roleId, id, message, code);
      answer(failed(code));
      return true;
    }
    if (session && request.needs !== 'nothing' && game.store.writes > writes) {
      game.replies.keep(session, sequence, replyId, reply);
    }
    for (const work of afterReply) work();
    return true;
  }
}

/** Whether one request could go to both handlers. */
function overlap({ only: a }: Request, { only: b }: Request): boolean {
  return !a || !b || a.field !== b.field || a.values.some(value => b.values.includes(value));
}

function replyOf({ reply }: Request, message: object): CMD | undefined {
  return typeof reply === 'function' ? reply(message as never) : reply;
}

/** The result code under both names that replies know it by. */
function failed(code: number): object {
  return { error: code, errcode: code };
}
