import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { seededRandom } from '../src/battle/sim/random';
import { CMD, classById, serverproto, writeFrame } from '../src/net/schema';
import { heapInUse, rawFrame } from '../src/net/testing/fuzzing';
import { TestClient } from './testing/TestClient';
import { type TestServer, testServer } from './testing/testServer';

/** `FUZZ_FRAMES=1000000 npx vitest run server/badInput` for a long run; `FUZZ_SEED` repeats one. */
const frames = Number(process.env['FUZZ_FRAMES'] ?? 20_000);
const seed = Number(process.env['FUZZ_SEED'] ?? 1);

let server: TestServer;
beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.stop());

it.each([
  ['too short', new Uint8Array(9)],
  ['text', 'hello'],
  ['of an unknown id', rawFrame(6176, [])],
  ['that only servers send', rawFrame(CMD.SC_PING_ACK, [])],
  ['with a cut body', rawFrame(CMD.CS_LOGIN_REQ, [10, 200, 1])],
])('twenty frames %s end the connection, nineteen do not', async (_, data) => {
  const client = await TestClient.connect(server.port);
  for (let i = 0; i < 19; i++) client.socket.send(data);
  await client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK);
  client.socket.send(data);
  await client.gone();
});

it('floods and huge frames end their connections while others play on', async () => {
  const calm = await TestClient.enter(server.port, 'calm');
  const flood = await TestClient.enter(server.port, 'flood');
  const ping = writeFrame(CMD.CS_GET_SERVER_TIME_REQ, 1);
  for (let i = 0; i < 50_000 && !flood.closed; i++) flood.socket.send(ping);
  const huge = await TestClient.connect(server.port);
  huge.socket.send(new Uint8Array(70_000));
  const begun = performance.now();
  expect((await calm.ask(CMD.CS_CHEST_SUM_MONSTER_REQ, CMD.SC_CHEST_SUM_MONSTER_ACK, { style: 1 })).error).toBe(0);
  expect(performance.now() - begun).toBeLessThan(1000);
  await Promise.all([flood.gone(), huge.gone()]);
  expect(calm.closed).toBe(false);
});

it(`${frames} random requests and broken frames do the server no harm`, { timeout: 3_600_000 }, async () => {
  const { game } = server;
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  const random = seededRandom(seed);
  const ids = Object.entries(CMD).flatMap(([name, id]) => (/^CS_.*_REQ$/.test(name) ? [Number(id)] : []));
  const served = game.features.flatMap(({ requests = [] }) => requests.map(({ id }) => id));
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
  const numbers = [0, 1, 2, 3, 5, 10, 401, 10_001, 110_001, 2 ** 31 - 1, -1];

  /** Something that the fields of the message can hold, sensible at times. */
  const filled = (id: number): object => {
    const type = classById(id) ?? serverproto.CSPingReq;
    const message = type.create() as Record<string, unknown>;
    for (const [name, zero] of Object.entries(Object.getPrototypeOf(message))) {
      if (typeof zero === 'number') message[name] = pick(numbers);
      else if (typeof zero === 'string')
        message[name] = pick(['', '1', 'SKIP_ANIM', 'XINGYE666', '阿星', '../x', 'x'.repeat(5000)]);
      else if (typeof zero === 'boolean') message[name] = random() < 0.5;
    }
    return message;
  };

  let client = await TestClient.enter(server.port, 'fuzz');
  const start = heapInUse();
  for (let sent = 0; sent < frames; sent++) {
    if (client.closed || client.socket.readyState !== client.socket.OPEN) {
      client = await TestClient.enter(server.port, `fuzz${sent % 7}`);
    }
    const id = random() < 0.7 ? pick(served) : pick(ids);
    const bytes = writeFrame(id, sent, filled(id)).slice();
    if (random() < 0.02)
      for (let i = 0; i < 3; i++) bytes[Math.floor(random() * bytes.length)] = Math.floor(random() * 256);
    client.socket.send(bytes);
    if (sent % 100 === 99) {
      client.received.length = 0;
      await client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK).catch(() => {});
    }
  }
  await client.close();
  const failures = complaints.mock.calls.map(([what, why]) => `${what} ${(why as Error)?.stack}`);
  complaints.mockRestore();
  expect(failures.slice(0, 3)).toEqual([]);
  expect(heapInUse() - start).toBeLessThan(30_000_000);
});
