import { describe, expect, it, vi } from 'vitest';
import { TestClient } from '../../server/testing/TestClient';
import { EItemId, JOB_ID } from '../core/Enums';
import { LocalStorage } from '../core/LocalStorage';
import { TimeMgr } from '../core/TimeMgr';
import { player } from '../data/player';
import { EditBox, host, Label, Toggle } from '../engine';
import { RoleData } from '../hero/RoleData';
import { UI_Login } from '../login/flow/UI_Login';
import { ServerListItem } from '../login/servers/ServerListItem';
import { ServerListZoneItem } from '../login/servers/ServerLists';
import { UserData } from '../login/UserData';
import { CMD } from '../net/schema';
import { WS } from '../net/WS';
import {
  closed,
  dismiss,
  enterText,
  golden,
  opened,
  page,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  touch,
  until,
} from './testing/play';

const play = startPlay();

describe('from the address to the main screen', () => {
  it('takes a name, a password and two taps, and the next time one tap', async () => {
    await play.signIn('traveller');
    const { storage } = host();
    const id = play.roleId;
    expect(id).toBeTruthy();

    await play.start({ storage });
    await play.enter();
    expect(play.roleId).toBe(id);
  });

  it.each(['wechat', 'alipay', 'android', 'ios'] as const)('%s: the platform knows the player', async name => {
    await play.start({ host: name });
    await play.reachServers();
    await tap('UI_Login', 'btn_agreement');
    await play.enter();
    const { storage } = host();
    await play.start({ host: name, storage });
    await play.enter();
  });

  it('a player who is asked for a job can enter as a mage', async () => {
    await play.start();
    await play.fillForm('wizard');
    await play.reachServers();
    // The way into the game makes a hero by itself. Here it waits for the window.
    const heroes = vi.spyOn(UserData.Instance, 'choseRole').mockReturnValueOnce(new Promise(() => {}));
    await tap('UI_Login', 'loginBtn');
    await until(() => heroes.mock.calls.length, 'the first role');
    UI_Login.Instance!.createRole();
    await opened('UI_CreateRole');
    await tap('UI_CreateRole', '=法师');
    await tap('UI_CreateRole', 'btn_confirm');
    await until(() => page('UI_Main'), 'the main screen');
    await closed('UI_CreateRole');
    expect(RoleData.Instance.rolebase.jobId).toBe(JOB_ID.SM);
  });

  it('a wrong password is reported where it was typed', async () => {
    await play.newPlayer({ account: 'forgetful' });
    await play.start();
    await play.fillForm('forgetful', 'guess');
    await until(() => text('UI_Login', 'txt_problem') === '密码错误请重试');
    await play.fillForm('forgetful', 'secret');
    await play.enter();
  });

  it('a server list that does not come is asked for again after a confirmation', async () => {
    await play.start();
    const device = host();
    const { http } = device;
    device.http = (url, request) =>
      url.includes('/serverlist') ? Promise.reject(new Error('away')) : http(url, request);
    await play.fillForm('patient');
    await shows('UI_ConfirmDialog_Login', '服务器列表获取失败');
    device.http = http;
    await tap('UI_ConfirmDialog_Login', 'btn_confirm');
    await play.enter();
  });

  it('a server in maintenance can be chosen but not entered', async () => {
    await play.start();
    await play.fillForm('impatient', 'secret');
    await play.reachServers();
    await tap('UI_Login', 'choseServerBtn');
    const list = await opened('UI_ChooseServer');
    await until(() => list.all(ServerListZoneItem).length > 1);
    await touch(list.all(ServerListZoneItem).find(zone => zone.part('root_normal').active)!.node);
    const resting = () => list.all(ServerListItem).find(item => item.part('tag_maintain').activeInHierarchy);
    await until(resting);
    const name = resting()!.part('txt_server', Label).text;
    await touch(resting()!.node);
    await closed('UI_ChooseServer');
    expect(text('UI_Login', 'serverName')).toBe(name);
    await tap('UI_Login', 'loginBtn');
    await tipped('服务器正在维护，请稍后再来');
    expect(part('UI_Login', 'loginBtn')).toBeDefined();
  });
});

