import type { serverproto } from '../../../src/net/schema';
import { powerOf } from '../../features/base';
import type { Player } from './Player';

/** A piece of equipment or a fish. */
export type Carrier = Pick<serverproto.EquipData, 'attrList' | 'exAttrList'>;

/** By how much the fight power changes when one thing takes another's place, as the comparison windows show it. */
export function powerGain(player: Player, next: Carrier, former?: Carrier): number {
  const attributes: Record<number, number> = {};
  const add = (list: readonly serverproto.BattleAttrValue[] = [], sign = 1) => {
    for (const { key, value } of list) attributes[key] = (attributes[key] ?? 0) + sign * Number(value);
  };
  add(player.records.roleBase.battleAttrList);
  add([...next.attrList, ...next.exAttrList]);
  add(former && [...former.attrList, ...former.exAttrList], -1);
  return powerOf(player.tables, attributes) - player.power;
}

/** The entry with the highest score; of equal ones the first. */
export function best<T>(entries: readonly T[], score: (entry: T) => number): T | undefined {
  return entries.reduce<T | undefined>(
    (top, one) => (top === undefined || score(one) > score(top) ? one : top),
    undefined,
  );
}
