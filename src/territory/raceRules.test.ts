import { expect, it } from 'vitest';
import { efficiency, OWNER, positionAt, pullSeconds, raisedSteps, VISITOR } from './raceRules';

const steps = [
  { key: 50, val: 200 },
  { key: 80, val: 100 },
  { key: 100, val: 50 },
  { key: -1, val: 1 },
];

it.each([
  [50, 0, 200],
  [51, 0, 100],
  [100, 0, 50],
  [101, 0, 1],
  [60, 10, 200],
  [111, 10, 1],
])('after %i gathers with %i extra ones the speed is %i percent', (gathers, extra, speed) => {
  expect(efficiency(raisedSteps(steps, extra), gathers)).toBe(speed);
});

it('estimates from where the cart is, slowed by opponents and shortened by the level', () => {
  const pull = { baseTime: 120, position: 1, side: OWNER, workers: 2, opponents: 0, speed: 200, timeOff: 0 } as const;
  const position = positionAt({ win: VISITOR, positionPer: 1, gatherStart: 100, gatherEnd: 200 }, 150);
  expect(pullSeconds(pull)).toBe(30);
  expect(pullSeconds({ ...pull, position, opponents: 3, timeOff: 10 })).toBe(100);
  expect(pullSeconds({ ...pull, position, side: VISITOR })).toBe(15);
  expect(pullSeconds({ ...pull, workers: 1, speed: 1 })).toBe(12_000);
});