describe('in the game', () => {
  it.each(['browser', 'wechat'] as const)(
    '%s: thirty days pass for client and server alike, on one connection',
    async host => {
      // The lives of the made-up players would take most of the time.
      Object.assign(play.server.game, { residentCount: 0 });
      await play.newPlayer({ host, level: 25, unlocked: 'all', items: { spar: 700 } });
      const begun = Date.now();
      await pass(30 * 86_400);
      expect(play.server.game.clock.now() - begun).toBeCloseTo(30 * 86_400_000, -1);
      expect(TimeMgr.Instance.serverTime).toBeCloseTo(play.server.game.clock.now(), -1);
      expect(play.sent(CMD.CS_RECONNECT_REQ)).toBe(0);
    },
  );

  it('what was asked for is served once, however often the line breaks before the answer', async () => {
    await play.newPlayer({ level: 25, unlocked: 'all' });
    await tap('UI_Main', 'item_role_head');
    await tap('UI_Settings', 'nav_2');
    await enterText('UI_RedeemGift', 'editBox', 'xingye-666');
    const breaks = 4;
    play.controls.swallow('SC_GIFT_REWARD_ACK', breaks);
    await tap('UI_RedeemGift', 'btn_confirm');
    for (let i = 0; i < breaks; i++) {
      // Time for what is fetched after each login.
      await pass(4);
      play.line.roam('event');
      await until(() => WS.reconnecting);
      await until(() => WS.isConnected() && !WS.restoring);
    }
    // A used code is refused, and the window would stay.
    await closed('UI_RedeemGift');
  });

  it('what is fetched after every login leaves the stored role alone', async () => {
    await play.newPlayer({ level: 80, unlocked: 'all', commands: ['joinguild 1'] });
    await pass(10);
    const stored = play.server.game.roles.json(play.roleId);
    play.line.roam('event');
    await until(() => WS.reconnecting);
    await pass(20);
    expect(play.server.game.roles.json(play.roleId)).toBe(stored);
  });

  it('what was refused right after the login is asked for again', async () => {
    for (const name of ['CS_ROLE_HOME_INFO_REQ', 'CS_W_BOSS_INFO_REQ'] as const) play.controls.refuse(name);
    await play.newPlayer({ level: 30, items: { homematerials: 70 } });
    expect(player.ownNum(EItemId.homematerials)).toBe(0);
    await until(() => player.ownNum(EItemId.homematerials) === 70);
    await until(() => play.sent(CMD.CS_W_BOSS_INFO_REQ) === 2);
  });

  it('a player who is kicked out reads why and can choose a server again', async () => {
    await play.newPlayer({ account: 'twice' });
    const id = play.roleId;
    play.controls.kick(id);
    await tap('UI_NetTipDialog', 'btn_confirm');
    await play.enter();
    expect(play.roleId).toBe(id);
  });

  it('a device that finds its network again does not take the game from the one that the player uses now', async () => {
    await play.newPlayer({ account: 'twice' });
    play.line.roam('none', 10);
    const { openId, platformToken } = UserData.Instance.loginInfo;
    const other = await TestClient.enter(play.server.port, openId, undefined, platformToken);
    await shows('UI_NetTipDialog', '账号已在其他设备登陆，请确认账号安全');
    expect(other.last(CMD.SC_KICK_OUT_NTF)).toBeUndefined();
    // Here the player can take it back.
    await tap('UI_NetTipDialog', 'btn_confirm');
    await play.enter();
    await other.next(CMD.SC_KICK_OUT_NTF);
    // And when nobody plays elsewhere, the game goes on by itself.
    await other.gone();
    play.line.roam('none', 10);
    await play.reconnected();
    expect(page('UI_NetTipDialog')).toBeUndefined();
  });

  it('a device that the player comes back to takes the game from the other', async () => {
    await play.newPlayer({ account: 'twice' });
    const { openId, platformToken } = UserData.Instance.loginInfo;
    const away = play.line.leave(60, true);
    const other = await TestClient.enter(play.server.port, openId, undefined, platformToken);
    await away;
    await pass(20);
    expect([page('UI_NetTipDialog'), WS.isConnected()]).toEqual([undefined, true]);
    expect(other.last(CMD.SC_KICK_OUT_NTF)).toBeDefined();
  });

  it('the settings: sound, a code for presents, a new name, another server, another account', async () => {
    await play.newPlayer({ account: 'nameless' });
    await tap('UI_Main', 'item_role_head');
    await tap('UI_Settings', 'toggle_music');
    await tap('UI_Settings', 'toggle_frame');
    expect(LocalStorage.get('musicVolume', true)).toBe('0');
    const switches = () =>
      ['toggle_music', 'toggle_effect', 'toggle_frame'].map(name => part('UI_Settings', name)!.get(Toggle)!.checked);
    const chosen = switches();

    await tap('UI_Settings', 'nav_2');
    await opened('UI_RedeemGift');
    await enterText('UI_RedeemGift', 'editBox', 'xingye-666');
    await tap('UI_RedeemGift', 'btn_confirm');
    await closed('UI_RedeemGift');
    const sent = play.controls.requests().findLast(({ id }) => id === CMD.CS_GIFT_REWARD_REQ);
    expect(sent?.message).toMatchObject({ giftCode: 'xingye666' });
    await dismiss('UI_GetItem');

    await tap('UI_Settings', 'btn_rename');
    await opened('UI_Rename');
    expect(text('UI_Rename', 'lb_ticket')).toBe('1/1');
    await enterText('UI_Rename', 'editBox', '云朵 & 小熊的朋友');
    // Putting the keyboard away decides nothing yet.
    part('UI_Rename', 'editBox')!.first(EditBox)!.pressEnter();
    await pass(1);
    expect(text('UI_Rename', 'lb_ticket')).toBe('1/1');
    await tap('UI_Rename', 'btn_confirm');
    await closed('UI_Rename');
    expect(text('UI_Settings', 'lb_nickname')).toBe('云朵小熊的朋');
    await shows('UI_Main', '云朵小熊的朋');
    // The ticket is spent.
    await tap('UI_Settings', 'btn_rename');
    await opened('UI_Rename');
    expect(part('UI_Rename', 'editBox')!.first(EditBox)!.text).toBe('');
    await enterText('UI_Rename', 'editBox', '小熊');
    expect(golden('UI_Rename')).toEqual([]);
    await tap('UI_Rename', 'btn_confirm');
    await dismiss('UI_PropsGetWays');
    await dismiss('UI_Rename');

    await tap('UI_Settings', 'nav_7');
    await play.enter();
    await tap('UI_Main', 'item_role_head');
    expect(switches()).toEqual(chosen);
    await tap('UI_Settings', 'btn_logout');
    await until(() => part('UI_Login', 'loginFrom'));
    expect(text('UI_Login', 'account')).toBe('nameless');
  });
});
