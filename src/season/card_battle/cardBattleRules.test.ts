import { expect, it } from 'vitest';
import { fullHitPoints, scoreOf, simulateFight } from './cardBattleRules';

/** Hit points of each card, negative for one that hits the weak point and 0 for an empty slot. */
it.each<[cards: number[], boss: number, strikes: [damage: number, left: number][], bossLeft: number | undefined]>([
  [[0, 0, 0], 50, [], undefined],
  [[40], 0, [], undefined],
  [[40], 40, [[40, 0]], 0],
  [
    [30, 0, 50],
    60,
    [
      [30, 0],
      [30, 20],
    ],
    0,
  ],
  [[80, 50], 60, [[60, 20]], 0],
  [[-35], 50, [[50, 10]], 0],
  [[-35], 71, [[70, 0]], 1],
  [[-10], 15, [[15, 2.5]], 0],
  [
    [10, 20, -30],
    500,
    [
      [10, 0],
      [20, 0],
      [60, 0],
    ],
    410,
  ],
])('cards %j against a boss with %i hit points', (cards, boss, strikes, bossLeft) => {
  const lineup = cards.map((hp, id) => (hp ? { id, hp: Math.abs(hp), hpMax: 100, damageUp: hp < 0 } : undefined));
  const before = structuredClone(lineup);
  const report = simulateFight(lineup, boss);
  expect(report.round.flatMap(round => round.damage.map(({ damage, hp }) => [damage, hp]))).toEqual(strikes);
  expect(report.round[0]?.bossHp).toBe(bossLeft);
  expect(scoreOf(report, { hp: 1, score: 1 })).toBe(boss - (bossLeft ?? boss));
  expect([lineup, report.data.lineup]).toEqual([before, before]);
});

it('levels and stages each add a share of the base', () => {
  expect(fullHitPoints(140, { level: 11, stage: 2 }, { level: 0.02, stage: 0.05 })).toBe(175);
});
