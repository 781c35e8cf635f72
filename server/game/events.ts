import type { serverproto } from '../../src/net/schema';
import type { Order } from './goods';
import { part, type Role } from './Role';
import type { Turn } from './Turn';

type TaskEvent = serverproto.TaskEvent;

/** One run of an activity. `type` is an `EAcitivityType`, `id` its row; times are milliseconds. */
export interface ActivityRun {
  type: number;
  id: number;
  start: number;
  end: number;
}

/** What a feature can listen to: the ledger, payments, and every event that tasks count. */
export type Listeners = {
  gained?(turn: Turn, itemId: number, count: number): void;
  spent?(turn: Turn, itemId: number, count: number): void;
  /** An order for money has been delivered. */
  paid?(turn: Turn, order: Order): void;
  /** The card call has drawn a card, or pieces of one. A guaranteed card counts too. */
  cardDrawn?(turn: Turn, quality: number, pieces: number): void;
  /** An activity has begun or ended for the role. During `activityEnded` its state is still that of the old run. */
  activityBegan?(turn: Turn, run: ActivityRun): void;
  activityEnded?(turn: Turn, run: ActivityRun): void;
} & { [Event in TaskEvent]?: (turn: Turn, times: number, option: number) => void };

/** How often something has happened in a role's life, by event and by "event:option". */
const counters = part<Record<string, number>>('events', () => ({}));

const keyOf = (event: TaskEvent, option: number) => (option ? `${event}:${option}` : String(event));

/** Something has happened that tasks and other features may wait for. `option` narrows it down, as in a task's cell. */
export function happen(turn: Turn, event: TaskEvent, times = 1, option = 0): void {
  const counted = counters(turn.role);
  for (const key of new Set([keyOf(event, 0), keyOf(event, option)])) counted[key] = (counted[key] ?? 0) + times;
  for (const { on } of turn.game.features) on?.[event]?.(turn, times, option);
}

/** How often an event has happened since the role was created. */
export function timesOf(role: Role, event: TaskEvent, option = 0): number {
  return counters(role)[keyOf(event, option)] ?? 0;
}
