import type { Tables } from '../../game/Tables';
import type { Diary } from './Diary';
import type { Habits } from './habits';

/** Players with fewer minutes a day may have a day without visible progress. */
const SHORT_DAY = 30;
const FIRST_WEEK = 7;
/** The share of a day's play for which there may be nothing to do. Later on, fast players may run out of stamina. */
const idleShare = (day: number) => (day <= FIRST_WEEK ? 0.1 : 0.25);
/** The days after the main line that are played and judged as well. */
export const AFTERWARDS = 7;

function closedFunctions(diary: Diary, tables: Tables) {
  return tables.rows('FunUnlockCfg').filter(({ Id, ForceClose }) => !ForceClose && !diary.opened.has(Id));
}

export function isComplete(diary: Diary, tables: Tables): boolean {
  return diary.steps.size === tables.rows('MainTaskCfg').length && !closedFunctions(diary, tables).length;
}

/** Whether the player has seen enough of the time after the main line, too. */
export function isOver(diary: Diary, tables: Tables): boolean {
  const marks = [...diary.steps.values(), ...diary.opened.values()];
  return isComplete(diary, tables) && diary.days.length >= Math.max(...marks.map(({ day }) => day)) + AFTERWARDS;
}

/** What is wrong with the days played so far. Power alone is no progress: players must see that they got further. */
export function faultsOf(diary: Diary, tables: Tables, { visits, lastDay, longestStep }: Habits): string[] {
  const { days } = diary;
  const faults: string[] = [];
  const minutes = visits.reduce((sum, [, length]) => sum + length, 0);
  for (const [index, today] of days.entries()) {
    const yesterday = days[index - 1];
    const marks = ['level', 'steps', 'levels', 'bosses', 'floors'] as const;
    if (minutes >= SHORT_DAY && yesterday && marks.every(mark => today[mark] === yesterday[mark])) {
      faults.push(`Day ${today.day} brought no role level, task, adventure level, boss or floor.`);
    }
    if (today.idle > minutes * idleShare(today.day)) {
      faults.push(`On day ${today.day} there was nothing to do for ${Math.round(today.idle)} minutes.`);
    }
    const isStuck = today.task && today.steps === days[index - longestStep]?.steps;
    if (isStuck && today.steps !== days[index - longestStep - 1]?.steps) {
      faults.push(`The step "${today.task}" of the main line was not done in ${longestStep} days.`);
    }
  }
  const last = days[lastDay - 1];
  if (!last) return faults;
  if (last.task) faults.push(`On day ${lastDay} the main line still stood at "${last.task}".`);
  for (const { Id, FunName, UnlockCond, ForceClose } of tables.rows('FunUnlockCfg')) {
    if (ForceClose || (diary.opened.get(Id)?.day ?? Number.POSITIVE_INFINITY) <= lastDay) continue;
    faults.push(`Function ${Id} (${FunName}, "${UnlockCond}") had not opened by day ${lastDay}.`);
  }
  return faults;
}
