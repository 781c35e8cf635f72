import type { Tables } from '../../game/Tables';
import type { Day, Diary, Moment } from './Diary';

/** The columns of the day-by-day table with their widths. */
const columns: [title: string, width: number, cell: (day: Day, tables: Tables) => string | number][] = [
  ['day', 3, ({ day }) => day],
  ['level', 6, ({ level }) => level],
  ['step', 5, ({ steps }) => steps],
  ['chapter', 8, ({ levels }, tables) => chapterOf(tables, levels)],
  ['boss', 5, ({ bosses }) => bosses],
  ['floor', 6, ({ floors }) => floors],
  ['anvil', 6, ({ anvil }) => anvil],
  ['power', 11, ({ power }) => power],
  ['attack', 9, ({ attack }) => attack],
  ['stamina', 8, ({ stamina }) => stamina],
  ['idle', 5, ({ idle }) => `${Math.round(idle)}'`],
];

function chapterOf(tables: Tables, levels: number): string {
  const last = tables.rows('LevelCfg')[levels - 1];
  return last ? `${last.Chapter}-${last.Order}` : '-';
}

const when = ({ day, minute, level }: Moment) => `day ${day}, ${minute.toFixed(0).padStart(2)}', level ${level}`;

export const heading = `${columns.map(([title, width]) => title.padStart(width)).join('')}  next task | opened`;

/** The line of the table for the last day played. */
export function lastDayLine(diary: Diary, tables: Tables): string {
  const today = diary.days.at(-1)!;
  const cells = columns.map(([, width, cell]) => String(cell(today, tables)).padStart(width));
  const opened = [...diary.opened].filter(([, { day }]) => day === today.day);
  const names = opened.map(([id]) => tables.row('FunUnlockCfg', id)!.FunName);
  return `${cells.join('')}  ${today.task || '-'}${names.length ? ` | ${names.join(' ')}` : ''}`;
}

/** When each function opened, each step was done, and each opponent was met and beaten. */
export function details(diary: Diary, tables: Tables): string[] {
  const titleOf = (step: number) => tables.row('TaskCfg', tables.row('MainTaskCfg', step)!.TaskId)!.TaskTitle;
  return [
    ...[...diary.opened].map(([id, at]) => `function ${id} ${tables.row('FunUnlockCfg', id)!.FunName}: ${when(at)}`),
    ...[...diary.steps].map(([step, at]) => `step ${step} ${titleOf(step)}: ${when(at)}`),
    ...[...diary.meetings]
      .sort(([a], [b]) => a.localeCompare(b, 'en', { numeric: true }))
      .map(
        ([name, { first, won, wins, losses }]) =>
          `${name}: met ${when(first)}; ${won ? `beaten ${when(won)}` : 'not beaten'}; ${wins} won, ${losses} lost`,
      ),
  ];
}
