import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { CMD } from '../src/net/schema';
import { TestClient } from './testing/TestClient';

/** `KILLS=50 npx vitest run server/crash` for a long run. */
const kills = Number(process.env['KILLS'] ?? 3);

const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));

/** The server in a process of its own. */
async function start(data: string): Promise<{ process: ChildProcess; port: number }> {
  const args = ['--import', '@oxc-node/core/register', 'server/main.ts', '--port', '0', '--debug', '--data', data];
  const child = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit'] });
  const port = await new Promise<number>((resolve, reject) => {
    child.stdout!.on('data', text => {
      const found = /:(\d+)/.exec(String(text));
      if (found) resolve(Number(found[1]));
    });
    child.once('exit', code => reject(new Error(`The server ended with ${code}`)));
  });
  return { process: child, port };
}

it(`killed at ${kills} random moments, the server has kept all that it answered`, { timeout: 600_000 }, async () => {
  const data = mkdtempSync(join(tmpdir(), 'game-crash-'));
  const players = ['a', 'b', 'c'].map(name => ({ name, answered: 0, sent: 0 }));
  let checked = 0;
  for (let kill = 0; kill <= kills; kill++) {
    const server = await start(data);
    const ended = new Promise(resolve => server.process.once('exit', resolve));
    const before = new Map(players.map(player => [player, player.answered]));
    const work = players.map(async player => {
      const client = await TestClient.enter(server.port, player.name);
      const flag = (value: string, opt: number) =>
        client.ask(CMD.CS_TRANSMIT_DATA_REQ, CMD.SC_TRANSMIT_DATA_ACK, { key: 'WATCHED_STORYID', value, opt });
      const kept = Number((await flag('', 1)).value);
      expect(kept).toBeGreaterThanOrEqual(player.answered);
      expect(kept).toBeLessThanOrEqual(player.sent);
      checked++;
      if (kill === kills) return;
      for (;;) {
        player.sent++;
        await flag(String(player.sent), 2);
        player.answered = player.sent;
      }
    });
    // The requests that were under way end with their connections.
    const outcomes = Promise.allSettled(work);
    if (kill === kills) await outcomes;
    else {
      // However slow the machine is, some writes are under way when the end comes.
      while (players.every(player => player.answered === before.get(player))) await pause(5);
      await pause(Math.random() * 300);
    }
    server.process.kill('SIGKILL');
    await ended;
    for (const outcome of await outcomes) {
      if (outcome.status === 'rejected' && !/connection ended/.test(String(outcome.reason))) throw outcome.reason;
    }
  }
  rmSync(data, { recursive: true, force: true });
  expect(checked).toBeGreaterThanOrEqual(players.length + kills);
});
