import { expect, it } from 'vitest';
import { calendar } from '../game/calendar';
import type { Turn } from '../game/Turn';
import { TestClient } from '../testing/TestClient';
import { testServer } from '../testing/testServer';
import { withRole } from '../testing/work';
import { videosLeft, videoUse } from './share';

it("each function has its row's free uses a day", async () => {
  const server = await testServer();
  const { roleId } = await TestClient.enter(server.port, 'viewer');
  const act = <T>(work: (turn: Turn) => T) => withRole(server, roleId, work);
  const left = () => act(turn => [8, 10, 9999].map(id => videosLeft(turn, id)));
  const until = (hour: number, minute: number) => {
    const now = server.game.clock.now();
    server.controls!.moveClock((calendar.next({ hour, minute }, now) - now) / 1000);
  };
  until(12, 0);
  for (let i = 0; i < 3; i++) act(turn => videoUse(turn, 8));
  expect(() => act(turn => videoUse(turn, 8))).toThrow();
  expect(left()).toEqual([0, 2, 0]);
  until(5, 0);
  expect(left()).toEqual([3, 2, 0]);
  await server.stop();
});
