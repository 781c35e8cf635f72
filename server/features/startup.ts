import { CMD, type Properties, type serverproto } from '../../src/net/schema';
import { claim } from '../game/claims';
import type { Game } from '../game/Game';
import { shared } from '../game/shared';
import type { Turn } from '../game/Turn';
import type { World } from '../game/World';
import type { Connection } from '../net/Connection';

type Fields = Record<string, unknown>;

/** The features that have filled a zone's shared records. */
const populated = shared<{ features: string[] }>('populated', () => ({ features: [] }));

/** A zone comes to life with its first player. Features that were added since then join at the next login. */
function openZone(world: World): void {
  const { features } = populated.edit(world);
  for (const [name, feature] of Object.entries(world.game.featuresByName)) {
    if (!feature.populate || features.includes(name)) continue;
    features.push(name);
    feature.populate(world);
  }
  world.game.jobs.start(world);
}

/** The records of all features. Two features may share a record, but not a field of it. */
function startupRecords(turn: Turn): Properties<serverproto.SCStartupInfoNtf> {
  const records: Record<string, Fields> = {};
  const owners = new Map<string, string>();
  for (const [name, feature] of Object.entries(turn.game.featuresByName)) {
    for (const [key, record] of Object.entries(feature.startup?.(turn) ?? {}) as [string, Fields | undefined][]) {
      if (!record) continue;
      for (const field of Object.keys(record)) claim(owners, `The start-up field ${key}.${field}`, name);
      records[key] = { ...records[key], ...record };
    }
  }
  return records;
}

/** Shows a client its whole role: the large notice with a part of every feature, and those that follow it. */
export function showRole(game: Game, connection: Connection, roleId: string): void {
  const { zone } = connection.session!;
  connection.awaitsRole = true;
  game.actInZone(zone, openZone);
  game.actInZone(zone, world => {
    connection.awaitsRole = false;
    const turn = world.other(roleId);
    for (const feature of game.features) feature.online?.(turn);
    game.conclude(turn);
    turn.forgetStates();
    connection.push(CMD.SC_STARTUP_INFO_NTF, {
      ...startupRecords(turn),
      serverTime: turn.now,
      createTime: turn.role.createTime,
      serviceStartTime: turn.openTime,
    });
    const push: Connection['push'] = (id, message) => connection.push(id, message);
    for (const feature of game.features) feature.afterStartup?.(turn, { push });
    connection.push(CMD.SC_STARTUP_INFO_END_NTF);
  });
}
