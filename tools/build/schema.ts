import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import protobuf from 'protobufjs';

import { className } from '../../src/net/schema/names';
import { isMain } from '../files';
import type { BuildStep } from './step';

const output = 'src/net/schema/generated';

/** Compiles the message schema in `proto` to code that runs where no code may be made at run time. */
const step: BuildStep = {
  name: 'schema',
  inputs: ['proto', 'tools/build/schema.ts', 'src/net/schema/names.ts'],
  outputs: [output],
  async run() {
    await mkdir(output, { recursive: true });
    const files = Object.entries(compileSchema(await loadSchema('proto')));
    await Promise.all(files.map(([name, lines]) => writeFile(join(output, name), `${lines.join('\n')}\n`)));
  },
};

export default step;

/** Reads every `.proto` file of a folder into one schema and checks it. */
export async function loadSchema(folder: string): Promise<protobuf.Namespace> {
  const files = (await readdir(folder)).filter(name => name.endsWith('.proto')).sort();
  const root = new protobuf.Root();
  // `unused.proto` comes last, so that a record that a feature has taken is reported there, where it must be removed.
  for (const name of files.sort((a, b) => Number(a === 'unused.proto') - Number(b === 'unused.proto'))) {
    const file = join(folder, name);
    try {
      protobuf.parse(await readFile(file, 'utf8'), root, { keepCase: true, alternateCommentMode: true });
    } catch (error) {
      throw new Error(`${file}: ${(error as Error).message}`);
    }
  }
  root.resolveAll();
  const schema = root.lookup('serverproto') as protobuf.Namespace;
  checkNames(schema);
  return schema;
}

/** A request, reply or notice that no id names could never be sent: nearly always a spelling mistake. */
function checkNames(schema: protobuf.Namespace): void {
  const known = new Set(Object.keys(messageIds(schema)).map(name => className(name).toLowerCase()));
  const withoutId = ['SCCrossArenaLastChampionRes', 'SSRoleLogData'];
  for (const { name } of schema.nestedArray) {
    if (/^(CS|SC|SS)[A-Z]/.test(name) && !known.has(name.toLowerCase()) && !withoutId.includes(name)) {
      throw new Error(`proto: no message id belongs to ${name}`);
    }
  }
}

function messageIds(schema: protobuf.Namespace): Record<string, number> {
  return schema.lookupEnum('protoMsgId').values;
}

/**
 * The files of code, by their names, each as its lines. The enumerations are needed from the start, the classes only
 * once somebody connects.
 */
function compileSchema(schema: protobuf.Namespace): Record<string, string[]> {
  const enums = schema.nestedArray.filter(item => item instanceof protobuf.Enum);
  const messages = schema.nestedArray.filter(item => item instanceof protobuf.Type);
  const filled = messages.filter(type => type.fieldsArray.length > 0);
  const empty = messages.filter(type => type.fieldsArray.length === 0).map(type => type.name);
  const ids = Object.keys(messageIds(schema)).filter(name => name !== 'MSG_BEGIN');

  const classes = [
    `import Long from 'long';`,
    `import { defineClasses, fill, namespace, readEntry, readRecord, skip, writeLong, writeMap, writeRecord } from '../runtime';`,
    `defineClasses({`,
    ...filled.map(classCode),
    `},'${empty.join(' ')}');`,
  ];
  const enumerations = [
    `import { enumeration, namespace } from '../runtime';`,
    ...enums.map(item => `enumeration('${item.name}', '${enumText(item)}');`),
    `export { namespace as serverproto };`,
  ];
  const types = [
    `import type Long from 'long';`,
    `import type { LongLike, MessageClass } from '../runtime';`,
    `export declare namespace serverproto {`,
    ...enums.map(enumType),
    ...filled.map(classType),
    ...empty.map(name => `interface ${name} {}\nconst ${name}: MessageClass<${name}>;`),
    `}`,
    `/** The message that each id stands for. */`,
    `export interface MessageTypes {`,
    ...ids
      .filter(name => schema.get(className(name)))
      .map(name => `[serverproto.protoMsgId.${name}]: serverproto.${className(name)};`),
    `}`,
  ];
  return { 'messages.js': enumerations, 'messages.d.ts': types, 'classes.js': classes, 'classes.d.ts': ['export {};'] };
}

/** Members in rising order; a number is written only where the row of numbers is broken. */
function enumText(item: protobuf.Enum): string {
  const members = Object.entries(item.values).sort((a, b) => a[1] - b[1]);
  return members
    .map(([name, value], index) => (value === (members[index - 1]?.[1] ?? -1) + 1 ? name : `${value} ${name}`))
    .join(' ');
}

function enumType(item: protobuf.Enum): string {
  const members = Object.entries(item.values).map(([name, value]) => `${name} = ${value},`);
  return `${comment(item.comment)}enum ${item.name} {\n${members.join('\n')}\n}`;
}

