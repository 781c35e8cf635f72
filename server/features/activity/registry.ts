import { type Properties, serverproto } from '../../../src/net/schema';
import { SECOND } from '../../game/calendar';
import type { ActivityRun } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { part } from '../../game/Role';
import { renewing } from '../../game/renewing';
import { refuse } from '../../game/requests';
import { numberGroups, type Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { isUnlocked } from '../unlocks';
import { calendarRevision, lookUp, override, trackOf, tracks } from './calendar';

const { ERROR_ACTIVITIES_NOT } = serverproto.ErrorCode;
const { Starting, End } = serverproto.ActivityStatus;

interface Joined {
  /** The role's latest run of each track, by the track's first id. */
  runs: Record<number, ActivityRun & { over: boolean }>;
  /** The calendar need not be asked before this time, unless it was overridden or a function has opened. */
  until: number;
  revision: number;
  functions: number;
}

const joinedOf = part<Joined>('activities', () => ({ runs: {}, until: 0, revision: 0, functions: 0 }));

const functions = [...new Set(tracks.flatMap(({ unlock }) => unlock ?? []))];

/** The role's running activities of a kind (`EAcitivityType`). Only role activities can be several. */
export function activityRuns({ role }: Turn, type: number): ActivityRun[] {
  return Object.values(joinedOf(role).runs).filter(run => run.type === type && !run.over);
}

export const activityRun = (turn: Turn, type: number): ActivityRun | undefined => activityRuns(turn, type)[0];

/** The run of one activity; nothing while it does not run for the role. */
export function activityRunById({ role }: Turn, id: number): ActivityRun | undefined {
  return Object.values(joinedOf(role).runs).find(run => run.id === id && !run.over);
}

/** The run of a kind. Refuses while there is none, and when the request names another activity. */
export function requireActivity(turn: Turn, type: number, id?: number): ActivityRun {
  return activityRuns(turn, type).find(run => id === undefined || run.id === id) ?? refuse(ERROR_ACTIVITIES_NOT);
}

const latest = ({ role }: Turn, type: number) => Object.values(joinedOf(role).runs).find(run => run.type === type);

/** The head of a kind's record: its latest run, also when that is over. Nothing before the first. */
export function activityBase(turn: Turn, type: number): Properties<serverproto.ActivityBase> | undefined {
  const run = latest(turn, type);
  return run && { id: run.id, status: run.over ? End : Starting, endTime: Math.floor(run.end / SECOND) };
}

/** A role's state that begins anew with each run of a kind. */
export function activityState<T extends object>(name: string, type: number, first: () => T): (turn: Turn) => T {
  return renewing(name, turn => latest(turn, type)?.start ?? 0, first);
}

/** What players know an activity by. */
export const activityName = (tables: Tables, id: number): string =>
  (tables.row('ActivityNewCfg', id) ?? tables.row('ActivityCfg', id))?.Name ?? '';

/** The tasks of all `ActivityTaskCfg` rows of an activity. */
export function activityTaskIds(tables: Tables, activityId: number): number[] {
  const rows = tables.rows('ActivityTaskCfg').filter(({ ActivityId }) => ActivityId === activityId);
  return rows.flatMap(({ TaskId }) => numberGroups(TaskId).flat());
}

/** Brings the role's runs in line with the calendar, and tells the features of each end and beginning. */
function follow(turn: Turn): void {
  const { role, game } = turn;
  const joined = joinedOf(role);
  const revision = calendarRevision(turn);
  const open = functions.filter(id => isUnlocked(role, id)).length;
  if (turn.now < joined.until && revision === joined.revision && open === joined.functions) return;
  Object.assign(joined, { revision, functions: open, until: Number.MAX_SAFE_INTEGER });
  const end = (run: Joined['runs'][number]) => {
    if (run.over) return;
    run.over = true;
    for (const { on } of game.features) on?.activityEnded?.(turn, run);
  };
  // The calendar may have changed: a run belongs to the track that has its activity now, or is over.
  for (const [key, run] of Object.entries(joined.runs)) {
    const name = trackOf(run.id)?.ids[0];
    if (name === Number(key)) continue;
    if (name) joined.runs[name] ??= run;
    else end(run);
    delete joined.runs[Number(key)];
  }
  for (const track of tracks) {
    if (track.unlock && !isUnlocked(role, track.unlock)) continue;
    const { run, until } = lookUp(turn, track);
    joined.until = Math.min(joined.until, until);
    const before = joined.runs[track.ids[0]];
    // Also when it is over: a clock that is put back begins nothing a second time.
    if (before && before.start === run?.start) continue;
    if (before) end(before);
    if (!run || (before && run.start < before.start)) continue;
    joined.runs[track.ids[0]] = { ...run, over: false };
    for (const { on } of game.features) on?.activityBegan?.(turn, run);
  }
}

/** Which activities run for a role. Features listen with `on.activityBegan` and `on.activityEnded`. */
export const activityRegistry: Feature = {
  settle: follow,
  online: follow,

  commands: {
    /** `activity 4001 1` begins an activity anew, `activity 4001 1 3` for three hours, `activity 4001 0` ends it. */
    activity(turn, [id = 0, running = 1, hours = 0]) {
      override(turn, id, running > 0, hours);
      follow(turn);
    },
  },
};
