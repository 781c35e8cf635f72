import { afterAll, expect, it } from 'vitest';
import { game } from '../engine';
import { fitToScreen } from './fitToScreen';

afterAll(() => game.events.off('resize', fitToScreen));

it.each([
  ['long phone', 375, 812, 750, 1624],
  ['short phone', 375, 667, 750, 1334],
  ['tablet', 768, 1024, 984, 1312],
  ['computer', 1920, 1080, 2887, 1624],
  ['phone again', 375, 812, 750, 1624],
])('a %s shows whole windows', (_, width, height, seenWidth, seenHeight) => {
  game.events.off('resize', fitToScreen);
  game.events.on('resize', fitToScreen);
  game.resize({ width, height });
  expect([game.visibleSize.width, game.visibleSize.height].map(Math.round)).toEqual([seenWidth, seenHeight]);
});
