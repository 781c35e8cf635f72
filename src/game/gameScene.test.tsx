import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { G_WelfareData } from '../activity/welfare/WelfareData';
import { registerData } from '../core/DataMgr';
import { COMMON_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { fakeNeighbour, makeFake } from '../core/fakeData';
import { SingleBase } from '../core/SingleFactory';
import { setTables } from '../core/tables';
import { assets, game, type HeadlessHost, headlessHost, Label, prefab, prefabs, setHost } from '../engine';
import { CMD, serverproto } from '../net/schema';
import { play, ScriptedServer } from '../net/scriptedServer';
import { WS } from '../net/WS';
import { E_PAGE_LAYER } from '../ui/page/PageConfigs';
import { UIFramework } from '../ui/page/UIFramework';
import { UIbase } from '../ui/window/UIbase';
import './mainScene';
import { gameScene } from './gameScene';
import { UI_NetTipDialog } from './UI_NetTipDialog';

const log: string[] = [];
const told = () => log.splice(0);
let server: ScriptedServer;
let machine: HeadlessHost;

class Login extends UIbase {
  override init() {
    log.push('login screen');
  }
  showBtns = () => log.push('buttons');
  relogin = () => log.push('login step');
  sdkSwitchAccount = (...account: unknown[]) => log.push(`account ${account.join()}`);
}

class Main extends UIbase {
  stopAutoMode = () => log.push('automatic mode stops');
}

const user = {
  userBase: { id: undefined as string | undefined },
  loginInfo: {},
  init: () => log.push('user starts'),
  login: async () => (await WS.sendMsg(CMD.CS_LOGIN_REQ, null, CMD.SC_LOGIN_ACK, () => {}))!,
  reconnect: async () => (await WS.sendMsg(CMD.CS_RECONNECT_REQ, null, CMD.SC_RECONNECT_ACK, () => {}))!,
};

class Chat extends SingleBase {
  lines = ['secret'];
  override clear() {
    this.lines = [];
  }
}
const chat = makeFake('ChatData', Chat);
registerData('UserData', () => user);
registerData('BagData', () => ({ init: () => log.push('bag starts') }));

const errors: Record<string, string> = {
  ErrorCode_2: '账号已在其他设备登陆，请确认账号安全',
  ErrorCode_Default: '服务器已断开连接\n错误码：{0}',
};

async function start(platform?: 'wechat', query: Record<string, string> = {}): Promise<void> {
  server = new ScriptedServer()
    .reply(CMD.CS_LOGIN_REQ, CMD.SC_LOGIN_ACK)
    .reply(CMD.CS_RECONNECT_REQ, CMD.SC_RECONNECT_ACK)
    .reply(
      CMD.CS_GET_SERVER_TIME_REQ,
      CMD.SC_GET_SERVER_TIME_ACK,
      serverproto.SCGetServerTimeAck.create({ serverTime: 1.7e12, timeOffset: 28800 }),
    );
  machine = headlessHost({ sockets: server.connect, launch: { query }, ...(platform && { platform }) });
  setHost(machine);
  await game.loadScene('MainScene');
  await play(0.5);
}

/** The player enters the game. */
async function enter(): Promise<void> {
  WS.connect('ws://192.test:1');
  await play(0.25);
  user.userBase.id = '9007199254740993';
  chat.lines = ['secret'];
  void UIFramework.push('UI_Main');
  await gameScene.Instance!.toggleLogin(false);
  await play(0.5);
  told();
}

const loginShown = () => UIFramework.getTop(E_PAGE_LAYER.LOGIN)?.config.name;
const dialogText = () => UI_NetTipDialog.Instance!.part('lb_tip', Label).text;

beforeEach(() => {
  assets.source = { json: async () => ({}), image: async () => null, address: file => file };
  setTables({
    getTable: () => undefined,
    getTableRow: (_, key) => (errors[key as string] ? { config: { Des: errors[key as string] } } : undefined),
    createTableRow: () => undefined,
    getTableRows: () => [],
    getConfig: () => undefined,
  });
  prefabs.define(
    'UI_Main',
    prefab(() => <node name="UI_Main" use={Main} />),
  );
  for (const name of ['UI_Bag', 'UI_Wait'] as const) {
    prefabs.define(
      name,
      prefab(() => <node name={name} use={UIbase} />),
    );
  }
  prefabs.define(
    'UI_Login',
    prefab(() => <node name="UI_Login" use={Login} />),
  );
  prefabs.define(
    'UI_NetTipDialog',
    prefab(() => (
      <node name="UI_NetTipDialog" use={UI_NetTipDialog}>
        <node name="root">
          <label name="lb_tip" />
          <node name="btn_confirm" />
        </node>
      </node>
    )),
  );
  chat.lines = ['secret'];
  told();
});

afterEach(() => {
  WS.end();
  user.userBase.id = undefined;
  setTables(undefined);
});

it('starts the managers and opens the login screen', async () => {
  await start();
  expect(told()).toEqual(['user starts', 'login screen', 'buttons']);
  expect(loginShown()).toBe('UI_Login');
});

it('a kick-out shows its reason and leads to the login screen; the client stays out', async () => {
  await start();
  await enter();
  server.last.push(CMD.SC_KICK_OUT_NTF, serverproto.SCKickOutNtf.create({ error: 2 }));
  await play(0.5);
  expect(dialogText()).toBe('账号已在其他设备登陆，请确认账号安全');
  machine.show();
  await play(20);
  expect(server.connections).toHaveLength(1);
  UI_NetTipDialog.Instance!.confirm();
  await play(1);
  expect(told()).toEqual(['automatic mode stops', 'login screen', 'buttons', 'bag starts']);
  expect([loginShown(), UIFramework.getTop(), chat.lines]).toEqual(['UI_Login', null, []]);
});

it('a connection that cannot be restored ends in the same dialog', async () => {
  await start();
  await enter();
  server.accepts = false;
  server.last.cut();
  await play(70);
  expect(dialogText()).toBe('服务器已断开连接\n错误码：0');
});

it('a logout leaves the battle, forgets the player and ends the connection', async () => {
  await start();
  await enter();
  fakeNeighbour('BattleMode', { abandon: () => log.push('battle ends') });
  void UIFramework.push('UI_Bag');
  await play(0.5);
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.LOGOUT);
  await play(20);
  expect(told()).toEqual(['battle ends', 'login screen', 'bag starts', 'login step']);
  expect(chat.lines).toEqual([]);
  expect([WS.isConnected(), server.connections.length, UIFramework.getTop()]).toEqual([false, 1, null]);
});

