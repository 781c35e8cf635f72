import { HOUR } from '../../game/calendar';
import { pick } from '../../game/chance';
import type { Resident } from '../../game/Resident';
import type { World } from '../../game/World';
import { guilds } from '../guild';
import { players } from '../players';
import { currentMap, holdingOf, noteChallenge, occupy, timeLeft } from './holdings';
import { guardPower, holderOf, type PositionRow } from './positions';
import { isLocked, type MineMap } from './state';

/** The share of visits on which a resident looks for a position. */
const EAGERNESS = 0.3;
/** Residents attack a role whose power is within this factor of theirs. */
const MATCH = 1.6;
const ATTACK_PAUSE = HOUR;

/** Tells whether a role's position was fought over. Nobody attacks their own guild. */
function attackRole(world: World, map: MineMap, uid: string): boolean {
  const { now, game } = world;
  const isMatch = (other: string) =>
    Math.abs(Math.log(players.power(world, other) / players.power(world, uid))) < Math.log(MATCH);
  const guild = guilds.of(world, uid);
  const target = pick(
    game.random,
    map.holdings.filter(
      holding =>
        game.tables.row('MineCfg', holding.position)?.Num &&
        Math.max(holding.protectedUntil, holding.attackedAt + ATTACK_PAUSE) <= now &&
        !players.isResident(world, holding.uid) &&
        !(guild && guilds.of(world, holding.uid)?.id === guild.id) &&
        isMatch(holding.uid),
    ),
  );
  if (!target) return false;
  const { win } = players.battle(world, uid, target.uid);
  target.attackedAt = now;
  noteChallenge(world, target.uid, uid, win);
  if (win) occupy(world, map, uid, target.position);
  return true;
}

/** The best place that a resident can take. Half of each ring of towers is left to its guards, and so to the roles. */
function bestPosition(world: World, map: MineMap, uid: string): PositionRow | undefined {
  const { tables } = world.game;
  const rows = tables.rows('MineCfg');
  return rows.find(row => {
    if (!row.Num) return true;
    if (isLocked(map, row) || holderOf(map, row)) return false;
    if (!row.Robot) return true;
    const ring = rows.filter(({ Type }) => Type === row.Type);
    const taken = ring.filter(other => holderOf(map, other)).length;
    return taken < Math.floor(ring.length / 2) && players.power(world, uid) > guardPower(tables, row.Robot);
  });
}

export function residentVisit(world: World, { uid }: Resident): void {
  if (world.game.random() >= EAGERNESS) return;
  const map = currentMap(world);
  if (holdingOf(map, uid) || !timeLeft(world, map, uid) || attackRole(world, map, uid)) return;
  const row = bestPosition(world, map, uid);
  if (row) occupy(world, map, uid, row.Id);
}
