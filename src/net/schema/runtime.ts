import Long from 'long';
import protobuf from 'protobufjs/minimal';

import { className } from './names';

// Without this the codec may not find the class by itself once bundled, and would round 64-bit values.
protobuf.util.Long = Long;
protobuf.configure();

export const { Reader, Writer } = protobuf;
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
  readonly prototype: T;
  create(properties?: Properties<T> | null): T;
  /** Writes the fields that are set. The bytes come from `finish` of the returned writer. */
  encode(message: T, writer?: Writer): Writer;
  /** Reads to the end, or `length` bytes from the reader's position. Throws when the bytes are no such message. */
  decode(reader: Reader | Uint8Array, length?: number): T;
  getTypeUrl(prefix?: string): string;
}

/** What a class is made from: its constructor, what its unset fields read as, and the code that writes and reads it. */
type Parts = [maker: unknown, zeros?: object, write?: Codec['write'], read?: Codec['read']];

/** The parts of the classes that the generated code knows. */
let known: Record<string, () => Parts> = {};

/**
 * The schema: every message and record class and every enumeration by its name. A class is made when it is first
 * asked for, since a program that starts needs few of them.
 */
export const namespace: Record<string, unknown> = Object.create(
  new Proxy(
    {},
    {
      get: (_, name) => (Object.hasOwn(known, name) ? define(name as string, ...known[name as string]!()) : undefined),
    },
  ),
);

/** `empty` names the classes without fields. */
export function defineClasses(parts: Record<string, () => Parts>, empty: string): void {
  known = parts;
  for (const name of empty.split(' ')) known[name] = emptyParts;
}

function emptyParts(): Parts {
  return [
    function (this: Fields, properties?: object | null) {
      fill(this, properties);
    },
  ];
}

/** The class of a message, or nothing for anything else. */
export function classOf(message: object): MessageClass | undefined {
  const made = message.constructor as MessageClass | undefined;
  return typeof made?.encode === 'function' ? made : undefined;
}

type Fields = Record<string, unknown>;

/** A message class as the generated code sees it: with the two functions that know its fields. */
interface Codec {
  new (properties?: object | null): Fields;
  schemaName: string;
  write(message: Fields, writer: Writer): void;
  /** Reads fields into the message until the reader has reached or passed `end`. */
  read(message: Fields, reader: Reader, end: number): void;
}

/** Copies what is present in the properties of a new message. */
export function fill(message: Fields, properties?: object | null): void {
  if (!properties) return;
  for (const [key, value] of Object.entries(properties)) {
    if (value !== null && value !== undefined && key !== '__proto__') message[key] = value;
  }
}

/** What all classes inherit. `write` and `read` are those of a class without known fields. */
const operations = {
  schemaName: '',
  create(this: Codec, properties?: object | null): object {
    return new this(properties);
  },
  encode(this: Codec, message: Fields, writer = Writer.create()): Writer {
    this.write(message, writer);
    return writer;
  },
  decode(this: Codec, source: Reader | Uint8Array, length?: number): object {
    const reader = source instanceof Reader ? source : Reader.create(source);
    return readTo(reader, length === undefined ? reader.len : reader.pos + length, this);
  },
  getTypeUrl(prefix = 'type.googleapis.com'): string {
    return `${prefix}/serverproto.${this.schemaName}`;
  },
  write(_message: Fields, _writer: Writer): void {},
  read(_message: Fields, reader: Reader, end: number): void {
    while (reader.pos < end) skip(reader, reader.tag());
  },
};
Object.setPrototypeOf(operations, Function.prototype);

/** Turns a constructor into a message class. */
function define(name: string, ...[maker, zeros, write, read]: Parts): Codec {
  const made = maker as Codec;
  Object.setPrototypeOf(made, operations);
  made.schemaName = name;
  if (zeros) Object.assign(made.prototype, zeros);
  if (write) made.write = write;
  if (read) made.read = read;
  namespace[name] = made;
  return made;
}

let unusedDefined = false;

/**
 * The class by its name in the schema, or nothing.
 * Two thirds of all messages are sent and read by nobody here. Their classes are made when one is first asked for.
 */
