import type protobuf from 'protobufjs';

export type Random = () => number;

/** Plain properties for a message of this type: some fields missing, all kinds of values, records within records. */
export function randomRecord(type: protobuf.Type, random: Random, depth = 0): Record<string, unknown> {
  const record: Record<string, unknown> = {};
  for (const field of type.fieldsArray) {
    if (random() < 0.3 || (depth > 3 && field.resolvedType)) continue;
    const count = Math.floor(random() * 4);
    const one = () => randomValue(field, random, depth);
    if (field.map) {
      record[field.name] = Object.fromEntries(Array.from({ length: count }, () => [Math.floor(random() * 1e6), one()]));
    } else if (field.repeated) record[field.name] = Array.from({ length: count }, one);
    else record[field.name] = one();
  }
  return record;
}

function randomValue(field: protobuf.Field, random: Random, depth: number): unknown {
  if (field.resolvedType) return randomRecord(field.resolvedType as protobuf.Type, random, depth + 1);
  const size = 2 ** Math.floor(random() * 31);
  switch (field.type) {
    case 'string':
      return random() < 0.2 ? '' : '星野冒险 abc'.slice(0, 1 + Math.floor(random() * 7));
    case 'bool':
      return random() < 0.5;
    case 'double':
      return random() * size;
    case 'float':
      return Math.fround(random() * size);
    case 'uint32':
      return Math.floor(random() * size);
    case 'int64':
      return String(BigInt(Math.floor((random() - 0.5) * size)) * BigInt(size));
    default:
      return Math.floor((random() - 0.5) * size);
  }
}