it.each([
  [
    'signed out and took another account',
    [COMMON_MSG.LOGOUT, COMMON_MSG.ON_SWITCH_ACCOUNT_SUCCESS],
    'account true,7,t',
  ],
  ['signed out twice', [COMMON_MSG.LOGOUT, COMMON_MSG.LOGOUT], 'login step'],
])('a shell that says in one moment that the player %s leads to the login', async (_, events, last) => {
  await start();
  await enter();
  for (const event of events) EventMgr.Instance.GameEvent.Dispatch(event, true, '7', 't');
  await play(20);
  expect(told().slice(-2)).toEqual(['bag starts', last]);
  expect([loginShown(), machine.modals, machine.restarts]).toEqual(['UI_Login', [], 0]);
});

it('back in the foreground the client asks for the time as soon as the connection proves alive', async () => {
  await start();
  await enter();
  const shown = game.time;
  server.received.length = 0;
  const windowHears = vi.fn();
  EventMgr.Instance.GameEvent.Register(COMMON_MSG.GAME_EVENT_SHOW, windowHears, windowHears);
  game.events.emit('show', { scene: 0, query: {} });
  EventMgr.Instance.GameEvent.UnRegisterAll(windowHears);
  expect(windowHears).toHaveBeenCalledOnce();
  for (let i = 0; i < 10; i++) await play(0.05);
  const asked = server.received.filter(({ id }) => id !== CMD.CS_PING_REQ);
  expect(asked.map(({ id, time }) => [id, Math.round(time - shown)])).toEqual([[CMD.CS_GET_SERVER_TIME_REQ, 250]]);
});

it('an invitation is kept without its label, and only the scenes of WeChat tell of a share', async () => {
  await start(undefined, { transmits: 'invateCode%3DXY34' });
  game.events.emit('show', { scene: 1044, query: {} });
  expect([G_WelfareData.inviteCode, G_WelfareData.isShareLaunch]).toEqual(['XY34', false]);
  await start('wechat', { transmits: 'invateCode%3DAB12' });
  expect([G_WelfareData.inviteCode, G_WelfareData.isShareLaunch]).toEqual(['AB12', false]);
  game.events.emit('show', { scene: 1044, query: {} });
  expect(G_WelfareData.isShareLaunch).toBe(true);
});
