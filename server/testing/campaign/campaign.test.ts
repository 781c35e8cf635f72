import { expect, it } from 'vitest';
import { buildTables } from '../../../content';
import { Tables } from '../../game/Tables';
import { playCampaign } from './campaign';
import type { Day } from './Diary';
import { Diary } from './Diary';
import { players } from './habits';
import { faultsOf } from './verdict';

const habits = players.diligent;

it('the first hour of a player who does not pay is dense', async () => {
  const { diary } = await playCampaign({ habits, seed: 1, goesOn: () => false });
  const [day] = diary.days;
  expect(day!.idle).toBeLessThan(2);
  expect(day!.steps).toBeGreaterThanOrEqual(30);
  expect(day!.levels).toBeGreaterThanOrEqual(20);
  expect(diary.opened.size).toBeGreaterThanOrEqual(40);
  const news = [...diary.steps.values(), ...diary.opened.values()].map(({ minute }) => minute).sort((a, b) => a - b);
  const pauses = [...news, 60].map((minute, index) => minute - (news[index - 1] ?? 0));
  expect(Math.max(...pauses), 'minutes without a finished step or a new function').toBeLessThan(15);
});

it('the verdict names a day without progress, a step that takes too long, and what never opens', () => {
  const diary = new Diary();
  for (let day = 1; day <= habits.lastDay; day++) {
    const level = day === 8 ? 7 : day;
    const steps = day >= 6 && day <= 12 ? 6 : day;
    diary.days.push({
      day,
      level,
      steps,
      levels: 0,
      bosses: 0,
      floors: 0,
      power: day,
      task: `task ${steps + 1}`,
      idle: { 3: 10, 20: 10, 30: 20 }[day] ?? 0,
    } as Day);
  }
  const tables = new Tables(buildTables());
  for (const { Id } of tables.rows('FunUnlockCfg'))
    diary.opened.set(Id, { day: Id === 15 ? 99 : 1, minute: 0, level: 1 });
  expect(faultsOf(diary, tables, habits)).toEqual([
    expect.stringContaining('On day 3 there was nothing to do for 10 minutes'),
    expect.stringContaining('Day 8 brought no'),
    expect.stringContaining('The step "task 7" of the main line'),
    expect.stringContaining('On day 30 there was nothing to do for 20 minutes'),
    expect.stringContaining('still stood at "task 36"'),
    expect.stringContaining('Function 15'),
  ]);
});
