import protobuf from 'protobufjs';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { loadSchema } from '../../tools/build/schema';
import { seededRandom } from '../battle/sim/random';
import { headlessHost, setHost } from '../engine';
import { CMD, className } from './schema';
import { type Random, randomRecord } from './schema/fuzz';
import { ScriptedServer, settled } from './scriptedServer';
import { heapInUse, rawFrame } from './testing/fuzzing';
import { WsMgr } from './WsMgr';

/** `FUZZ_FRAMES=1000000 npx vitest run src/net/fuzz` for a long run; `FUZZ_SEED` repeats one. */
const frames = Number(process.env.FUZZ_FRAMES ?? 20_000);
const seed = Number(process.env.FUZZ_SEED ?? 1);

const { error } = console;
let errors = 0;
beforeAll(() => {
  // Not a mock: that would keep every call.
  console.error = () => void errors++;
});
afterAll(() => {
  console.error = error;
});

/** Overwrites, cuts, doubles or swaps a few bytes. */
function mutated(bytes: Uint8Array, random: Random): Uint8Array {
  let result = bytes.slice();
  for (let i = Math.floor(random() * 4); i >= 0; i--) {
    const at = Math.floor(random() * result.length);
    const kind = random();
    if (kind < 0.5) result[at] = Math.floor(random() * 256);
    else if (kind < 0.7) result = result.slice(0, at);
    else if (kind < 0.85) result = Uint8Array.from([...result.slice(0, at), ...result.slice(Math.floor(at / 2))]);
    else result.fill(255, at, at + Math.floor(random() * 12));
  }
  return result;
}

it(`${frames} random and broken frames do the client no harm`, { timeout: 3_600_000 }, async () => {
  const schema = await loadSchema('proto');
  const types = schema.nestedArray.filter(item => item instanceof protobuf.Type);
  const ids = new Map(Object.entries(CMD).map(([name, id]) => [className(name), Number(id)]));
  const random = seededRandom(seed);

  const server = new ScriptedServer();
  setHost(headlessHost({ sockets: server.connect }));
  const ws = new WsMgr();
  await new Promise<void>(resolve => ws.connect('ws://192.localhost:1', resolve));
  const receive = (frame: Uint8Array) => ws.socket!.onMessage!(frame);

  let before = 0;
  for (let i = 0; i < frames; i++) {
    if (i === Math.floor(frames / 10)) before = heapInUse();
    const type = types[Math.floor(random() * types.length)]!;
    const id = ids.get(type.name) ?? Math.floor(random() * 65_536);
    if (random() < 0.3) {
      receive(
        rawFrame(
          id,
          Uint8Array.from({ length: random() * 300 }, () => random() * 256),
        ),
      );
    } else {
      receive(mutated(rawFrame(id, type.encode(type.fromObject(randomRecord(type, random))).finish()), random));
    }
    if (i % 1000 === 0) await settled();
  }
  expect(errors).toBeGreaterThan(frames / 10);
  expect(ws.isConnected()).toBe(true);
  expect(heapInUse() - before).toBeLessThan(8_000_000);
  ws.end();
});
