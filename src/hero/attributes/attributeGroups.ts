import { BASE_ATTR } from '../../core/Enums';
import { type Attributes, attackRates, baseAttributes, finalValue, otherRates, resistRates } from '../../equip/power';

/** Attribute values by their names in the attribute table. What is absent counts as 0. */
export type AttributeRecord = Readonly<Partial<Record<keyof typeof BASE_ATTR, number>>>;

/** The groups of the attribute sheet, in display order. */
export const attributeGroups = [
  { name: 'baseAttr', title: '基础属性', keys: baseAttributes.map(({ final }) => final) },
  { name: 'warAttr', title: '战斗属性', keys: attackRates },
  { name: 'warReAttr', title: '战斗抗性', keys: resistRates },
  { name: 'otherAttr', title: '特殊属性', keys: otherRates },
] as const;

/** The values by id. Attribute packs hold of the base attributes only flat parts and multipliers. */
export function valuesOf(record: AttributeRecord): Attributes {
  const values: Record<number, number> = {};
  for (const [name, value] of Object.entries(record)) values[BASE_ATTR[name as keyof AttributeRecord]] = Number(value);
  if (!record.maxHp) for (const attribute of baseAttributes) values[attribute.final] = finalValue(values, attribute);
  return values;
}

/** Mounts raise base values but have none: there the sheet shows by how much. */
export function shownAs(key: number, values: Attributes): number {
  const rate = baseAttributes.find(({ final }) => key === final && !values[key])?.rate;
  return rate && values[rate] ? rate : key;
}
