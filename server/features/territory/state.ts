import { EGlobalId, EItemId } from '../../../src/core/Enums';
import { type Race, workerPrice } from '../../../src/territory/raceRules';
import { calendar } from '../../game/calendar';
import { dailyUses } from '../../game/limits';
import { part } from '../../game/Role';
import { shared } from '../../game/shared';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { amounts, lacking } from '../items';
import { players, residentOf } from '../players';

/** The side that pulls at one end of a cart. `workers` is 0 when nobody does. */
export interface Crew {
  uid: string;
  workers: number;
}

/** Times are seconds, as in the protocol. */
export interface Cart extends Race {
  /** Never used again in its home, so that a late request cannot reach the cart that took the place. */
  resId: number;
  itemId: number;
  crews: [owner: Crew, visitor: Crew];
  validTime: number;
  onlyOwner: boolean;
}

export interface LogEntry {
  gatherer: string;
  owner: string;
  itemId: number;
  time: number;
}

/** The home of a role, a resident or a robot. Idle workers are not stored: they are those who are at no cart. */
export interface Home {
  id: string;
  level: number;
  workers: number;
  fatigue: { day: number; gathers: number };
  carts: Cart[];
  lastResId: number;
  /** When the idle carts are drawn anew, in milliseconds. */
  nextDraw: number;
  /** Other homes in which its workers pull. */
  visiting: string[];
}

export const homes = shared<Home>('homes', id => ({
  id,
  level: 1,
  workers: 1,
  fatigue: { day: 0, gathers: 0 },
  carts: [],
  lastResId: 0,
  nextDraw: 0,
  visiting: [],
}));

/** The roles that have opened their territory, the newest last. */
export const settlers = shared('homeSettlers', () => ({ uids: [] as string[] }));

/** What only real roles have. */
export const estateOf = part('territory', () => ({
  /** Gathered and not yet collected, by item. */
  harvest: {} as Record<number, number>,
  log: [] as LogEntry[],
  enemies: [] as string[],
  nearby: [] as string[],
  exploreCd: 0,
  points: 0,
  boughtTiers: [] as number[],
  claimedTiers: [] as number[],
}));

export const refreshes = dailyUses('cartRefreshes');

export const secondsOf = ({ now }: World): number => Math.floor(now / 1000);

export const robotOf = ({ game }: World, id: string) =>
  id.length < 10 ? game.tables.row('RobotCfg', Number(id)) : undefined;

export const isRole = (world: World, id: string): boolean => !robotOf(world, id) && !players.isResident(world, id);

export const maxWorkers = ({ game }: World): number => Number(game.tables.global(EGlobalId.workerCounts).split(';')[1]);

/** How many more of an item the role has use for: of what builds its home or hires workers. */
export function usefulSupplies(turn: Turn, itemId: number): number {
  const { tables } = turn.game;
  const { level, workers } = homes.read(turn, turn.role.id) ?? { level: 1, workers: 1 };
  const prices = amounts(tables.global(EGlobalId.workerPrices));
  if (itemId !== EItemId.homematerials && itemId !== prices[0]?.key) return Number.POSITIVE_INFINITY;
  const costs = tables.rows('HomeLvCfg').flatMap(({ Id, Cost }) => (Id >= level ? amounts(Cost) : []));
  for (let owned = workers; owned < maxWorkers(turn); owned++) costs.push(workerPrice(prices, owned));
  return lacking(turn, itemId, costs);
}

export function gathersToday({ now }: World, { fatigue }: Home): number {
  return fatigue.day === calendar.day(now) ? fatigue.gathers : 0;
}

/** Level and workers of residents and robots follow from who they are. */
export function growComputerHome(world: World, home: Home): void {
  const level = robotOf(world, home.id)?.HomeLv ?? Math.floor((residentOf(world, home.id)?.level ?? 0) / 8) - 2;
  home.level = Math.max(1, Math.min(level, world.game.tables.rows('HomeLvCfg').length));
  home.workers = Math.min(maxWorkers(world), 3 + Math.floor(home.level / 3));
}

/** The carts at which a home's workers pull, in any home. */
export function jobsOf(world: World, home: Home): { place: string; cart: Cart; workers: number }[] {
  return [home.id, ...home.visiting].flatMap(place =>
    (homes.read(world, place)?.carts ?? []).flatMap(cart =>
      cart.crews.filter(({ uid }) => uid === home.id).map(({ workers }) => ({ place, cart, workers })),
    ),
  );
}

export function idleWorkers(world: World, home: Home): number {
  return jobsOf(world, home).reduce((idle, { workers }) => idle - workers, home.workers);
}
