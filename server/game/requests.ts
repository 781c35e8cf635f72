import type { CMD, MessageOf, Properties } from '../../src/net/schema';
import { serverproto } from '../../src/net/schema';
import type { RequestContext } from './RequestContext';
import type { Turn } from './Turn';

/** Ends a request without success: nothing that it changed is kept, and the reply carries the code. */
export class Refusal extends Error {
  constructor(readonly code: number) {
    super(`Refused with ${serverproto.ErrorCode[code] ?? code}`);
  }
}

export function refuse(code: number = serverproto.ErrorCode.ERROR_FAIL): never {
  throw new Refusal(code);
}

/** How one kind of request is served. */
export interface Request {
  id: CMD;
  /** Nothing for requests that nobody answers. */
  reply?: CMD | ((request: never) => CMD);
  /** What must have happened on the connection before. */
  needs: 'nothing' | 'login' | 'role';
  /** The function that must be open, instead of the feature's; 0 for none. */
  unlock?: number;
  /** Only for connections that may debug. */
  debugOnly?: boolean;
  /** Set when several features share the message: this handler takes the requests whose field has one of the values. */
  only?: { field: string; values: readonly number[] };
  run(context: never, request: never): object | undefined;
}

type Answer<Id extends number> = Properties<MessageOf<Id>> | undefined;

/**
 * A request about the player's role. What it changes of the role is stored before the reply leaves.
 * The reply is what `run` gives; without anything it is a plain success.
 */
export function request<Id extends CMD, Reply extends CMD>(
  id: Id,
  reply: Reply | ((request: MessageOf<Id>) => Reply),
  run: (turn: Turn, request: MessageOf<Id>) => Answer<Reply>,
): Request {
  return { id, reply, needs: 'role', run } as Request;
}

/**
 * A request that several features share, such as a summon by its `poolId`. `run` gets those whose field has one of
 * the values; a value that no feature claims is refused.
 */
export function requestBy<Id extends CMD, Reply extends CMD>(
  id: Id,
  reply: Reply,
  field: keyof MessageOf<Id> & string,
  values: number | readonly number[],
  run: (turn: Turn, request: MessageOf<Id>) => Answer<Reply>,
): Request {
  return { ...request(id, reply, run), only: { field, values: [values].flat() } };
}

/** A request that is refused until a function of its own is open. */
export function whenOpen(unlock: number, handler: Request): Request {
  return { ...handler, unlock };
}

/** A request that is served while its feature is still closed, such as one that every login sends. */
export function alwaysOpen(handler: Request): Request {
  return whenOpen(0, handler);
}

/** Something that the client tells about its role without waiting for an answer. */
export function message<Id extends CMD>(id: Id, run: (turn: Turn, request: MessageOf<Id>) => void): Request {
  return { id, needs: 'role', run } as unknown as Request;
}

/** A request that an account may make before it has a role. */
export function accountRequest<Id extends CMD, Reply extends CMD>(
  id: Id,
  reply: Reply,
  run: (context: RequestContext, request: MessageOf<Id>) => Answer<Reply>,
): Request {
  return { id, reply, needs: 'login', run } as Request;
}

/** A request that anyone who has connected may make. */
export function openRequest<Id extends CMD, Reply extends CMD>(
  id: Id,
  reply: Reply,
  run: (context: RequestContext, request: MessageOf<Id>) => Answer<Reply>,
): Request {
  return { id, reply, needs: 'nothing', run } as Request;
}
