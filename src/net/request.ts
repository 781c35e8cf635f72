import { Refusal } from './Refusal';
import type { CMD, MessageOf } from './schema';
import { WS } from './WS';

/**
 * Sends a request and gives its reply; rejects with a `Refusal`.
 * What the request changed has arrived before the reply, in notices of its own.
 */
export async function request<Asked extends CMD, Id extends CMD>(
  id: Asked,
  message: MessageOf<Asked> | null,
  replyId: Id,
): Promise<MessageOf<Id>> {
  const reply = await WS.sendMsg(id, message, replyId, () => {});
  if (!reply) throw new Refusal(0);
  // The guild war and the arena across servers call it `errcode`.
  const { error, errcode } = reply as { error?: number; errcode?: number };
  const code = error || errcode;
  if (code) throw new Refusal(code);
  return reply;
}
