import { EGlobalId } from '../../src/core/Enums';
import { baseAttributes, fightPower, finalValue } from '../../src/equip/power';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import { claim } from '../game/claims';
import type { Feature } from '../game/Feature';
import type { Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';

const MAX_ENERGY = 10_000;
/** Attributes that battles keep themselves. */
const { Sp } = serverproto.Attr;

/** The role's attributes with all that adds to them, by id. */
export function attributesOf({ role, game }: Pick<Turn, 'role' | 'game'>): Record<number, number> {
  const sum: Record<number, number> = {};
  // The client keeps values that it is no longer told, so every attribute is sent, zeros too.
  for (const { Id } of game.tables.rows('AttributeCfg')) sum[Id] = 0;
  for (const feature of game.features) {
    for (const [id, value] of feature.attributes?.(role, game.tables) ?? []) sum[id] = (sum[id] ?? 0) + value;
  }
  for (const attribute of baseAttributes) sum[attribute.final] = finalValue(sum, attribute);
  sum[Sp] = MAX_ENERGY;
  return sum;
}

/** The fight power that a set of attributes makes. */
export function powerOf(tables: Tables, attributes: Record<number, number>): number {
  const weight = (id: number) => Number(tables.row('AttributeCfg', id)?.FCParam) || 0;
  const factor = tables.globalNumber(EGlobalId.fightPowerFactor);
  return fightPower(attributes, weight, factor, tables.globalNumber(EGlobalId.fightPowerBonus));
}

/** The record of the role itself. The client reads a field that is left out as 0. */
export function roleBase(turn: Turn): Properties<serverproto.RoleBase> {
  const { role, game } = turn;
  const attributes = attributesOf(turn);
  const record: Properties<serverproto.RoleBase> = {
    id: role.id,
    nickName: role.name,
    battleAttrList: Object.entries(attributes).map(([key, value]) => ({ key: Number(key), value })),
    fightPower: powerOf(game.tables, attributes),
  };
  const owners = new Map<string, string>();
  for (const [name, feature] of Object.entries(game.featuresByName)) {
    if (!feature.base) continue;
    const fields = feature.base(turn);
    for (const field of Object.keys(fields)) claim(owners, `The field roleBase.${field}`, name);
    Object.assign(record, fields);
  }
  return record;
}

/** Something in the role's base record has changed. */
export function showBase(turn: Turn): void {
  turn.changed(CMD.SC_ROLE_BASE_INFO_NTF, () => ({ roleBase: roleBase(turn) }));
}

export const base: Feature = {
  startup: turn => ({ roleBase: roleBase(turn) }),
};
