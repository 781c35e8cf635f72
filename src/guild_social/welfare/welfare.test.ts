import { expect, it } from 'vitest';
import { TestClient } from '../../../server/testing/TestClient';
import { G_WelfareData } from '../../activity/welfare/WelfareData';
import { ThirdSDK } from '../../ChannelSdk/ThirdSDK';
import { tapEntrance } from '../../game/testing/activities';
import {
  closed,
  crystals,
  dismiss,
  opened,
  openPages,
  part,
  pass,
  shows,
  startPlay,
  tap,
  texts,
  tipped,
} from '../../game/testing/play';
import { CMD, serverproto } from '../../net/schema';

const play = startPlay();
const { ErrorCode, WelfareType } = serverproto;

async function openEntry(entry: number, scene = 1001): Promise<void> {
  await play.newPlayer({ level: 12, unlocked: ['welfare'], host: 'wechat', launch: { scene } });
  await tapEntrance(1009);
  await tap('UI_Welfare', `btn_entry_${entry}`);
}

/** The hub's banners, from the top. */
const offered = () => [1, 2, 3, 4, 5].filter(i => part('UI_Welfare', `btn_entry_${i}`));

it.each([
  ['who starts the game from the icon', 1023],
  ['who comes back by the icon to a game that is still alive', 1001],
])('pays the desktop reward only to a player %s', async (_, scene) => {
  await openEntry(3, scene);
  if (scene !== 1023) {
    await tap('UI_AddToDesktop', 'btn_claim');
    await tipped('请从桌面图标进入游戏后领取');
    expect(play.sent(CMD.CS_WELFARE_REWARD_GET_REQ)).toBe(0);
    play.platform!.player.hide();
    play.platform!.player.show({ scene: 1023 });
  }
  const before = crystals();
  expect(G_WelfareData.isHaveRewardByType(WelfareType.WelfareTypeDesktop)).toBe(true);
  play.controls.refuse('CS_WELFARE_REWARD_GET_REQ');
  await tap('UI_AddToDesktop', 'btn_claim');
  await pass(1);
  expect(crystals()).toBe(before);
  await tap('UI_AddToDesktop', 'btn_claim');
  await closed('UI_AddToDesktop');
  expect(crystals()).toBe(before + 50);
  expect(G_WelfareData.isHaveRewardByType(WelfareType.WelfareTypeDesktop)).toBe(false);
});

it('lays the platform button over the game circle popup, and survives a lost claim', async () => {
  await openEntry(1);
  await opened('UI_GameHub');
  await pass(1);
  expect(play.platform!.simulator.of('createGameClubButton')).toHaveLength(1);
  expect(G_WelfareData.isHaveRewardByType(WelfareType.WelfareTypeGameCircle)).toBe(false);
  play.controls.swallow('SC_WELFARE_REWARD_GET_ACK');
  await tap('UI_GameHub', 'btn_claim');
  await play.reconnected();
  await dismiss('UI_GetItem');
  await pass(24 * 3600);
  expect(G_WelfareData.isHaveRewardByType(WelfareType.WelfareTypeGameCircle), 'nothing to take').toBe('hint');
});

it('offers the group reward to a player who comes back through a shared card', async () => {
  await openEntry(5);
  await tap('UI_ShareToGroup', 'btn_share');
  await pass(3);
  expect(part('UI_ShareToGroup', 'btn_claim')).toBeUndefined();
  play.platform!.player.hide();
  play.platform!.player.show({ scene: 1044 });
  await tap('UI_ShareToGroup', 'btn_claim');
  await closed('UI_ShareToGroup');
  expect(G_WelfareData.isReceivedReward(WelfareType.WelfareTypeShareToGroup)).toBe(true);
});

