import { afterEach, beforeEach, expect, vi } from 'vitest';
import { buildTables } from '../../../content';
import type { Controls } from '../../../server/debug/Controls';
import { type Items, listOf } from '../../../server/features/items';
import { prepareRole, type RoleSetup } from '../../../server/testing/prepareRole';
import type { TestClient } from '../../../server/testing/TestClient';
import { type TestServer, testServer } from '../../../server/testing/testServer';
import { seededRandom } from '../../battle/sim/random';
import { DataMgr } from '../../core/DataMgr';
import { EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import { assets, game, type HostStorage, host, type LaunchOptions, prefabs, setErrorSink } from '../../engine';
import type { HeadlessHost } from '../../engine/host/headless';
import { folderSource } from '../../engine/host/node/folders';
import type { StandInName } from '../../engine/host/standIn';
import { beginOn } from '../../login/fixture';
import { UserData } from '../../login/UserData';
import { CMD, serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { UIFramework } from '../../ui/page/UIFramework';
import '../dataObjects';
import { gameScene } from '../gameScene';
import { launcherLayout } from '../Launcher/layout';
import { beforeAnybody, leftovers } from './leftovers';
import { PhoneLine } from './PhoneLine';
import { takeUnread, withLedger } from './prices';
import { closed, enterText, opened, page, part, tap } from './screen';
import { answered, flush, pass, setClock, track, trackedSocket, until, useServer } from './time';

// The whole program as players meet it, without a screen: real windows, layouts, tables and game server.
//
//   const play = startPlay();
//   it('pays a mail once', async () => {
//     await play.newPlayer({ level: 20, unlocked: ['mail'], items: { spar: 500 } });
//     await tap('UI_Main', 'mailBtn');
//     await tap('UI_Mail', '=一键领取');
//     await dismiss('UI_GetItem');
//     await shows('UI_Mail', '已读');
//   });
//
// Time moves only while a test waits (`pass`, `until`, `tap`, `opened`, `shows`…), so `expect.poll` is of no use here,
// and what a test asks of a data object itself is awaited with `answered`.

export * from './screen';
export { answered, flush, pass, until } from './time';

/** The password of every account that signs in by the form. */
const PASSWORD = 'secret';

export const crystals = (): number => player.ownNum(EItemId.spar);

export interface PlayOptions {
  /** When each test begins. By default a Wednesday at noon in the server's time zone. */
  at?: string;
  /** Decides the random numbers of client and server, and the moods of the line. */
  seed?: number;
  /** In place of a phone's line: whatever is sent arrives at once. For tests that look right after a tap. */
  quickLine?: boolean;
}

export interface StartOptions {
  host?: 'browser' | StandInName;
  /** What an earlier run left on the device. */
  storage?: HostStorage;
  /** Answers of a stand-in platform by call. */
  answers?: Record<string, string>;
  /** How a stand-in platform starts the game. */
  launch?: Partial<LaunchOptions>;
}

export interface PlayerOptions extends RoleSetup, StartOptions {
  account?: string;
}

/** The world of one test: a server of its own, and the client. */
export class Play {
  server!: TestServer;
  /** The player's side of a stand-in platform; nothing in the plain browser. */
  platform: Awaited<ReturnType<typeof beginOn>>;
  line!: PhoneLine;
  private quickLine = false;
  /** What was logged as an error. Any that is left at its end fails the test; `takeErrors` takes expected ones. */
  private errors: string[] = [];
  private others: TestClient[] = [];

  get controls(): Controls {
    return this.server.controls!;
  }

  /** The role of the client. */
  get roleId(): string {
    return UserData.Instance.id ?? '';
  }

  takeErrors(): string[] {
    return this.errors.splice(0);
  }

  /** Starts the program anew, up to the loading screen. */
  async start({ host = 'browser', storage, answers, launch }: StartOptions = {}): Promise<void> {
    this.quit();
    const network = { sockets: this.quickLine ? trackedSocket : this.line.connect, track };
    this.platform = await beginOn(host, () => this.server.url, { storage, answers, launch, network });
    await game.loadScene('Launcher');
  }

  async fillForm(account: string, password = PASSWORD): Promise<void> {
    await enterText('UI_Login', 'loginFrom/account', account);
    await enterText('UI_Login', 'loginFrom/password', password);
    await tap('UI_Login', 'btn_sdkUser');
  }

  /** Waits until the login screen offers the servers, and puts the notices away. */
  async reachServers(): Promise<void> {
    await until(() => part('UI_Login', 'loginBtn'), 'the enter button');
    await pass(0.5);
    if (page('UI_Notice')) await tap('UI_Notice', 'btn_close');
    await closed('UI_Notice');
    beforeAnybody();
  }

  /** Taps the enter button and waits for the main screen. */
  async enter(): Promise<void> {
    await this.reachServers();
    await tap('UI_Login', 'loginBtn');
    await until(() => page('UI_Main'), 'the main screen');
    await closed('UI_Login');
  }

  /** Starts the program and signs in with an account. One without a role meets the opening drama. */
  async signIn(account = 'player'): Promise<void> {
    await this.start();
    await this.fillForm(account);
    await this.enter();
  }

  /** Brings a player who has seen the opening, and is as far as the options say, to the main screen. */
  async newPlayer({
    account = 'player',
    host = 'browser',
    answers,
    launch,
    ...setup
  }: PlayerOptions = {}): Promise<void> {
    await this.start({ host, answers, launch });
    if (host === 'browser') {
      await (await prepareRole(this.server, account, setup)).close();
      await this.fillForm(account);
    } else {
      await this.reachServers();
      await tap('UI_Login', 'btn_agreement');
      const { openId, platformToken } = UserData.Instance.loginInfo;
      await (await prepareRole(this.server, openId, setup, platformToken)).close();
    }
    await this.enter();
    await opened('UI_Main');
    await pass(0.5);
  }

  /** A second player, who speaks the protocol directly. */
  async otherPlayer(account: string, setup?: RoleSetup): Promise<TestClient> {
    const client = await prepareRole(this.server, account, setup);
    this.others.push(client);
    return client;
  }

  /** Gives the player items. */
  async grant(items: Items): Promise<void> {
    this.controls.grant(this.roleId, listOf(items));
    await answered();
    await pass(0.2);
  }

  /** Runs a command of the debug window. */
  async command(gmCmd: string): Promise<void> {
    await answered(WS.sendMsg(CMD.CS_GM_COMMAND_REQ, serverproto.CSGmCommandReq.create({ gmCmd })));
    await pass(0.2);
  }

  /** How many requests with an id the server has got lately. */
  sent(id: CMD): number {
    return this.controls.requests().filter(request => request.id === id).length;
  }

  /** Waits out a reply that `controls.swallow` has lost, until the connection is back. */
  async reconnected(): Promise<void> {
    await until(() => WS.reconnecting, 'the client to miss a reply');
    await until(() => !WS.reconnecting && WS.isConnected(), 'the connection to come back');
  }

  /** Ends the program, as far as one process can: what a logout drops is gone. */
  private quit(): void {
    WS.end();
    if (!gameScene.Instance?.valid) return;
    UIFramework.instance.clearAllTeam();
    gameScene.Instance.clearData();
  }

  async setUp({ at = '2026-03-04T12:00:00+08:00', seed = 1, quickLine = false }: PlayOptions): Promise<void> {
    setClock(Date.parse(at));
    const log = (...words: unknown[]) => void this.errors.push(words.map(describe).join(' '));
    setErrorSink(log);
    vi.spyOn(console, 'error').mockImplementation(log);
    // Not a spy, which would keep every call.
    Math.random = seededRandom(seed);
    this.server = await testServer({
      tables,
      features: withLedger,
      stranger: true,
      random: seededRandom(seed),
      timers: false,
    });
    useServer(this.server);
    this.watchReplies();
    this.quickLine = quickLine;
    this.line = new PhoneLine(() => this.platform?.player ?? (host() as HeadlessHost), seed);
    PhoneLine.current = quickLine ? undefined : this.line;
  }

  /** However the line breaks, what has changed something is never served again: it would be paid for twice. */
  private watchReplies(): void {
    const { replies } = this.server.game;
    const keep = replies.keep.bind(replies);
    const kept = new Set<string>();
    replies.keep = (session, sequence, id, message) => {
      const request = `${session.client}/${sequence}`;
      // Clients of the tests have no name.
      if (session.client && kept.has(request)) this.errors.push(`Served twice: the request for ${id && CMD[id]}`);
      kept.add(request);
      keep(session, sequence, id, message);
    };
  }

  async tearDown(): Promise<void> {
    const errors = this.takeErrors();
    this.quit();
    // All that waited for an answer hears that none will come.
    await flush();
    DataMgr.initAfterConfig();
    const left = leftovers();
    await Promise.all(this.others.splice(0).map(client => client.close()));
    await game.loadScene('Off');
    await flush();
    useServer(undefined);
    await this.server.stop();
    this.takeErrors();
    const unread = takeUnread();
    expect(errors, 'logged errors').toEqual([]);
    expect(left, 'left for the next player').toEqual([]);
    expect(unread, 'paid without having read it').toEqual([]);
  }
}

const describe = (value: unknown) => (value instanceof Error ? value.stack : String(value ?? ''));

const tables = buildTables();

/** The device is in the server's time zone. */
process.env['TZ'] = 'Asia/Shanghai';

const files = folderSource();
assets.source = {
  ...files,
  // The tables as they are written now, whatever was built last.
  json: async file => (file === 'config.json' ? { json: structuredClone(tables) } : track(files.json(file))),
};
const loadLayout = prefabs.load.bind(prefabs);
prefabs.load = path => (prefabs.get(path) ? loadLayout(path) : track(loadLayout(path)));
game.defineScene('Launcher', {
  build: canvas => canvas.addChild(launcherLayout(() => track(import('../mainScene'))).create()),
});
game.defineScene('Off', { build: () => {} });

/** Gives every test of a file, or of a `describe`, a new world. */
export function startPlay(options: PlayOptions = {}): Play {
  const play = new Play();
  beforeEach(() => play.setUp(options));
  afterEach(() => play.tearDown());
  return play;
}
