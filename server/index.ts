import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buildTables } from '../content';
import '../src/net/schema/generated/classes';
import type { TableBodies } from '../src/data/store/cells';
import { AccountService } from './account/AccountService';
import { Accounts } from './account/Accounts';
import { Controls } from './debug/Controls';
import { Faults } from './debug/Faults';
import { features } from './features';
import { isUnlocked } from './features/unlocks';
import { Dispatcher } from './game/Dispatcher';
import type { Features } from './game/Feature';
import { Game } from './game/Game';
import { Tables } from './game/Tables';
import { Zones } from './game/Zones';
import { notices } from './http/notices';
import { Router } from './http/Router';
import { serverList } from './http/serverList';
import { Gateway } from './net/Gateway';
import { Store } from './store/Store';

export interface ServerOptions {
  /** 0 takes any free port. */
  port?: number;
  /** Address to listen at. Only this machine reaches the server unless another one is given. */
  host?: string;
  /** Folder of the stored accounts and roles. */
  data?: string;
  /** Does not wait for the disk: for tests, which do that thousands of times. */
  noSync?: boolean;
  /** Allows new accounts, logins without a password, debug commands and the test controls. */
  debug?: boolean;
  /** The game's numbers; by default those of `content`. */
  tables?: TableBodies;
  /** Numbers from 0 to below 1 for everything that is left to chance. */
  random?: () => number;
  /** The game's rules, for tests that add a feature or leave one out. */
  features?: Features;
  /** False leaves the zones without made-up players. */
  residents?: boolean;
  /** False leaves it to the caller to run `game.settle` and `game.runJobs`, by a clock of its own. */
  timers?: boolean;
}

export interface RunningServer {
  port: number;
  /** Address of the HTTP services. */
  url: string;
  game: Game;
  /** Causes faults and changes, for tests and for developers. Only with `debug`. */
  controls: Controls | undefined;
  stop(): Promise<void>;
}

/** How often time does its work on the roles in the game. */
const SETTLE_INTERVAL = 5000;
/** How late a job may be while no request comes. */
const JOB_INTERVAL = 250;

/** The version of the newest installed package, in the form that clients read. */
const version = { major: 1, minor: 0, release: 0, patch: 1 };

/** Starts the local game server: game, accounts, server list and notices at one port. */
export async function startServer(options: ServerOptions = {}): Promise<RunningServer> {
  const { port = 8788, host = '127.0.0.1', data = '.data', debug = false, tables = buildTables(), random } = options;
  const store = new Store(data, options.noSync);
  const accounts = new Accounts(store, debug);
  const faults = debug ? new Faults() : undefined;
  const zones = new Zones(store);
  const game = new Game({
    store,
    accounts,
    tables: new Tables(tables),
    zones,
    features: options.features ?? features,
    faults,
    residents: options.residents,
    random,
  });
  const service = new AccountService(accounts);

  const router = new Router()
    .keepToHost('/v1/')
    .keepToHost('/serverlist')
    .add(service.routes)
    .add({
      'GET /serverlist': ({ query, headers }) => serverList(game, query.get('openid') ?? '', headers.host, listening()),
      'GET /v3/notice': () => notices,
      'GET /share': () => ({ title: '星野冒险：和我一起去看萤火虫吧', url: '' }),
      'GET /main': () => ({ Game: { Version: version } }),
    });
  const server = createServer(router.serve);
  const gateway = new Gateway(game, new Dispatcher(game, isUnlocked), server);
  const controls = faults && new Controls(game, faults, service, version);
  if (controls) router.keepLocal('/debug/').add(controls.routes);

  const listening = () => (server.address() as AddressInfo).port;
  try {
    await new Promise<void>((resolve, reject) => {
      server.once('error', reject);
      server.listen(port, host, resolve);
    });
  } catch (error) {
    gateway.close();
    await store.close();
    throw error;
  }
  const timers =
    options.timers === false
      ? []
      : [setInterval(() => game.settle(), SETTLE_INTERVAL), setInterval(() => game.runJobs(), JOB_INTERVAL)];

  let stopped: Promise<void> | undefined;
  const stop = async () => {
    for (const timer of timers) clearInterval(timer);
    gateway.close();
    server.closeAllConnections();
    await new Promise(resolve => server.close(resolve));
    await store.close();
  };
  return {
    port: listening(),
    url: `http://127.0.0.1:${listening()}`,
    game,
    controls,
    stop: () => (stopped ??= stop()),
  };
}
