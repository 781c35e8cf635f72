import { calendar } from './calendar';
import { part, withMissing } from './Role';
import type { Turn } from './Turn';

/**
 * A role's state that begins anew whenever `periodOf` gives a higher number, such as that of a season.
 * A clock that is put back renews nothing. `first` gets what the role had in the period before.
 */
export function renewing<T extends object>(
  name: string,
  periodOf: (turn: Turn) => number,
  first: (turn: Turn, last?: T) => T,
): (turn: Turn) => T {
  const stored = part<{ period: number; state?: T }>(name, () => ({ period: 0 }));
  let latest: T | undefined;
  return turn => {
    const slot = stored(turn.role);
    const period = periodOf(turn);
    if (period > slot.period) Object.assign(slot, { period, state: first(turn, slot.state) });
    if (!slot.state) slot.state = first(turn);
    else if (slot.state !== latest) withMissing(slot.state, first(turn));
    latest = slot.state;
    return slot.state;
  };
}

/** A role's state that begins anew at five o'clock. `Feature.newDay` is the place to tell the client. */
export function daily<T extends object>(name: string, first: (turn: Turn, last?: T) => T): (turn: Turn) => T {
  return renewing(name, ({ now }) => calendar.day(now), first);
}

/** A role's state that begins anew at five o'clock on Monday. */
export function weekly<T extends object>(name: string, first: (turn: Turn) => T): (turn: Turn) => T {
  return renewing(name, ({ now }) => calendar.week(now), first);
}

const lastSeen = part<{ day: number; week: number }>('calendar', () => ({ day: 0, week: 0 }));

/** Runs the features' hooks for a new week and a new day, if one has begun since the last work on the role. */
export function turnCalendar(turn: Turn): void {
  const last = lastSeen(turn.role);
  const day = calendar.day(turn.now);
  if (day <= last.day) return;
  const week = calendar.week(turn.now);
  const isNewWeek = week > last.week;
  const daysPassed = last.day ? day - last.day : 0;
  Object.assign(last, { day, week });
  if (isNewWeek) for (const feature of turn.game.features) feature.newWeek?.(turn);
  for (const feature of turn.game.features) feature.newDay?.(turn, daysPassed);
}
