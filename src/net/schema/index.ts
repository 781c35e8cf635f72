import { type MessageTypes, serverproto } from './generated/messages';
import { className } from './names';
import type { MessageClass } from './runtime';

export { type Frame, frameHeader, readFrame, writeFrame } from './frame';
export { className } from './names';
export { classOf, type LongLike, type MessageClass, type Properties, Reader, Writer } from './runtime';
export { serverproto };

/** The message ids. Answers both ways: `CMD.CS_LOGIN_REQ` gives 6002, `CMD[6002]` gives "CS_LOGIN_REQ". */
export const CMD = serverproto.protoMsgId;
export type CMD = serverproto.protoMsgId;

/** The message that a frame with this id carries. */
export type MessageOf<Id extends number> = Id extends keyof MessageTypes ? MessageTypes[Id] : object;

/** The class by its name in the schema, or nothing. */
export function classByName(name: string): MessageClass | undefined {
  const found = (serverproto as unknown as Record<string, unknown>)[name];
  return typeof found === 'function' ? (found as MessageClass) : undefined;
}

/** The class that reads and writes the bodies of frames with this id, or nothing for an unknown id. */
export function classById(id: number): MessageClass | undefined {
  const name: string | undefined = CMD[id];
  return name === undefined ? undefined : classByName(className(name));
}
