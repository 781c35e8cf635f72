import type { Properties, serverproto } from '../../../src/net/schema';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts } from '../items';
import { retireTasks, startTasks, tasksOfType } from '../tasks';
import type { Season } from './calendar';
import { gameOf } from './SeasonGame';

/** The state of a task that is finished but not claimed. */
const DONE = 1;

function groupsOf(turn: Turn, season: Season) {
  const style = gameOf(turn, season.type)?.taskType;
  if (!style) return [];
  return turn.game.tables
    .rows('SeasonPetTaskCfg')
    .filter(({ SeasonId }) => SeasonId === season.id)
    .map(row => ({ configId: row.Id, style, task: numberGroups(row.TaskList).flat(), isDaily: row.IsReset === 1 }));
}

export function taskGroups(turn: Turn, season: Season): Properties<serverproto.StageTaskData>[] {
  return groupsOf(turn, season).map(({ configId, style, task }) => ({ configId, style, task }));
}

export function beginTasks(turn: Turn, season: Season): void {
  for (const { style, task } of groupsOf(turn, season)) startTasks(turn, style, task);
}

/** Begins the daily groups anew. Gives the rewards that were earned but not claimed. */
export function renewTasks(turn: Turn, season: Season): Amount[] {
  const unclaimed: Amount[] = [];
  for (const { style, task, isDaily } of groupsOf(turn, season)) {
    if (!isDaily) continue;
    for (const { id, state } of tasksOfType(turn.role, style)) {
      if (state === DONE && task.includes(id)) unclaimed.push(...amounts(turn.game.tables.row('TaskCfg', id)!.Reward));
    }
    startTasks(turn, style, task);
  }
  return unclaimed;
}

/** Gives the rewards that were earned but not claimed. */
export function endTasks(turn: Turn, season: Season): Amount[] {
  const style = gameOf(turn, season.type)?.taskType;
  return style ? retireTasks(turn, style) : [];
}
