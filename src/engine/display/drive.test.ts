import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { game } from '../game';
import { setHost } from '../host/Host';
import { headlessHost } from '../host/headless';
import { drive } from './drive';

let now = 0;
let frame: (now: number) => void = () => {};
const steps = vi.spyOn(game, 'step');

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setInterval'] });
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  vi.stubGlobal('requestAnimationFrame', (run: typeof frame) => (frame = run));
  setHost(headlessHost());
  drive({ showing: true, render() {} });
  steps.mockClear();
});

afterEach(() => {
  game.frameRate = 60;
  vi.useRealTimers();
});

/** Steps in a second on a screen of this rate, once the game has found its pace. */
function pace(hertz: number): number {
  const run = (frames: number) => {
    for (let i = 0; i < frames; i++) frame((now += 1000 / hertz));
  };
  run(hertz);
  steps.mockClear();
  run(hertz * 10);
  return Math.round(steps.mock.calls.length / 10);
}

it('keeps its frame rate on screens of every rate', () => {
  expect([60, 90, 120, 240].map(pace)).toEqual([60, 60, 60, 60]);
  expect([75, 144, 165].map(pace).every(steps => steps >= 60 && steps <= 75)).toBe(true);
  game.frameRate = 30;
  expect([60, 90, 120].map(pace)).toEqual([30, 30, 30]);
});

it('goes on slowly while the screen gives no frames, and skips the time in which the device slept', () => {
  now += 1000;
  vi.advanceTimersByTime(1000);
  expect(steps.mock.calls).toEqual([[1]]);
  frame((now += 3_600_000));
  frame((now += 20));
  expect(steps.mock.calls).toEqual([[1], [1], [0.02]]);
});

it('never goes back when a frame comes late and tells the time at which it was due', () => {
  const due = now + 20;
  now += 1000;
  vi.advanceTimersByTime(1000);
  frame(due);
  frame((now += 20));
  expect(steps.mock.calls).toEqual([[1], [0.02]]);
});

it.each([-3_600_000, 3_600_000])('keeps its pace when the clock of the screen is %i milliseconds ahead', ahead => {
  const run = () => {
    for (let i = 0; i < 600; i++) {
      now += 1000 / 60;
      vi.advanceTimersByTime(1000 / 60);
      frame(now + ahead);
    }
  };
  run();
  steps.mockClear();
  run();
  expect(steps).toHaveBeenCalledTimes(600);
  expect(steps.mock.calls.reduce((sum, [seconds]) => sum + seconds, 0)).toBeCloseTo(10);
  // Once the screen gives no more frames, the timer goes on.
  now += 3000;
  vi.advanceTimersByTime(3000);
  expect(steps).toHaveBeenCalledTimes(601);
});
