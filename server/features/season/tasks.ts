import type { Properties, serverproto } from '../../../src/net/schema';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import type { Amount } from '../items';
import { retireTasks, startTasks } from '../tasks';
import type { Season } from './calendar';
import { gameOf } from './SeasonGame';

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
  return groupsOf(turn, season)
    .filter(({ isDaily }) => isDaily)
    .flatMap(({ style, task }) => {
      const unclaimed = retireTasks(turn, style, task);
      startTasks(turn, style, task);
      return unclaimed;
    });
}

/** Gives the rewards that were earned but not claimed. */
export function endTasks(turn: Turn, season: Season): Amount[] {
  const style = gameOf(turn, season.type)?.taskType;
  return style ? retireTasks(turn, style) : [];
}
