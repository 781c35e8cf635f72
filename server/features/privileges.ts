import { CMD, type Properties, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import type { Turn } from '../game/Turn';

/** By privilege; with `only`, of that one alone. */
function valuesOf({ role, game }: Turn, only?: number): Record<number, number> {
  const values: Record<number, number> = {};
  for (const feature of game.features) {
    if (!feature.privileges) continue;
    const highest = new Map<number, number>();
    for (const [id, value] of feature.privileges(role, game.tables)) {
      if (only === undefined || id === only) highest.set(id, Math.max(highest.get(id) ?? 0, value));
    }
    for (const [id, value] of highest) {
      // A battle speed is a level that is reached, not an amount.
      values[id] =
        id === serverproto.Privilege.Battle_Accelerate ? Math.max(values[id] ?? 0, value) : (values[id] ?? 0) + value;
    }
  }
  return values;
}

/** The role's value of a `Privilege`, from all features; 0 when it has none. */
export function privilege(turn: Turn, id: number): number {
  return valuesOf(turn, id)[id] ?? 0;
}

function record(turn: Turn): Properties<serverproto.RolePrivilege> {
  return {
    privilege: valuesOf(turn),
    priList: turn.game.features.flatMap(feature => feature.privilegeCards?.(turn) ?? []),
  };
}

/** A feature's privileges or privilege cards have changed. */
export function showPrivileges(turn: Turn): void {
  turn.changed(CMD.SC_PRIVILEGE_CHANGE_NTF, () => ({ data: record(turn) }));
}

/** The advantages that cards, partners and others grant, in one record. */
export const privileges: Feature = {
  startup: turn => ({ rolePrivilege: record(turn) }),
};
