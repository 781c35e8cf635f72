import { expect, it } from 'vitest';
import { caughtUp } from '../../../server/testing/work';
import { E_SHARE_BEHAVIOR, EFreeUse } from '../../core/Enums';
import { player } from '../../data/player';
import { closed, dismiss, page, part, pass, shows, startPlay, tap, text, tipped, until } from '../../game/testing/play';
import { ShareMgr } from '../../guild_social/share/ShareMgr';
import { CMD, serverproto } from '../../net/schema';
import { OnlinePrizeData } from './OnlinePrizeData';

const play = startPlay();
const WHEEL = 'UI_OnlinePrize';
const ship = () => part('UI_Main', 'item_airship');

async function openWheel(minutes: number): Promise<void> {
  expect(ship()).toBeUndefined();
  await pass(minutes * 60);
  await until(() => Math.abs(ship()?.x ?? 360) < 150, 'the airship', 60);
  await tap('UI_Main', 'item_airship');
  await shows(WHEEL, '剩余次数');
}

it('stops the pointer on the prize that was granted, and comes again later', async () => {
  await play.newPlayer({ level: 12, unlocked: ['onlinePrize'], host: 'wechat' });
  await openWheel(3);
  const sectors = OnlinePrizeData.Instance.getNowRewards();
  const before = sectors.map(({ key }) => player.ownNum(key));
  await shows(WHEEL, '分享');
  ShareMgr.shareSucc(EFreeUse.onlinePrize, E_SHARE_BEHAVIOR.SHARE, '');
  await tap(WHEEL, 'btn_close');
  await pass(2.6);
  expect(page(WHEEL)).toBeDefined();
  const pointer = part(WHEEL, 'pointer')!;
  await pass(0.6);
  const sector = Math.floor((-pointer.angle % 360) / 45);
  const { key, val } = sectors[sector]!;
  expect(player.ownNum(key)).toBe(before[sector]! + val);
  await closed(WHEEL);
  await dismiss('UI_GetItem');

  await openWheel(10);
  await shows(WHEEL, '月卡特权：可跳过广告');
  play.controls.refuse('CS_ONLINE_REWARD_CLAIM_REQ');
  await tap(WHEEL, 'btn_share');
  await tipped('领取失败');
  play.controls.swallow('SC_ONLINE_REWARD_CLAIM_ACK');
  await tap(WHEEL, 'btn_share');
  await play.reconnected();
  expect(text(WHEEL, 'txt_chance')).toBe('1');
  await tap(WHEEL, 'btn_close');
  await closed(WHEEL);
  expect(ship()).toBeUndefined();
});

it('tells of the way past the video only while a video is next', async () => {
  await play.newPlayer({ level: 12, unlocked: ['onlinePrize'], host: 'wechat' });
  await openWheel(3);
  // Players who close the wheel before sharing see their prize, too.
  await tap(WHEEL, 'btn_close');
  ShareMgr.shareSucc(EFreeUse.onlinePrize, E_SHARE_BEHAVIOR.SHARE, '');
  await dismiss('UI_GetItem');
  await openWheel(10);
  await shows(WHEEL, '月卡特权：可跳过广告');
  await pass(17 * 3600);
  await shows(WHEEL, '分享');
  expect(part(WHEEL, 'root_skip_hint')).toBeUndefined();
});

it('gives three prizes a day, each after its wait', async () => {
  const { ERROR_ONLINE_REWARDS_NOT_TIME: early, ERROR_ONLINE_REWARDS_MAX: spent } = serverproto.ErrorCode;
  const client = await play.otherPlayer('lucky', { unlocked: ['onlinePrize'] });
  const codes = [];
  for (const minutes of [0, 3, 9, 1, 10, 10]) {
    play.controls.moveClock(minutes * 60);
    codes.push((await client.ask(CMD.CS_ONLINE_REWARD_CLAIM_REQ, CMD.SC_ONLINE_REWARD_CLAIM_ACK)).error);
  }
  expect(codes).toEqual([early, 0, early, 0, 0, spent]);
  // The first day's are spent, so the next ones come after a wait. The third day goes on with a wheel that was ready on the second.
  for (const wait of [180, 0]) {
    play.controls.moveClock(24 * 3600);
    await caughtUp(client);
    play.controls.moveClock(wait);
    expect((await client.ask(CMD.CS_ONLINE_REWARD_CLAIM_REQ, CMD.SC_ONLINE_REWARD_CLAIM_ACK)).error).toBe(0);
  }
});
