import { BASE_ATTR } from '../../core/Enums';

type RoleLevel = Record<'baseMaxHp' | 'baseAtk' | 'baseDef' | 'baseAgi', number>;

const columns: Record<number, keyof RoleLevel | undefined> = {
  [BASE_ATTR.baseMaxHp]: 'baseMaxHp',
  [BASE_ATTR.baseAtk]: 'baseAtk',
  [BASE_ATTR.baseDef]: 'baseDef',
  [BASE_ATTR.baseAgi]: 'baseAgi',
};

/**
 * The factor by which an attribute of a piece of equipment grows from its level in the table to another one.
 * The base attributes grow as those of the role do, by the rows of both levels; all others stay.
 */
export function equipGrowth(attribute: number, from: RoleLevel | undefined, to: RoleLevel | undefined): number {
  const column = columns[attribute];
  return column && from && to ? to[column] / from[column] : 1;
}
