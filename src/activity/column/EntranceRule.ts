import type { EAcitivityType, EUnlockId } from '../../core/Enums';
import type { Waiting } from '../../ui/redpoint/checks';
import type { EntranceRow } from './ActivityEntCFGUtils';

/** What an icon of the activity column does. Each function gets the entrance's row. */
export interface EntranceRule {
  /** The function that must be open, unless the row names one. */
  unlock?: EUnlockId;
  /** One of these kinds must be running, for the row's activity if it has one. */
  types?: readonly EAcitivityType[];
  /** A further condition for showing. */
  when?(row: EntranceRow): boolean;
  /** Seconds left, 0 for none. During the last day they replace the name. */
  timer?(row: EntranceRow): number;
  /** The time left always replaces the name, in days while it is long. */
  alwaysTimed?: boolean;
  redPoint?(row: EntranceRow): Waiting;
  /** May reject with a `Refusal`, which is dropped. */
  tap(row: EntranceRow): unknown;
  /** Once, when the main screen has started. */
  start?(): unknown;
  /** Opens a window by itself if it is due: when the icon shows at the start, or each time that it appears. */
  popup?: { on: 'start' | 'appear'; open(row: EntranceRow): unknown };
}

/** The smallest of the timers that run; 0 when none does. */
export function earliest(timers: readonly number[]): number {
  const running = timers.filter(seconds => seconds > 0);
  return running.length ? Math.min(...running) : 0;
}
