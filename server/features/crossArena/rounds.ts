import { EUnlockId } from '../../../src/core/Enums';
import { serverproto } from '../../../src/net/schema';
import { calendar, DAY, HOUR, WEEK } from '../../game/calendar';
import { periods } from '../../game/periods';
import { zoneOf } from '../../game/Role';
import { refuse } from '../../game/requests';
import { shared } from '../../game/shared';
import type { World } from '../../game/World';
import { zoneGroups } from '../../game/Zones';
import { diligence, ladder } from '../arena/ladder';
import { hoursSince, unlockLevel } from '../players';
import type { Place } from '../rankings';

const { CAS_Prepare, CAS_Start } = serverproto.CrossArenaState;

export const ACTIVITY_ID = 10001;
/** From Monday at midnight: five hours to prepare, battle until Sunday 21:00, the rewards, and the end. */
const PHASES = [5 * HOUR, 6 * DAY + 16 * HOUR, 2 * HOUR, HOUR];
/** What the keenest resident wins in a day. */
const RESIDENT_DAY = 130;

interface ZoneRecord {
  /** Milliseconds by which the debug command has put this zone's event ahead of the calendar. */
  shift: number;
  /** The round whose battle phase has begun and is not settled. */
  unsettled?: number;
  champion?: { uid: string; score: number };
}

export const zoneRecords = shared<ZoneRecord>('crossArena', () => ({ shift: 0 }));
const shiftOf = (world: World) => zoneRecords.read(world)?.shift ?? 0;
const mondayBefore = (time: number) => calendar.next({ hour: 0, weekday: 1 }, time) - WEEK;

/** The same week in every zone, whatever its age. */
export const schedule = periods('crossArenaRounds', world => ({
  firstDay: 1 + (mondayBefore(world.openTime) - calendar.midnight(world.openTime)) / DAY,
  hour: -shiftOf(world) / HOUR,
  rounds: [{ id: ACTIVITY_ID, phases: PHASES }],
}));

/** A round is known by the Monday on which it began. */
export function eventOf(world: World): { round: number; state: serverproto.CrossArenaState; stateEnd: number } {
  const period = schedule.current(world);
  const round = mondayBefore(world.now + shiftOf(world));
  return { round, state: period ? CAS_Prepare + period.phase : 0, stateEnd: period?.phaseEnd ?? 0 };
}

/** The round that is being fought; refuses outside the battle phase. */
export function battleRound(world: World): number {
  const { round, state } = eventOf(world);
  return state === CAS_Start ? round : refuse(serverproto.ErrorCode.ERROR_ARENA_NOT_IN_SEASON);
}

/** Puts the zone's event forward to the next beginning of a state. */
export function skipTo(world: World, state: number): void {
  if (!PHASES[state - CAS_Prepare]) refuse();
  const now = world.now + shiftOf(world);
  const start = mondayBefore(now) + PHASES.slice(0, state - CAS_Prepare).reduce((a, b) => a + b, 0);
  // Whole hours, which the plan takes without rounding.
  zoneRecords.edit(world).shift += Math.ceil((start - now + (start > now ? 0 : WEEK)) / HOUR) * HOUR;
  world.schedule('crossArenaRounds', '', world.now);
}

/** The zones that meet in one event. */
export function zonesOf(world: World): World[] {
  const group = zoneGroups.find(({ zones }) => zones.some(({ id }) => id === world.zone));
  return group?.zones.map(({ id }) => world.inZone(id)) ?? [world];
}

export const zoneName = ({ game }: World, zone: number): string => game.zones.get(zone)?.name ?? '';

const crossLadder = ladder('crossArena', (world, resident, round) => {
  if (resident.level < unlockLevel(world.game.tables, EUnlockId.crossArena)) return undefined;
  return RESIDENT_DAY * diligence(world, resident) * (1 + (hoursSince(world, round) * HOUR) / DAY);
});

/** Players' scores lie in their own zones. */
export const scores = {
  of: (world: World, round: number, uid: string) => crossLadder.scoreOf(world.inZone(zoneOf(uid)), round, uid),
  move: (world: World, round: number, uid: string, points: number) =>
    crossLadder.move(world.inZone(zoneOf(uid)), round, uid, points),
  /** Not before the next round: the other zones of the group still read it for their own rewards. */
  forget: crossLadder.forget,
  /** The ranking of all zones of the group. */
  all: (world: World, round: number): Place[] =>
    zonesOf(world)
      .flatMap(zone => crossLadder.during(round).all(zone))
      .sort((a, b) => b.score - a.score)
      .map((place, i) => ({ ...place, rank: i + 1 })),
};