export function classByName(name: string): MessageClass | undefined {
  if (namespace[name] === undefined && !unusedDefined) {
    unusedDefined = true;
    defineUnused();
  }
  const found = namespace[name];
  return typeof found === 'function' ? (found as MessageClass) : undefined;
}

/** A few classes write an abbreviation in capitals where the rule of names does not. Frames never reach those. */
function defineUnused(): void {
  const used = new Set([...Object.keys(known), ...Object.keys(namespace)].map(name => name.toLowerCase()));
  for (const [messageName, id] of Object.entries(namespace.protoMsgId as Record<string, unknown>)) {
    const name = className(messageName);
    if (typeof id === 'number' && id !== 0 && !used.has(name.toLowerCase())) define(name, ...emptyParts());
  }
}

/**
 * An enumeration that answers both ways, name to number and number to name.
 * In the text a number comes before its member; a member without one follows the previous by one.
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

/** Leaves out a field that the class does not know. */
export function skip(reader: Reader, tag: number): void {
  reader.skipType(tag & 7, 0, tag >>> 3);
}

function readTo(reader: Reader, end: number, type: Codec, message = new type()): Fields {
  if (end > reader.len) throw new RangeError(`${type.schemaName} ends at ${end}, the bytes at ${reader.len}`);
  type.read(message, reader, end);
  if (reader.pos !== end) throw new RangeError(`${type.schemaName} ends at ${end}, its last field at ${reader.pos}`);
  return message;
}

/** Reads a record that follows its length. A second one for the same field adds to the first. */
export function readRecord(reader: Reader, type: Codec, earlier?: Fields | null): Fields {
  const length = reader.size();
  return readTo(reader, reader.pos + length, type, earlier ?? undefined);
}

export function writeRecord(writer: Writer, tag: number, type: Codec, record: Fields): void {
  type.write(record, writer.uint32(tag).fork());
  writer.ldelim();
}

/** Writes a 64-bit value unless it is zero. */
export function writeLong(writer: Writer, tag: number, type: 'int64' | 'uint64', value: LongLike | null): void {
  if (!value || value === '0' || (typeof value === 'object' && !value.low && !value.high)) return;
  writer.uint32(tag)[type](value);
}

type Scalar = 'int32' | 'uint32' | 'int64' | 'uint64' | 'double' | 'float' | 'bool' | 'string';

/** Reads one entry of a map. Keys are kept as decimal text, whatever their width. */
export function readEntry(
  reader: Reader,
  map: Fields,
  keyTag: number,
  keyType: Scalar,
  valueTag: number,
  value: Scalar | Codec,
  zero: unknown,
): void {
  const end = reader.size() + reader.pos;
  if (end > reader.len) throw new RangeError(`An entry of a map ends at ${end}, the bytes at ${reader.len}`);
  let key: unknown = keyType === 'string' ? '' : 0;
  let found: unknown;
  while (reader.pos < end) {
    const tag = reader.tag();
    if (tag === keyTag) key = reader[keyType]();
    else if (tag === valueTag) found = typeof value === 'string' ? reader[value]() : readRecord(reader, value);
    else skip(reader, tag);
  }
  if (reader.pos !== end) throw new RangeError(`An entry of a map ends at ${end}, its last field at ${reader.pos}`);
  const text = String(key);
  if (text !== '__proto__') map[text] = found ?? (typeof value === 'string' ? zero : new value());
}

/** Writes all entries of a map, each as a record of key and value. */
export function writeMap(
  writer: Writer,
  tag: number,
  map: Fields | null,
  keyTag: number,
  keyType: Scalar,
  valueTag: number,
  value: Scalar | Codec,
): void {
  if (!map) return;
  for (const key of Object.keys(map)) {
    writer.uint32(tag).fork().uint32(keyTag);
    put(writer, keyType, /^u?int32$/.test(keyType) ? Number(key) : key);
    if (typeof value === 'string') put(writer.uint32(valueTag), value, map[key]);
    else writeRecord(writer, valueTag, value, map[key] as Fields);
    writer.ldelim();
  }
}

function put(writer: Writer, type: Scalar, value: unknown): void {
  (writer[type] as (value: unknown) => Writer)(value);
}
