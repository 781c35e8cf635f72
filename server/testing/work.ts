import { CMD } from '../../src/net/schema';
import { holding } from '../features/items';
import { tasksOf } from '../features/tasks';
import { calendar, HOUR } from '../game/calendar';
import type { Role } from '../game/Role';
import type { Turn } from '../game/Turn';
import type { World } from '../game/World';
import type { TestClient } from './TestClient';
import type { TestServer } from './testServer';

/** The zone that test clients enter unless they name another. */
export const ZONE = 12;

/** Resolves once the client has all that the server has sent until now. */
export async function caughtUp(client: TestClient): Promise<void> {
  await client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK);
}

/** Runs one unit of work on a role, as a request would. */
export function withRole<T>({ game }: Pick<TestServer, 'game'>, roleId: string, work: (turn: Turn) => T): T {
  return game.commit(() => game.act(roleId, work));
}

/** Runs one unit of work on the test clients' zone, as a job would. */
export function withWorld<T>({ game }: Pick<TestServer, 'game'>, work: (world: World) => T): T {
  return game.commit(() => game.actInZone(ZONE, work));
}

/** How many of an item the client's role has, by the server's records. */
export function held(server: Pick<TestServer, 'game'>, { roleId }: TestClient, itemId: number): number {
  return withRole(server, roleId, turn => holding(turn, itemId));
}

/** The role's tasks of a type. `state` is 0 while open, 1 when done and 2 once claimed. */
export const tasksOfType = (role: Role, type: number) => tasksOf(role).tasks.filter(task => task.type === type);

/** Moves the clock to six in the morning of the next day or of the next Monday, so that a test's day lasts. */
export function moveToMorning(server: TestServer, of: 'nextDay' | 'nextWeek'): void {
  const now = withWorld(server, world => world.now);
  server.controls!.moveClock(Math.ceil((calendar[of](now) + HOUR - now) / 1000));
}
