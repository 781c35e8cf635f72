import { expect, test } from 'vitest';
import type { Turn } from '../game/Turn';
import { TestClient } from '../testing/TestClient';
import { testServer } from '../testing/testServer';
import { videosLeft, videoUse } from './share';

test("each function has its row's free uses, refuses further ones, and has them again the next day", async () => {
  const server = await testServer();
  const { roleId } = await TestClient.enter(server.port, 'viewer');
  const act = <T>(work: (turn: Turn) => T) => server.game.commit(() => server.game.act(roleId, work));
  const left = () => act(turn => [8, 10, 9999].map(id => videosLeft(turn, id)));
  for (let i = 0; i < 3; i++) act(turn => videoUse(turn, 8));
  expect(() => act(turn => videoUse(turn, 8))).toThrow();
  expect(left()).toEqual([0, 2, 0]);
  server.controls!.moveClock(24 * 3600);
  expect(left()).toEqual([3, 2, 0]);
  await server.stop();
});