/** One class: its constructor, what its fields read as while they are not set, and the code that writes and reads it. */
function classCode(type: protobuf.Type): string {
  const made = type.fieldsArray
    .filter(field => field.repeated || field.map)
    .map(field => `this.${field.name}=${field.map ? '{}' : '[]'};`);
  const zeros = type.fieldsArray
    .filter(field => !field.repeated && !field.map)
    .map(field => `${field.name}:${field.resolvedType ? 'null' : zeroOf(field.type)}`);
  return `${type.name}:()=>[function(p){${made.join('')}fill(this,p)},{${zeros.join()}},
(m,w)=>{${type.fieldsArray.map(writeCode).join('')}},
(m,r,e)=>{while(r.pos<e){const t=r.tag();switch(t){${type.fieldsArray.map(readCode).join('')}default:skip(r,t)}}}],`;
}

/** How a value of each type is sent: 0 a varint, 1 eight bytes, 2 after its length, 5 four bytes. */
const wireTypes: Record<string, number> = {
  int32: 0,
  uint32: 0,
  int64: 0,
  uint64: 0,
  bool: 0,
  double: 1,
  float: 5,
  string: 2,
};

/** The type to read and write, and the tag that comes before the value. */
function wire(field: protobuf.FieldBase, number = field.id): { type: string; tag: number; record: boolean } {
  const record = field.resolvedType instanceof protobuf.Type;
  const type = record ? `namespace.${field.resolvedType!.name}` : field.resolvedType ? 'int32' : field.type;
  const wireType = record ? 2 : wireTypes[type];
  if (wireType === undefined) throw new Error(`proto: ${field.fullName} has the type ${type}, which the codec lacks`);
  return { type, tag: number * 8 + wireType, record };
}

function mapTypes(field: protobuf.MapField): string {
  const value = wire(field, 2);
  const keyTag = 8 + wireTypes[field.keyType]!;
  return `${keyTag},'${field.keyType}',${value.tag},${value.record ? value.type : `'${value.type}'`}`;
}

function writeCode(field: protobuf.Field): string {
  const value = `m.${field.name}`;
  const { type, tag, record } = wire(field);
  const listTag = field.id * 8 + 2;
  if (field instanceof protobuf.MapField) return `writeMap(w,${listTag},${value},${mapTypes(field)});`;
  if (field.repeated) {
    if (record) return `if(${value})for(const i of ${value})writeRecord(w,${tag},${type},i);`;
    if (type === 'string') return `if(${value})for(const i of ${value})w.uint32(${tag}).string(i);`;
    return `if(${value}&&${value}.length)w.uint32(${listTag}).${type}s(${value});`;
  }
  if (record) return `if(${value})writeRecord(w,${tag},${type},${value});`;
  if (isLong(type)) return `writeLong(w,${tag},'${type}',${value});`;
  return `if(${value})w.uint32(${tag}).${type}(${value});`;
}

function readCode(field: protobuf.Field): string {
  const value = `m.${field.name}`;
  const { type, tag, record } = wire(field);
  const listTag = field.id * 8 + 2;
  if (field instanceof protobuf.MapField) {
    return `case ${listTag}:readEntry(r,${value},${mapTypes(field)},${field.resolvedType ? 'null' : zeroOf(type)});break;`;
  }
  if (field.repeated) {
    const one = `case ${tag}:${value}.push(${record ? `readRecord(r,${type})` : `r.${type}()`});break;`;
    // Numbers come packed after one length, or one by one from a sender that does not pack.
    return record || type === 'string' ? one : `case ${listTag}:r.${type}s(${value});break;${one}`;
  }
  return `case ${tag}:${value}=${record ? `readRecord(r,${type},${value})` : `r.${type}()`};break;`;
}

function zeroOf(type: string): string {
  if (isLong(type)) return 'Long.ZERO';
  return { string: `''`, bool: 'false' }[type] ?? '0';
}

const isLong = (type: string) => /64$/.test(type);

function classType(type: protobuf.Type): string {
  const fields = type.fieldsArray.map(field => {
    const read = fieldType(field, 'Long');
    const written = fieldType(field, 'LongLike');
    const text =
      read === written
        ? `${field.name}: ${read};`
        : `get ${field.name}(): ${read}; set ${field.name}(value: ${written});`;
    return comment(field.comment) + text;
  });
  return `${comment(type.comment)}interface ${type.name} {\n${fields.join('\n')}\n}\nconst ${type.name}: MessageClass<${type.name}>;`;
}

function fieldType(field: protobuf.Field, long: string): string {
  const message = field.resolvedType instanceof protobuf.Type ? field.resolvedType.name : undefined;
  const single =
    message ?? (isLong(field.type) ? long : ({ string: 'string', bool: 'boolean' }[field.type] ?? 'number'));
  if (field.map) return `Record<string, ${single}>`;
  if (field.repeated) return `${single}[]`;
  return message ? `${message} | null` : single;
}

const comment = (text: string | null) => (text ? `/** ${text.replace(/\s*\n\s*/g, ' ')} */\n` : '');

if (isMain(import.meta.url)) await step.run();
