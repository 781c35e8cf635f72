import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { buildTables } from '../../content';
import { type RunningServer, startServer } from '../../server';
import { LocalStorage } from '../core/LocalStorage';
import { assets, EditBox, game, type HostStorage, host, Label, type Node, setErrorSink } from '../engine';
import { folderSource } from '../engine/host/node/folders';
import type { StandInName } from '../engine/host/standIn';
import { beginOn } from '../login/fixture';
import { ServerListItem } from '../login/ServerListItem';
import { ServerListZoneItem } from '../login/ServerLists';
import { UserData } from '../login/UserData';
import { CMD } from '../net/schema';
import { WS } from '../net/WS';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { launcherLayout } from './Launcher/layout';

// The whole program as players meet it, without a screen: real windows, layouts, tables and game server.

const data = mkdtempSync(join(tmpdir(), 'play-'));

let server: RunningServer;
let frames: NodeJS.Timeout;
let errors: unknown[][];

/** How much faster than a clock the game runs. */
const haste = 3;

/** Starts the program on a platform, with what an earlier run left on the device. */
async function start(name: 'browser' | StandInName, storage?: HostStorage): Promise<void> {
  WS.end();
  await beginOn(name, () => server.url, { storage });
  UserData.Instance.clear();
  await game.loadScene('Launcher');
}

const page = (name: PageName) => UIFramework.instance?.getOpen(name)?.node;

/** A part that can be seen, of a page that is open. */
function part(of: PageName, name: string): Node | undefined {
  const node = page(of)?.find(name) ?? undefined;
  return node?.activeInHierarchy ? node : undefined;
}

const text = (of: PageName, name: string) => part(of, name)?.first(Label)?.text;

/** Waits until the player can see the part, and taps it as a finger does. */
async function tap(of: PageName, name: string): Promise<void> {
  await expect.poll(() => part(of, name) !== undefined, { message: `${of} shows ${name}` }).toBe(true);
  await touch(part(of, name)!);
}

async function touch(node: Node): Promise<void> {
  // Windows grow as they open, and nothing takes touches until they stand.
  await game.wait(350);
  const middle = () => {
    const { x, y, width, height } = node.worldRect();
    return [x + width / 2, y + height / 2] as const;
  };
  await expect.poll(() => game.touch.hit(...middle())?.name).not.toBe('LoadingMask');
  game.touch.start(1, ...middle());
  game.touch.end(1, ...middle());
}

const opened = (name: PageName) => expect.poll(() => page(name) !== undefined, { message: name }).toBe(true);
const closed = (name: PageName) => expect.poll(() => page(name) === undefined, { message: name }).toBe(true);

async function fillForm(account: string, password: string): Promise<void> {
  await expect.poll(() => part('UI_Login', 'loginFrom') !== undefined).toBe(true);
  part('UI_Login', 'account')!.get(EditBox)!.enter(account);
  part('UI_Login', 'password')!.get(EditBox)!.enter(password);
  await tap('UI_Login', 'btn_sdkUser');
}

/** The main screen stands alone. */
async function arrive(): Promise<void> {
  await opened('UI_Main');
  await closed('UI_Login');
}

async function newPlayer(account: string): Promise<void> {
  await start('browser');
  await fillForm(account, 'secret');
  await tap('UI_Login', 'loginBtn');
  await arrive();
}

const tips = () =>
  page('UI_TopEffect')
    ?.all(Label)
    .map(({ text }) => text) ?? [];

beforeAll(async () => {
  const tables = buildTables();
  server = await startServer({ port: 0, data, debug: true, tables });
  assets.source = folderSource();
  const json = assets.source.json;
  // The tables as they are written now, whatever was built last.
  assets.source.json = async file => (file === 'config.json' ? { json: structuredClone(tables) } : json(file));
  setErrorSink((message, error) => errors.push([message, error]));
  game.defineScene('Launcher', {
    build: canvas => canvas.addChild(launcherLayout(() => import('./mainScene')).create()),
  });
  let last = performance.now();
  frames = setInterval(() => {
    const now = performance.now();
    // A busy machine makes the game slow instead of letting its waits run out.
    game.step((haste * Math.min(now - last, 20)) / 1000);
    last = now;
  }, 4);
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation((...args) => void errors.push(args));
});

beforeEach(() => {
  errors = [];
});

afterAll(async () => {
  WS.end();
  clearInterval(frames);
  await server.stop();
  rmSync(data, { recursive: true });
});

