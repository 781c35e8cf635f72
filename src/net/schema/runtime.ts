import Long from 'long';
import protobuf from 'protobufjs/minimal';

import { className } from './names';

// Without this the codec may not find the class by itself once bundled, and would round 64-bit values.
protobuf.util.Long = Long;
protobuf.configure();

export const { Reader, Writer, util } = protobuf;
export type Reader = protobuf.Reader;
export type Writer = protobuf.Writer;

/** What a 64-bit field takes: an exact value, its decimal text, or a number where it is known to be small. */
export type LongLike = Long | string | number;

/** What a message can be made from: any of its fields, records given as plain objects. */
export type Properties<T> = { [K in keyof T]?: PropertyValue<T[K]> | null };
type PropertyValue<V> = V extends Long
  ? LongLike
  : V extends (infer Item)[]
    ? PropertyValue<Item>[]
    : V extends object
      ? Properties<V>
      : V;

/** The operations of every message and record class. */
export interface MessageClass<T extends object = object> {
  new (properties?: Properties<T> | null): T;
  create(properties?: Properties<T> | null): T;
  /** Writes the fields that are set. The bytes come from `finish` of the returned writer. */
  encode(message: T, writer?: Writer): Writer;
  /** Reads to the end, or `length` bytes from where the reader stands. Throws when the bytes are no such message. */
  decode(reader: Reader | Uint8Array, length?: number): T;
  getTypeUrl(prefix?: string): string;
}

/** The schema: every message and record class and every enumeration by its name. */
export const namespace: Record<string, unknown> = {};

/** The class of a message, or nothing for anything else. */
export function classOf(message: object): MessageClass | undefined {
  const made = message.constructor as MessageClass | undefined;
  return typeof made?.encode === 'function' ? made : undefined;
}

type Constructor = new (properties?: object | null) => object;
type Encode = (message: object, writer?: Writer) => Writer;
type Decode = (reader: Reader | Uint8Array, length?: number) => object;

/** Copies what is present in the properties of a new message. */
export function fill(message: object, properties?: object | null): void {
  if (!properties) return;
  for (const [key, value] of Object.entries(properties)) {
    if (value !== null && value !== undefined && key !== '__proto__') (message as Record<string, unknown>)[key] = value;
  }
}

/** Turns a constructor into a message class. `zeros` holds what each field reads as while it is not set. */
export function define(name: string, Class: Constructor, zeros: object, encode: Encode, decode: Decode): void {
  Object.assign(Class.prototype, zeros);
  namespace[name] = Object.assign(Class, {
    create: (properties?: object | null) => new Class(properties),
    encode,
    decode,
    getTypeUrl: (prefix = 'type.googleapis.com') => `${prefix}/serverproto.${name}`,
  });
}

const writeNothing: Encode = (_message, writer = Writer.create()) => writer;

/** A class without known fields: it writes nothing and skips whatever it is given. */
export function defineEmpty(name: string): void {
  const Empty = function (this: object, properties?: object | null) {
    fill(this, properties);
  } as unknown as Constructor;
  define(name, Empty, {}, writeNothing, (source, length) => {
    const reader = source instanceof Reader ? source : Reader.create(source);
    const end = length === undefined ? reader.len : reader.pos + length;
    while (reader.pos < end) {
      const tag = reader.tag();
      reader.skipType(tag & 7, 0, tag >>> 3);
    }
    if (reader.pos !== end) throw new RangeError(`A message of ${length} bytes ends at ${reader.pos}, not at ${end}`);
    return new Empty();
  });
}

/**
 * Gives every message that has no fields here its class, so that a frame with any id can be read.
 * A few classes write an abbreviation in capitals where the rule of names does not; frames never reach those.
 */
export function defineUnused(messageNames: string[]): void {
  const known = new Set(Object.keys(namespace).map(name => name.toLowerCase()));
  for (const messageName of messageNames) {
    const name = className(messageName);
    if (!known.has(name.toLowerCase())) defineEmpty(name);
  }
}

/**
 * An enumeration that answers both ways, name to number and number to name.
 * In the text a number stands before its member; a member without one follows the previous by one.
 */
export function enumeration(name: string, text: string): void {
  const members: Record<string, string | number> = Object.create(null);
  let value = -1;
  for (const word of text.split(' ')) {
    if (/^\d/.test(word)) {
      value = Number(word) - 1;
      continue;
    }
    value++;
    members[word] = value;
    members[value] = word;
  }
  namespace[name] = Object.freeze(members);
}
