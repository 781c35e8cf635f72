import { type MessageTypes, serverproto } from './generated/messages';
import { className } from './names';
import { classByName, type MessageClass } from './runtime';

export { type Frame, frameHeader, readFrame, writeFrame } from './frame';
export { className } from './names';
export { classByName, classOf, type LongLike, type MessageClass, type Properties, Reader, Writer } from './runtime';
export { serverproto };

/** The message ids. Answers both ways: `CMD.CS_LOGIN_REQ` gives 6002, `CMD[6002]` gives "CS_LOGIN_REQ". */
export const CMD = serverproto.protoMsgId;
export type CMD = serverproto.protoMsgId;

/** The message that a frame with this id carries. */
export type MessageOf<Id extends number> = Id extends keyof MessageTypes ? MessageTypes[Id] : object;

const classes = new Map<number, MessageClass | undefined>();

/** The class that reads and writes the bodies of frames with this id, or nothing for an unknown id. */
export function classById(id: number): MessageClass | undefined {
  if (!classes.has(id)) {
    const name: string | undefined = CMD[id];
    if (name === undefined) return undefined;
    classes.set(id, classByName(className(name)));
  }
  return classes.get(id);
}

declare module '../../core/EventMgr' {
  interface NetMessages extends MessageTypes {}
}
