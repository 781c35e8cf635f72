import { serverproto } from '../../../src/net/schema';
import type { Tables } from '../../game/Tables';
import type { Day, Diary, Meeting, Moment } from './Diary';
import type { Habits } from './habits';
import { best } from './power';

/** The columns of the day-by-day table with their widths. */
const columns: [title: string, width: number, cell: (day: Day, tables: Tables) => string | number][] = [
  ['day', 3, ({ day }) => day],
  ['level', 6, ({ level }) => level],
  ['steps', 6, ({ steps }) => steps],
  ['chapter', 8, ({ levels }, tables) => chapterOf(tables, levels)],
  ['boss', 5, ({ bosses }) => bosses],
  ['floor', 6, ({ floors }) => floors],
  ['anvil', 6, ({ anvil }) => anvil],
  ['power', 11, ({ power }) => power],
  ['attack', 9, ({ attack }) => attack],
  ['stamina', 8, ({ stamina }) => stamina],
  ['idle', 5, ({ idle }) => `${Math.round(idle)}'`],
  ['rounds', 7, ({ duel }) => duel.rounds.toFixed(1)],
  ['skills', 7, ({ duel }) => duel.skills.toFixed(2)],
  ['quick', 6, ({ duel }) => `${Math.round(100 * duel.quickerWins)} %`],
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

/** How long each step of the main line took: days, and minutes of play. */
function stands(diary: Diary, tables: Tables, minutesADay: number) {
  let before: Moment = { day: 1, minute: 0, level: 1 };
  return [...diary.steps].map(([step, done]) => {
    const days = done.day - before.day;
    const minutes = days * minutesADay + done.minute - before.minute;
    before = done;
    const { TaskTitle, TaskCondition } = tables.row('TaskCfg', tables.row('MainTaskCfg', step)!.TaskId)!;
    return { step, title: TaskTitle, event: Number.parseInt(TaskCondition, 10), days, minutes };
  });
}

const { Base_Level, Risk_Battle_Level, Open_Chest_Count, Decompose_Equip_Count, Chest_Level } = serverproto.TaskEvent;
/** What a player does by and by, whatever the main line asks for. */
const GROWTH = [Base_Level, Risk_Battle_Level, Open_Chest_Count, Decompose_Equip_Count, Chest_Level];

const CURRENCIES = [1, 2, 4, 6, 20, 10, 9, 33, 100, 102, 22, 32, 153];
const WEEK = 7;

/** The currencies of which there is more than is spent in a week, with the weeks that they would last. */
function piles({ ledgers }: Diary, tables: Tables): string {
  const week = ledgers.slice(-WEEK);
  const entries = CURRENCIES.flatMap(id => {
    const spent = week.reduce((sum, day) => sum + (day.get(id)?.[1] ?? 0), 0);
    const stock = week.findLast(day => day.has(id))?.get(id)?.[2] ?? 0;
    const weeks = spent ? `${(stock / spent).toFixed(1)} weeks` : 'none spent';
    return stock > spent ? [`${tables.row('ItemCfg', id)?.Name ?? id} (${weeks})`] : [];
  });
  return entries.join(', ') || 'nothing';
}

/** The whole campaign in lines: progress and stands, currencies, battles. */
export function summary(diary: Diary, tables: Tables, { visits }: Habits): string[] {
  const all = stands(
    diary,
    tables,
    visits.reduce((sum, [, minutes]) => sum + minutes, 0),
  );
  const longest = (list: typeof all, by: 'days' | 'minutes') => {
    const top = best(list, one => one[by]);
    return top
      ? `step ${top.step} ${top.title} (${top.days} days, ${Math.round(top.minutes)} minutes of play)`
      : 'none';
  };
  const mean = (value: (duel: Day['duel']) => number) =>
    (diary.days.reduce((sum, { duel }) => sum + value(duel), 0) / diary.days.length).toFixed(1);
  const marks = [3, 7, 10, 14, 28].flatMap(day => diary.days[day - 1] ?? []);
  const kinds = new Map<string, Meeting[]>();
  for (const [name, meeting] of diary.meetings) {
    const kind = name.replace(/ [\d-]+$/, '');
    kinds.set(kind, [...(kinds.get(kind) ?? []), meeting]);
  }
  const total = (meetings: Meeting[], value: (one: Meeting) => number) =>
    meetings.reduce((sum, one) => sum + value(one), 0);
  return [
    ...marks.map(({ day, level, steps }) => `day ${day}: level ${level}, ${steps} steps`),
    `last step: ${all.at(-1)?.step} on day ${[...diary.steps.values()].at(-1)?.day}`,
    `longest stand: ${longest(all, 'days')}`,
    `longest stand at a feature: ${longest(
      all.filter(({ event }) => !GROWTH.includes(event)),
      'minutes',
    )}`,
    `fights with equals: ${mean(({ rounds }) => rounds)} rounds, ${mean(({ skills }) => skills)} own skills, ${mean(
      ({ quickerWins }) => 100 * quickerWins,
    )} % won by the quicker one`,
    `idle minutes: ${diary.days.map(({ idle }) => Math.round(idle)).join(' ')}`,
    `piles up: ${piles(diary, tables)}`,
    ...(diary.paid ? [`paid: ${diary.paid} yuan`] : []),
    ...CURRENCIES.map(id => {
      const days = marks.map(({ day }) => (diary.ledgers[day - 1]?.get(id) ?? [0, 0, 0]).map(Math.round));
      return `${tables.row('ItemCfg', id)?.Name ?? id}: ${days.map(([income, outlay, stock]) => `${income} / ${outlay} (${stock})`).join(' | ')}`;
    }),
    ...[...kinds].map(([kind, meetings]) => {
      const battles = total(meetings, ({ wins, losses }) => wins + losses);
      const rounds = total(meetings, one => one.rounds) / battles;
      const won = (100 * total(meetings, ({ wins }) => wins)) / battles;
      return `${kind}: ${battles} battles, ${rounds.toFixed(1)} rounds, ${won.toFixed(0)} % won`;
    }),
  ];
}
