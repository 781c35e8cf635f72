import { expect, test } from 'vitest';
import { calendar } from '../game/calendar';
import type { Turn } from '../game/Turn';
import { TestClient } from '../testing/TestClient';
import { testServer } from '../testing/testServer';
import { videosLeft, videoUse } from './share';

test("each function has its row's free uses a day; a video that ends shortly after five takes one of the day before", async () => {
  const server = await testServer();
  const { roleId } = await TestClient.enter(server.port, 'viewer');
  const act = <T>(work: (turn: Turn) => T) => server.game.commit(() => server.game.act(roleId, work));
  const left = () => act(turn => [8, 10, 9999].map(id => videosLeft(turn, id)));
  const until = (hour: number, minute: number) => {
    const now = server.game.clock.now();
    server.controls!.moveClock((calendar.next({ hour, minute }, now) - now) / 1000);
  };
  until(12, 0);
  for (let i = 0; i < 3; i++) act(turn => videoUse(turn, 8));
  expect(() => act(turn => videoUse(turn, 8))).toThrow();
  expect(left()).toEqual([0, 2, 0]);
  until(5, 1);
  expect(left()).toEqual([3, 2, 0]);
  for (const id of [8, 10, 10]) act(turn => videoUse(turn, id));
  expect(left(), 'only the second function had uses left').toEqual([2, 2, 0]);
  until(5, 3);
  act(turn => videoUse(turn, 10));
  expect(left()).toEqual([2, 1, 0]);
  await server.stop();
});
