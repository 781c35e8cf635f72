import { BASE_ATTR } from '../../core/Enums';

/** Attribute values by their names in the attribute table. What is absent counts as 0. */
export type AttributeRecord = Readonly<Partial<Record<keyof typeof BASE_ATTR, number>>>;

const ids = (first: number, last: number): BASE_ATTR[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** The groups of the attribute sheet, in display order. */
export const attributeGroups = [
  { name: 'baseAttr', title: '基础属性', keys: [BASE_ATTR.atk, BASE_ATTR.maxHp, BASE_ATTR.def, BASE_ATTR.agi] },
  { name: 'warAttr', title: '战斗属性', keys: ids(BASE_ATTR.vampRate, BASE_ATTR.stunRate) },
  { name: 'warReAttr', title: '战斗抗性', keys: ids(BASE_ATTR.reVampRate, BASE_ATTR.reStunRate) },
  { name: 'otherAttr', title: '特殊属性', keys: ids(BASE_ATTR.damAddRate, BASE_ATTR.counterDamReRate) },
] as const;

const derivations = [
  ['atk', 'baseAtk', 'multAtk'],
  ['maxHp', 'baseMaxHp', 'multMaxHp'],
  ['def', 'baseDef', 'multDef'],
  ['agi', 'baseAgi', 'multAgi'],
] as const;

/** Whether the attribute counts in per mille: all but the four base values and their bases do. */
export function isPermillage(key: number): boolean {
  return !derivations.some(([value, base]) => key === BASE_ATTR[value] || key === BASE_ATTR[base]);
}

/** Attribute packs hold only bases and multipliers. The result is a copy: the record may be a row that battles read. */
export function withBaseValues(record: AttributeRecord): AttributeRecord {
  if (record.maxHp) return record;
  const derived = derivations.map(([value, base, multiplier]) => [
    value,
    Math.floor(((record[base] ?? 0) * (1000 + (record[multiplier] ?? 0))) / 1000),
  ]);
  return { ...record, ...Object.fromEntries(derived) };
}

/** Mounts raise base values but have none: there the sheet shows by how much. */
export function shownAs(key: BASE_ATTR, values: AttributeRecord): BASE_ATTR {
  const multiplier = derivations.find(([value]) => key === BASE_ATTR[value] && !values[value])?.[2];
  return multiplier && values[multiplier] ? BASE_ATTR[multiplier] : key;
}