it('shares the code, and pays a tier for a friend who has used it', async () => {
  await openEntry(4);
  await tap('UI_InviteFriend', 'btn_goto');
  await pass(3);
  expect(JSON.stringify(play.platform!.simulator.of('share'))).toContain(`invateCode%3D${play.roleId}`);
  const friend = await TestClient.enter(play.server.port, 'friend', undefined, '', play.roleId);
  await shows('UI_InviteFriend', '1/2');
  await friend.close();
  // The same friend in another zone.
  await (await TestClient.enter(play.server.port, 'friend', 11, '', play.roleId)).close();
  await pass(1);
  await shows('UI_InviteFriend', '1/2');
  const before = crystals();
  await tap('UI_InviteFriend', 'btn_reward');
  await dismiss('UI_GetItem');
  expect([crystals(), part('UI_InviteFriend', 'btn_reward')]).toEqual([before + 50, undefined]);
  expect(texts('UI_InviteFriend', 'txt_count')).toEqual(['1']);
});

it('offers nothing but invitations in Alipay', async () => {
  await play.newPlayer({ level: 12, unlocked: ['welfare', 'groupShare'], host: 'alipay', dailyPopups: true });
  await pass(2);
  expect(openPages()).not.toContain('UI_ShareToGroup');
  expect(G_WelfareData.isHaveReward()).toBeFalsy();
  await tapEntrance(1009);
  await opened('UI_Welfare');
  expect(offered()).toEqual([4]);
});

it('promises nothing for the icon on the desktop of an iPhone, which WeChat does not tell of', async () => {
  await play.newPlayer({ level: 12, unlocked: ['welfare'], host: 'wechat' });
  ThirdSDK.platform = 'ios';
  await tapEntrance(1009);
  await opened('UI_Welfare');
  expect(offered()).toEqual([1, 2, 4, 5]);
});

it.each(['wechat', 'alipay'] as const)(
  'credits the inviter of a player who starts from the card in %s',
  async platform => {
    const inviter = await play.otherPlayer(`inviter in ${platform}`, { unlocked: ['welfare'] });
    await play.start({ host: platform, launch: { query: { transmits: `invateCode%3D${inviter.roleId}` } } });
    await play.reachServers();
    await tap('UI_Login', 'btn_agreement');
    await play.enter();
    const tier = async (id: number) =>
      (await inviter.ask(CMD.CS_INVITATION_REWARD_GET_REQ, CMD.SC_INVITATION_REWARD_GET_ACK, { id })).error;
    const kind = async (welfareType: number) =>
      (await inviter.ask(CMD.CS_WELFARE_REWARD_GET_REQ, CMD.SC_WELFARE_REWARD_GET_ACK, { welfareType })).error;
    expect([await tier(0), await tier(2), await tier(1), await tier(1)]).toEqual([
      ErrorCode.ERROR_INVITE_MAX,
      ErrorCode.ERROR_INVITE_COUNT_NOT_ENOUGH,
      0,
      ErrorCode.ERROR_INVITE_REWARD_CLAIMED,
    ]);
    expect([await kind(3), await kind(1), await kind(1)]).toEqual([ErrorCode.ERROR_FAIL, 0, ErrorCode.ERROR_FAIL]);
  },
);

it('opens the group share by itself once a day', async () => {
  await play.newPlayer({ level: 12, unlocked: ['welfare', 'groupShare'], host: 'wechat', dailyPopups: true });
  await shows('UI_ShareToGroup', '从群内链接进入可领取奖励');
  expect(part('UI_ShareToGroup', 'btn_claim')).toBeUndefined();
  await tap('UI_ShareToGroup', 'btn_close');
  await closed('UI_ShareToGroup');
  G_WelfareData.checkShareToGroup();
  await pass(2);
  expect(openPages()).not.toContain('UI_ShareToGroup');
  await pass(24 * 3600);
  G_WelfareData.checkShareToGroup();
  await opened('UI_ShareToGroup');
});

it('a reminder is on only for a player who agrees to it', async () => {
  await play.newPlayer({ host: 'wechat' });
  const { simulator } = play.platform!;
  const agreed: string[] = [];
  for (const answer of ['reject', 'ban', 'accept']) {
    simulator.answers['subscribeMessages'] = answer;
    G_WelfareData.reqSaveNotifySetting('template', true, () => agreed.push(answer));
    await pass(1);
  }
  expect(agreed).toEqual(['accept']);
});
