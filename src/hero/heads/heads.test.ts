import { expect, it, vi } from 'vitest';
import { headOf } from '../../../server/features/heads';
import { withRole } from '../../../server/testing/work';
import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { player } from '../../engine/host/standIn/mini';
import { dismiss, opened, part, pass, shows, startPlay, tap, text, touch, until } from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { openUI } from '../../ui/page/opening';
import { item_role_head } from './item_role_head';
import { G_RoleHeadData } from './RoleHeadData';

const picture = 'https://thirdwx.qlogo.cn/me/132';
const play = startPlay();
const onMainScreen = () => part('UI_Main', '')!.first(item_role_head)!;

it('a head whose item lies in the bag comes first; unlocked and used, it shows everywhere until its time is up', async () => {
  await play.newPlayer({ items: { 500: 1 } });
  void openUI('UI_RoleHead');
  await tap('UI_RoleHead', 'rolehead_choose_item[0]/btn_click');
  expect([text('UI_RoleHead', 'txt_name'), text('UI_RoleHead', 'txt_time')]).toEqual(['星灵小铃', '07天']);
  // It can be used before the answer comes.
  play.controls.swallow('SC_HEAD_UNLOCK_ACK');
  await tap('UI_RoleHead', 'btn_unlock');
  await tap('UI_RoleHead', 'btn_change');
  await shows('UI_RoleHead', '使用中');
  expect([onMainScreen().m_headId, text('UI_RoleHead', 'txt_time')]).toEqual([500, '06天23小时']);
  withRole(play.server, play.roleId, ({ role, now }) => (headOf(role).heads[500] = now + 1000));
  await pass(70);
  expect([onMainScreen().m_headId, part('UI_RoleHead', 'btn_unlock') !== undefined]).toEqual([401, true]);
});

it('a frame needs its item; after a lost reply the buttons work again', async () => {
  await play.newPlayer();
  void openUI('UI_RoleHead', 1, 302);
  await opened('UI_RoleHead');
  await tap('UI_RoleHead', 'btn_unlock');
  await dismiss('UI_PropsGetWays');
  expect(play.sent(CMD.CS_HEAD_UNLOCK_REQ)).toBe(0);

  await play.grant({ 302: 1 });
  play.controls.swallow('SC_HEAD_UNLOCK_ACK');
  await tap('UI_RoleHead', 'btn_unlock');
  await play.reconnected();
  await tap('UI_RoleHead', 'btn_change');
  await shows('UI_RoleHead', '使用中');
  expect(G_RoleHeadData.getCurRoleHeadFrameUseId()).toBe(302);
});

it("the platform's picture has a row of its own at the end, and can be used", async () => {
  await play.newPlayer();
  vi.spyOn(SdkHelper, 'getAvatarUrl').mockReturnValue(picture);
  void openUI('UI_RoleHead');
  await opened('UI_RoleHead');
  await pass(0.5);
  part('UI_RoleHead', 'root_list')!.get(InfiniteList)!.ScrollToCell(0);
  await shows('UI_RoleHead', '平台头像');
  await touch(part('UI_RoleHead', 'root_title')!.parent!.find('btn_click')!);
  await tap('UI_RoleHead', 'btn_change');
  await shows('UI_RoleHead', '使用中');
  expect(G_RoleHeadData.getCurRoleHeadUseData()!.headUrl).toBe(picture);
});

it("WeChat's own button takes the picture over, and lies over the settings only", async () => {
  vi.spyOn(player, 'avatarUrl', 'get').mockReturnValue(picture);
  await play.newPlayer({ host: 'wechat' });
  const { simulator } = play.platform!;
  const button = () => simulator.buttons.get('createUserInfoButton');
  const inUse = () => G_RoleHeadData.getCurRoleHeadUseData()!.headUrl;
  void openUI('UI_Settings');
  await until(button, 'the button');
  await tap('UI_Settings', 'nav_5');
  await opened('UI_Privacy');
  expect(button()).toBeUndefined();
  await dismiss('UI_Privacy');
  await until(button, 'the button again');
  for (const [answer, url] of [
    ['refuse', undefined],
    ['allow', picture],
  ] as const) {
    simulator.answers['share the user information'] = answer;
    button()!.tap();
    await pass(1);
    expect([inUse(), button() !== undefined]).toEqual([url, true]);
  }
  await dismiss('UI_Settings');
  expect(button()).toBeUndefined();
});
