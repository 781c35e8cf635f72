import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type RunningServer, type ServerOptions, startServer } from '../index';

export interface TestServer extends RunningServer {
  /** Stops the server and starts it again on the same port with what it has stored. */
  restart(): Promise<void>;
}

/** A server with a folder of its own that goes with it. Open for tests unless told otherwise. */
export async function testServer(options: ServerOptions = {}): Promise<TestServer> {
  const data = mkdtempSync(join(tmpdir(), 'game-server-'));
  const start = (port: number) => startServer({ data, debug: true, ...options, port });
  let running = await start(0);
  const server: TestServer = {
    ...running,
    async restart() {
      await running.stop();
      running = await start(running.port);
      Object.assign(server, { game: running.game, controls: running.controls });
    },
    async stop() {
      await running.stop();
      rmSync(data, { recursive: true, force: true });
    },
  };
  return server;
}
