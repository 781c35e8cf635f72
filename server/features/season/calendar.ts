import type { ESeasonType } from '../../../src/core/Enums';
import { DAY, HOUR } from '../../game/calendar';
import { type Period, type Plan, periods } from '../../game/periods';
import type { Tables } from '../../game/Tables';
import type { World } from '../../game/World';

/** A season begins at five in the morning and ends on its seventh day at ten in the evening. */
const PAUSE = 7 * HOUR;
export const SEASON_LENGTH = 7 * DAY - PAUSE;

/** One run of a season. Times are milliseconds. */
export interface Season {
  /** Its row in `SeasonCfg`. */
  id: number;
  type: ESeasonType;
  start: number;
  end: number;
}

/** The ids of the seasons from the table's first row on, each followed by its `NextActivityId`. */
export function seasonOrder(tables: Tables): number[] {
  const order = new Set<number>();
  let row: { Id: number; NextActivityId: number } | undefined = tables.rows('SeasonCfg')[0];
  while (row && !order.has(row.Id)) {
    order.add(row.Id);
    row = tables.row('SeasonCfg', row.NextActivityId);
  }
  return [...order];
}

/** Every request asks for the plan. */
const plans = new WeakMap<Tables, Plan>();

export const seasonPeriods = periods('seasons', ({ game: { tables } }) => {
  let plan = plans.get(tables);
  if (!plan) {
    const rounds = seasonOrder(tables).map(id => ({ id, phases: [SEASON_LENGTH], pause: PAUSE }));
    plan = { firstDay: 2, hour: 5, rounds };
    plans.set(tables, plan);
  }
  return plan;
});

export function seasonOfPeriod(tables: Tables, period: Period | undefined): Season | undefined {
  const row = period && tables.row('SeasonCfg', period.id);
  return row && { id: row.Id, type: row.Type, start: period.start, end: period.end };
}

/** Nothing during a pause. */
export function runningSeason(world: World): Season | undefined {
  return seasonOfPeriod(world.game.tables, seasonPeriods.current(world));
}

/** The season that runs, or else the one that comes next. */
export function announcedSeason(world: World): Season | undefined {
  return runningSeason(world) ?? seasonOfPeriod(world.game.tables, seasonPeriods.next(world));
}

/** Tells one run of a season from its neighbours, in 31 bits. */
export function runId({ id, start }: Season): number {
  return (Math.floor(start / 1000) * 100 + (id % 100)) % 2 ** 31;
}
