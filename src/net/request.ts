import { tellOfUpdate } from '../core/newVersion';
import { Refusal } from './Refusal';
import { CMD, classById, type MessageOf, type Properties, serverproto } from './schema';
import { WS } from './WS';

type Ids = typeof CMD;

/** NAME of every pair `CS_NAME_REQ` and `SC_NAME_ACK`. */
type RequestName = {
  [Id in keyof Ids]: Id extends `CS_${infer Name}_REQ` ? (`SC_${Name}_ACK` extends keyof Ids ? Name : never) : never;
}[keyof Ids];

/**
 * Sends `CS_NAME_REQ` with these fields and gives `SC_NAME_ACK`; rejects with a `Refusal`.
 * What the request changed has arrived before the reply, in notices of its own.
 */
export function request<Name extends RequestName>(
  name: Name,
  fields?: Properties<MessageOf<Ids[`CS_${Name}_REQ`]>>,
): Promise<MessageOf<Ids[`SC_${Name}_ACK`]>> {
  return requestById(CMD[`CS_${name}_REQ`], fields, CMD[`SC_${name}_ACK`]);
}

/** The player is always told why no crystals are spent: some windows say nothing of a refusal. */
export function refusedWith(code: number): Refusal {
  if (code === serverproto.ErrorCode.ERROR_GAME_VERSION) tellOfUpdate();
  return new Refusal(code);
}

/** `request` for the few whose reply is named otherwise. */
export async function requestById<Asked extends CMD, Id extends CMD>(
  id: Asked,
  fields: Properties<MessageOf<Asked>> | null | undefined,
  replyId: Id,
): Promise<MessageOf<Id>> {
  const message = fields && (classById(id)!.create(fields) as MessageOf<Asked>);
  const reply = await WS.sendMsg(id, message, replyId, () => {});
  if (!reply) throw new Refusal(0);
  // The guild war and the arena across servers call it `errcode`.
  const { error, errcode } = reply as { error?: number; errcode?: number };
  const code = error || errcode;
  if (code) throw refusedWith(code);
  return reply;
}
