import type { Extras } from '../motion';

/** What every blow has: a fierce face, and the moment at which the next one may follow. */
export const blow = (time: number, more: Extras = {}): Extras => ({
  moods: [
    [0.02, 'fierce'],
    [time + 0.22, 'calm'],
  ],
  events: [[time, 'comboframe']],
  ...more,
});
/** The bright arc that a swing leaves behind. */
export const arc = (time: number) => ({
  swoosh: [
    [0, 0, 'step'],
    [time - 0.06, 0.9],
    [time + 0.12, 0],
  ] as [number, number, string?][],
});
export const burst = (from: number, time: number) => ({
  flash: [
    [0, 0, 'step'],
    [from, 0],
    [time, 1, 'quadOut'],
    [time + 0.16, 0],
  ] as [number, number, string?][],
});
