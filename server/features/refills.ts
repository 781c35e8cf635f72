import { MINUTE } from '../game/calendar';
import { part } from '../game/Role';
import type { Turn } from '../game/Turn';
import { give, owned } from './items';

/** By item: the time from which the next one is counted. */
const since = part<Record<number, number>>('refills', () => ({}));

/**
 * Gives one more of a ticket for each `every` milliseconds that the role has held fewer than `max`. The first call
 * fills it up. Call it in `settle`; the result is the time of the next ticket, or 0 when the role has enough.
 */
export function refill(turn: Turn, itemId: number, { every, max }: { every: number; max: number }): number {
  const times = since(turn.role);
  const start = times[itemId];
  const missing = Math.max(0, max - owned(turn.game.tables, turn.role, itemId));
  const due = start === undefined ? missing : Math.min(missing, Math.max(0, Math.floor((turn.now - start) / every)));
  const isFull = start === undefined || due === missing;
  // To the minute, so that a request that changes nothing else seldom writes the role.
  const from = isFull ? turn.now - (turn.now % MINUTE) : start + due * every;
  times[itemId] = from;
  if (due) give(turn, [{ key: itemId, value: due }]);
  return due === missing ? 0 : from + every;
}
