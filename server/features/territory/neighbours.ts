import { EUnlockId } from '../../../src/core/Enums';
import { OWNER, VISITOR } from '../../../src/territory/raceRules';
import { SECOND } from '../../game/calendar';
import { pick, randomInt, shuffled } from '../../game/chance';
import type { Resident } from '../../game/Resident';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { players, residentsOf } from '../players';
import { cartKey, homeOf } from './carts';
import { moveWorkers } from './races';
import { exploreRecord } from './records';
import { estateOf, type Home, idleWorkers, settlers } from './state';

const NEARBY = 4;
/** Of a resident's visit, for each real player. With 800 visits a day, a player is robbed about five times. */
const RAID_CHANCE = 0.006;
const DEFENCE_CHANCE = 0.25;
const MAX_SETTLERS = 100;

/** From now on others may find the role's home. */
export function settle(turn: Turn): void {
  const list = settlers.edit(turn);
  if (!list.uids.includes(turn.role.id)) list.uids = [...list.uids, turn.role.id].slice(-MAX_SETTLERS);
}

/** Up to two real players, then residents, and at least one robot. */
export function drawNearby(turn: Turn): void {
  const { random, tables } = turn.game;
  const estate = estateOf(turn.role);
  const some = (ids: string[], count: number) =>
    shuffled(
      random,
      ids.filter(id => id !== turn.role.id && !estate.enemies.includes(id)),
    ).slice(0, count);
  const roles = some(settlers.edit(turn).uids, 2);
  const residents = residentsOf(turn, EUnlockId.territory).map(({ uid }) => uid);
  const robots = tables.rows('RobotCfg').flatMap(({ Id, HomeLv }) => (HomeLv ? [String(Id)] : []));
  estate.nearby = [...roles, ...some(residents, NEARBY - 1 - roles.length), ...some(robots, NEARBY)].slice(0, NEARBY);
}

export function exploreLists(turn: Turn) {
  const estate = estateOf(turn.role);
  if (!estate.nearby.length) drawNearby(turn);
  const records = (ids: string[]) => ids.map(id => exploreRecord(turn, homeOf(turn, id)));
  return { att: records(estate.enemies), nearby: records(estate.nearby.filter(id => !estate.enemies.includes(id))) };
}

/** A resident may come to a player's home, to a cart at which nobody pulls. */
export function maybeRaid(world: World, { uid }: Resident): void {
  const { random } = world.game;
  const victims = settlers.read(world)?.uids ?? [];
  if (random() >= RAID_CHANCE * victims.length) return;
  const place = homeOf(world, pick(random, victims)!);
  const free = place.carts.filter(({ crews, onlyOwner }) => !onlyOwner && crews.every(({ workers }) => !workers));
  const cart = pick(random, free);
  if (cart) moveWorkers(world, uid, place, cart.resId, randomInt(random, 1, 2));
}

/** A resident may notice a visitor after a while. Robots never do. */
export function alertOwner(world: World, place: Home, resId: number): void {
  const { random } = world.game;
  const cart = place.carts.find(cart => cart.resId === resId);
  if (!cart || !players.isResident(world, place.id) || random() >= DEFENCE_CHANCE) return;
  world.schedule('homeDefence', cartKey(place, cart), world.now + randomInt(random, 10, 60) * SECOND);
}

export function defend(world: World, key: string): void {
  const [uid = '', resId] = key.split('/');
  const home = homeOf(world, uid);
  const cart = home.carts.find(cart => cart.resId === Number(resId));
  if (!cart?.crews[VISITOR].uid || cart.crews[OWNER].uid) return;
  const workers = Math.min(idleWorkers(world, home), randomInt(world.game.random, 1, 2));
  if (workers) moveWorkers(world, uid, home, cart.resId, workers);
}
