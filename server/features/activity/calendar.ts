import { EUnlockId, EAcitivityType as Kind } from '../../../src/core/Enums';
import { calendar, DAY, HOUR } from '../../game/calendar';
import type { ActivityRun } from '../../game/events';
import { periods } from '../../game/periods';
import { refuse } from '../../game/requests';
import { shared } from '../../game/shared';
import type { World } from '../../game/World';

/** Activities that take turns, so that at most one of them runs. */
export interface Track {
  type: Kind;
  /** Rows of `ActivityCfg` or `ActivityNewCfg`. The first one names the track. */
  ids: readonly [number, ...number[]];
  /** The day of the zone, from 1, on which the first run begins. */
  firstDay: number;
  days: number;
  /** Days between two runs. */
  pause?: number;
  once?: boolean;
  /** A role takes part only once this function is open. */
  unlock?: number;
}

/** The function of the battle pass, the opening activities and the luck dice. */
const ACTIVITIES = EUnlockId.activities;

const weekly = { firstDay: 1, days: 7, unlock: ACTIVITIES };

/** When each activity runs, by the age of the zone. The guild war and the cross-server arena keep their own times. */
export const tracks: readonly Track[] = [
  // Payments count from the first minute, although the windows open later.
  { type: Kind.RECHARGE_ACCUMULATE, ids: [2001, 2002, 2004], firstDay: 1, days: 7 },
  { type: Kind.RECHARGE_ACCUMULATE_DAY, ids: [2003], firstDay: 1, days: 14 },
  { type: Kind.CELEBRATION, ids: [4001], firstDay: 1, days: 14, once: true },
  { ...weekly, type: Kind.PASS_WEEK, ids: [3001, 3002, 3009] },
  { ...weekly, type: Kind.PASS_MONTH, ids: [3003], days: 28 },
  { ...weekly, type: Kind.TASK, ids: [3004], days: 28 },
  { ...weekly, type: Kind.SIGNIN, ids: [3005] },
  { ...weekly, type: Kind.GIFT, ids: [3006, 3007, 3008] },
  { ...weekly, type: Kind.OPENING, ids: [4002], once: true },
  { ...weekly, type: Kind.LUCK, ids: [5001, 5002, 5003, 5004, 5005, 5006], firstDay: 2, days: 5, pause: 2 },
  { type: Kind.CARD_CALL, ids: [7001], firstDay: 1, days: 7, pause: 21, unlock: EUnlockId.cardBattles },
  { type: Kind.CARD_CALL_NEW, ids: [9001], firstDay: 15, days: 7, pause: 21, unlock: EUnlockId.seasons },
  { type: Kind.CARD_CALL_NEW, ids: [9002], firstDay: 8, days: 7, pause: 7, unlock: EUnlockId.seasons },
  ...[8001, 8002, 8003, 8004, 8005, 8006, 8007, 8008].map(
    (id, index): Track => ({
      type: Kind.TIME_LIMITED_GIFT,
      ids: [id],
      firstDay: 2 + 3 * index,
      days: 4,
      pause: 24,
      unlock: EUnlockId.timeLimitedGifts,
    }),
  ),
];

export const trackOf = (activityId: number): Track | undefined => tracks.find(({ ids }) => ids.includes(activityId));

/** Runs begin and end with the game's day, at five o'clock. */
const plans = new Map(
  tracks.map(track => {
    const { ids, firstDay, days, pause = 0, once = false } = track;
    const rounds = ids.map(id => ({ id, phases: [days * DAY], pause: pause * DAY }));
    const plan = periods(`activity/${ids[0]}`, ({ openTime }) => {
      const hour = (calendar.dayStart(calendar.day(openTime)) - calendar.midnight(openTime)) / HOUR;
      return { firstDay, hour, rounds, once };
    });
    return [track, plan];
  }),
);

/** What the debug command has done to a track: planned runs that began up to `since` are off, `forced` runs instead. */
type Override = { since: number; forced?: ActivityRun };

const overrides = shared<{ revision: number; byTrack: Record<number, Override> }>('activityOverrides', () => ({
  revision: 0,
  byTrack: {},
}));

/** Changes whenever the calendar of the zone is overridden. */
export const calendarRevision = (world: World): number => overrides.read(world)?.revision ?? 0;

/** The run of a track in the zone, and when to look again. */
export function lookUp(world: World, track: Track): { run: ActivityRun | undefined; until: number } {
  const { since = 0, forced } = overrides.read(world)?.byTrack[track.ids[0]] ?? {};
  if (forced && world.now < forced.end) return { run: forced, until: forced.end };
  const plan = plans.get(track)!;
  const period = plan.current(world);
  const planned = period && period.start > since;
  return {
    run: planned ? { type: track.type, id: period.id, start: period.start, end: period.end } : undefined,
    until: plan.nextChange(world) ?? Number.MAX_SAFE_INTEGER,
  };
}

/** Begins an activity anew for the whole zone, for its usual days or for some hours, or ends the run of its track. */
export function override(world: World, id: number, running: boolean, hours = 0): void {
  const track = trackOf(id) ?? refuse();
  const { now } = world;
  const end = hours ? now + hours * HOUR : calendar.dayStart(calendar.day(now) + track.days);
  const record = overrides.edit(world);
  record.revision++;
  record.byTrack[track.ids[0]] = { since: now, ...(running && { forced: { type: track.type, id, start: now, end } }) };
}
