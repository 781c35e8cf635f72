import { mkdir, readdir, writeFile } from 'node:fs/promises';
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
    const { code, types } = compileSchema(await loadSchema('proto'));
    await mkdir(output, { recursive: true });
    await writeFile(join(output, 'messages.js'), code);
    await writeFile(join(output, 'messages.d.ts'), types);
  },
};

export default step;

/** Reads every `.proto` file of a folder into one schema and checks it. */
export async function loadSchema(folder: string): Promise<protobuf.Namespace> {
  const files = (await readdir(folder)).filter(name => name.endsWith('.proto')).sort();
  const root = new protobuf.Root();
  await root.load(
    files.map(name => join(folder, name)),
    { keepCase: true, alternateCommentMode: true },
  );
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

/** The code of all classes and enumerations, and their types. */
export function compileSchema(schema: protobuf.Namespace): { code: string; types: string } {
  const enums = schema.nestedArray.filter(item => item instanceof protobuf.Enum);
  const messages = schema.nestedArray.filter(item => item instanceof protobuf.Type);
  const filled = messages.filter(type => type.fieldsArray.length > 0);
  const empty = messages.filter(type => type.fieldsArray.length === 0).map(type => type.name);
  const ids = Object.keys(messageIds(schema)).filter(name => name !== 'MSG_BEGIN');
  const declared = new Set(messages.map(type => type.name.toLowerCase()));
  const unused = ids.map(className).filter(name => !declared.has(name.toLowerCase()));

  const code = [
    `import { define, defineEmpty, defineUnused, enumeration, fill, namespace, Reader, util, Writer } from '../runtime';`,
    ...enums.map(item => `enumeration('${item.name}', '${enumText(item)}');`),
    ...filled.map(classCode),
    `'${empty.join(' ')}'.split(' ').forEach(defineEmpty);`,
    `defineUnused(Object.keys(namespace.protoMsgId).filter(name => /^[A-Z]/.test(name) && name !== 'MSG_BEGIN'));`,
    `export { namespace as serverproto };`,
  ];
  const types = [
    `import type Long from 'long';`,
    `import type { LongLike, MessageClass } from '../runtime';`,
    `export declare namespace serverproto {`,
    ...enums.map(enumType),
    ...filled.map(classType),
    ...[...empty, ...unused].map(name => `interface ${name} {}\nconst ${name}: MessageClass<${name}>;`),
    `}`,
    `/** The message that each id stands for. */`,
    `export interface MessageTypes {`,
    ...ids
      .filter(name => schema.get(className(name)) || unused.includes(className(name)))
      .map(name => `[serverproto.protoMsgId.${name}]: serverproto.${className(name)};`),
    `}`,
  ];
  return { code: `${code.join('\n')}\n`, types: `${types.join('\n')}\n` };
}

/** Members in rising order; a number stands only where the row of numbers is broken. */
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

/** One class, its encoder and decoder written by the library's own code generators. */
function classCode(type: protobuf.Type): string {
  const lists = type.fieldsArray.filter(field => field.repeated || field.map);
  const made = lists.map(field => `this.${field.name}=${field.map ? '{}' : '[]'};`).join('');
  const zeros = type.fieldsArray.map(field => `${field.name}:${zero(field)}`).join(',');
  return [
    `function ${type.name}(p){${made}fill(this,p)}`,
    `define('${type.name}',${type.name},{${zeros}},${functionCode(type, protobuf.encoder(type))},${functionCode(type, protobuf.decoder(type))});`,
  ].join('\n');
}

function zero(field: protobuf.Field): string {
  if (field.map) return 'util.emptyObject';
  if (field.repeated) return 'util.emptyArray';
  if (field.resolvedType instanceof protobuf.Type) return 'null';
  if (isLong(field.type)) return 'util.Long.ZERO';
  if (field.type === 'string') return `''`;
  if (field.type === 'bool') return 'false';
  return '0';
}

const isLong = (type: string) => /64$/.test(type);

/** Parts of the generated functions that this schema does without, and what stands in their place. */
const cuts: [RegExp, string][] = [
  // Fields that a class does not know are skipped, never kept.
  [/ *if\(m\.\$unknowns!=null.*\n.*\n.*\n/, ''],
  [/ *if\(!r\.discardUnknown\)\{\n.*\n.*\n *\}\n/, ''],
  [/ *var s=r\.pos\n/, ''],
  // Keys of maps are decimal text, whatever their width.
  [/typeof k==="object"\?util\.longToHash\(k\):k/g, 'k'],
  [/util\.longFromKey\(ks\[i\],(?:true|false)\)/g, 'ks[i]'],
  [/^ +/gm, ''],
];

function functionCode(type: protobuf.Type, generated: { toString(): string }): string {
  let text = generated.toString();
  for (const [found, instead] of cuts) text = text.replace(found, instead);
  text = text
    .replace(/\btypes\[(\d+)\]\.ctor\b/g, (_, index) => type.fieldsArray[index]!.resolvedType!.name)
    .replace(/\btypes\[(\d+)\]/g, (_, index) => type.fieldsArray[index]!.resolvedType!.name)
    .replace('new C\n', `new ${type.name}\n`);
  if (/\$unknowns|\btypes\b|\bC\b|ToHash/.test(text)) {
    throw new Error(`The code generator of protobufjs changed: look at ${type.name} in tools/build/schema.ts\n${text}`);
  }
  return text;
}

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
    message ??
    (isLong(field.type) ? long : ({ string: 'string', bool: 'boolean', bytes: 'Uint8Array' }[field.type] ?? 'number'));
  if (field.map) return `Record<string, ${single}>`;
  if (field.repeated) return `${single}[]`;
  return message ? `${message} | null` : single;
}

const comment = (text: string | null) => (text ? `/** ${text.replace(/\s*\n\s*/g, ' ')} */\n` : '');

if (isMain(import.meta.url)) await step.run();