describe('from the address to the main screen', () => {
  it('takes a name, a password and two taps, and the next time one tap', async () => {
    await newPlayer('traveller');
    const { storage } = host();
    const { id } = UserData.Instance;
    expect(id).toBeTruthy();

    await start('browser', storage);
    await tap('UI_Login', 'loginBtn');
    await arrive();
    expect(UserData.Instance.id).toBe(id);
    expect(errors).toEqual([]);
  });

  it.each(['wechat', 'alipay', 'android', 'ios'] as const)('%s: the platform knows the player', async name => {
    await start(name);
    await tap('UI_Login', 'btn_agreement');
    await tap('UI_Login', 'loginBtn');
    await arrive();
    const { storage } = host();
    await start(name, storage);
    await tap('UI_Login', 'loginBtn');
    await arrive();
  });

  it('a wrong password is told where it was typed', async () => {
    await newPlayer('forgetful');
    await start('browser');
    await fillForm('forgetful', 'guess');
    await expect.poll(() => text('UI_Login', 'txt_problem')).toBe('密码错误请重试');
    await fillForm('forgetful', 'secret');
    await tap('UI_Login', 'loginBtn');
    await arrive();
  });

  it('a server in maintenance can be chosen but not entered', async () => {
    await start('browser');
    await fillForm('impatient', 'secret');
    await tap('UI_Login', 'choseServerBtn');
    await opened('UI_ChooseServer');
    const list = page('UI_ChooseServer')!;
    await expect.poll(() => list.all(ServerListZoneItem).length).toBeGreaterThan(1);
    await touch(list.all(ServerListZoneItem).find(zone => zone.part('root_normal').active)!.node);
    const resting = () => list.all(ServerListItem).find(item => item.part('tag_maintain').activeInHierarchy);
    await expect.poll(() => resting() !== undefined).toBe(true);
    const name = resting()!.part('txt_server', Label).text;
    await touch(resting()!.node);
    await closed('UI_ChooseServer');
    expect(text('UI_Login', 'serverName')).toBe(name);
    await tap('UI_Login', 'loginBtn');
    await expect.poll(tips).toContain('服务器正在维护，请稍后再来');
    expect(part('UI_Login', 'loginBtn')).toBeDefined();
  });
});

describe('in the game', () => {
  it('whoever is kicked out reads why and stands before the servers again', async () => {
    await newPlayer('twice');
    const { id } = UserData.Instance;
    server.controls!.kick(id);
    await tap('UI_NetTipDialog', 'btn_confirm');
    await tap('UI_Login', 'loginBtn');
    await arrive();
    expect(UserData.Instance.id).toBe(id);
  });

  it('the settings: sound, a code for presents, a new name, another server, another account', async () => {
    await newPlayer('nameless');
    await tap('UI_Main', 'item_role_head');
    await tap('UI_Settings', 'toggle_music');
    expect(LocalStorage.get('musicVolume', true)).toBe('0');

    await tap('UI_Settings', 'nav_2');
    await opened('UI_RedeemGift');
    part('UI_RedeemGift', 'editBox')!.get(EditBox)!.enter('xingye-666');
    await tap('UI_RedeemGift', 'btn_confirm');
    await closed('UI_RedeemGift');
    const sent = server.controls!.requests().findLast(({ id }) => id === CMD.CS_GIFT_REWARD_REQ);
    expect(sent?.message).toMatchObject({ giftCode: 'xingye666' });
    await opened('UI_GetItem');
    UIFramework.instance.getOpen('UI_GetItem')!.close();

    await tap('UI_Settings', 'btn_rename');
    await opened('UI_Rename');
    expect(text('UI_Rename', 'lb_ticket')).toBe('1/1');
    part('UI_Rename', 'editBox')!.get(EditBox)!.enter('云朵 & 小熊的朋友');
    await tap('UI_Rename', 'btn_confirm');
    await closed('UI_Rename');
    expect(text('UI_Settings', 'lb_nickname')).toBe('云朵小熊的朋');
    const shown = () =>
      page('UI_Main')!
        .all(Label)
        .map(label => label.text);
    await expect.poll(shown).toContain('云朵小熊的朋');

    await tap('UI_Settings', 'nav_7');
    await tap('UI_Login', 'loginBtn');
    await arrive();
    await tap('UI_Main', 'item_role_head');
    await tap('UI_Settings', 'btn_logout');
    await expect.poll(() => part('UI_Login', 'loginFrom') !== undefined).toBe(true);
    expect(part('UI_Login', 'account')!.get(EditBox)!.text).toBe('nameless');
  });
});
