import { CMD } from '../src/net/schema';
import type { Figure } from '../tools/bench';
import { DAY } from './game/calendar';
import { prepareRole } from './testing/prepareRole';
import { TestClient } from './testing/TestClient';
import { testServer } from './testing/testServer';

const UNDER_WAY = 64;
const SECONDS = 2;

/** Requests a second that one client gets answered with 64 of them always under way. */
async function rate(client: TestClient, ask: (count: number) => Promise<unknown>): Promise<number> {
  const end = performance.now() + SECONDS * 1000;
  let answered = 0;
  const lane = async () => {
    while (performance.now() < end) {
      await ask(answered++);
      client.received.length = 0;
    }
  };
  await Promise.all(Array.from({ length: UNDER_WAY }, lane));
  return Math.round(answered / SECONDS);
}

/** From the login of a player with everything open, after the server was off for thirty days, to the whole role. */
async function catchUp(): Promise<number> {
  const server = await testServer({ stranger: false });
  await (await prepareRole(server, 'bench', { level: 100, unlocked: 'all' })).close();
  await server.restart();
  server.game.clock.offset += 30 * DAY;
  const start = performance.now();
  const client = await TestClient.enter(server.port, 'bench');
  const time = performance.now() - start;
  await client.close();
  await server.stop();
  return Math.round(time);
}

/** Client and server share one thread here, so the server alone does more than this. */
export default async function bench(): Promise<Figure[]> {
  const server = await testServer({ stranger: false });
  const client = await TestClient.enter(server.port, 'bench');
  const { roleId: openId } = client;
  const heartbeats = await rate(client, () => client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK, { openId }));
  // Two heads by turns: the role is another one after every request.
  const heads = [401, 501];
  server.controls!.grant(openId, [{ key: 501, value: 1 }]);
  await client.ask(CMD.CS_HEAD_UNLOCK_REQ, CMD.SC_HEAD_UNLOCK_ACK, { unlockType: 1, headId: 501 });
  const changes = await rate(client, count =>
    client.ask(CMD.CS_HEAD_ID_SET_REQ, CMD.SC_HEAD_ID_SET_ACK, { headId: heads[count % 2] }),
  );
  await client.close();
  await server.stop();
  const unit = 'requests/s';
  return [
    { name: 'server_requests_per_second_heartbeat', value: heartbeats, unit },
    { name: 'server_requests_per_second_stored', value: changes, unit },
    { name: 'server_catch_up_ms', value: await catchUp(), unit: 'ms', limit: 1500 },
  ];
}
