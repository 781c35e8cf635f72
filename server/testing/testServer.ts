import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { features } from '../features';
import { type RunningServer, type ServerOptions, startServer } from '../index';
import { keepsPromises } from './promises';
import { Stranger } from './Stranger';

export interface TestServer extends RunningServer {
  /** Stops the server and starts it again on the same port with what it has stored. */
  restart(): Promise<void>;
}

export interface TestServerOptions extends ServerOptions {
  /** Whether the `Stranger` attacks the requests. By default it does, unless the test brings features of its own. */
  stranger?: boolean;
}

/** A server with a folder of its own, which is deleted with it. Open for tests unless told otherwise. */
export async function testServer(options: TestServerOptions = {}): Promise<TestServer> {
  const data = mkdtempSync(join(tmpdir(), 'game-server-'));
  const stranger = (options.stranger ?? !options.features) ? new Stranger() : undefined;
  const watchers = stranger && { ledger: stranger.ledger, promises: keepsPromises(stranger.findings) };
  const rules = { ...(options.features ?? features), ...watchers };
  const start = async (port: number) => {
    const started = await startServer({ data, noSync: true, debug: true, ...options, features: rules, port });
    stranger?.watch(started.game);
    return started;
  };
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
      if (stranger?.findings.size) throw new Error([...stranger.findings.values()].join('\n'));
    },
  };
  return server;
}
