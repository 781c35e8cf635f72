import type { CMD, MessageOf } from './schema';
import { WS } from './WS';

/**
 * Asks the server and gives its reply. Rejects with the code of a refusal, or with 0 when no reply came.
 * What the request changed has arrived before the reply, in notices of its own.
 */
export async function request<Id extends CMD>(id: CMD, message: object | null, replyId: Id): Promise<MessageOf<Id>> {
  const reply = await WS.sendMsg(id, message, replyId, () => {});
  if (!reply) throw 0;
  // The guild war and the arena across servers call it `errcode`.
  const { error, errcode } = reply as { error?: number; errcode?: number };
  if (error || errcode) throw error || errcode;
  return reply;
}
