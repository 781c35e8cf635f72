import { expect, it, vi } from 'vitest';
import { showRole, todayOf } from '../../../server/features/mine/state';
import { withRole } from '../../../server/testing/work';
import { GuideData } from '../../adventure/guide/GuideData';
import { game, host, Label, Sprite } from '../../engine';
import {
  closed,
  crystals,
  dismiss,
  golden,
  opened,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  touch,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { ownAttributes } from '../testing/fights';
import { G_MineData } from './MineData';
import { agoText } from './mineTexts';

const play = startPlay();
const miner = { level: 60, unlocked: 'all' as const, items: { spar: 600 } };

async function openMine(): Promise<void> {
  await tap('UI_Main', 'challengeBtn');
  await tap('UI_LeaderList', 'btn_mine');
  await opened('UI_Mine');
  await pass(1);
}

async function openPosition(id: number): Promise<void> {
  await tap('UI_Mine', `mine_area_swtich_item_${Math.floor(id / 100)}/btn_choose`);
  await pass(0.5);
  await touch(part('UI_Mine', `mine_item_${id}/btn_choose`)!);
  await opened('UI_MineInfo');
  await pass(0.5);
}

it('pays a place in the ruin by the minute, also after a refused and a lost reply', async () => {
  await play.newPlayer(miner);
  expect(G_MineData.rdpCheckCanOccupy()).toBe(true);
  await openMine();
  expect(G_MineData.getLeftRewardTime()).toBe(4 * 3600);
  await tap('UI_Mine', 'mine_item_101/btn_choose');
  await tipped('进度未满');

  await openPosition(501);
  play.controls.refuse('CS_BATTLE_STORM_CHALLENGE_REQ');
  await tap('UI_MineInfo', 'btn_occupy');
  await pass(1);
  expect(G_MineData.getCurrentOccupyMineId()).toBeUndefined();
  await tap('UI_MineInfo', 'btn_occupy');
  await shows('UI_MineInfo', '占领中');
  expect(text('UI_MineInfo', 'root_occupy_player_count')).toBe('当前占领人数:1');
  await tap('UI_MineInfo', 'btn_close');
  await shows('UI_Mine', '当前占领：圣光废墟');
  expect(G_MineData.getChallengeLeftTime()).toBe(5);

  await pass(50);
  expect(part('UI_Mine', 'btn_reward')).toBeUndefined();
  await until(() => part('UI_Mine', 'btn_reward'), 'the chest');
  play.controls.swallow('SC_BATTLE_STORM_TIME_REWARD_ACK');
  await tap('UI_Mine', 'btn_reward');
  await play.reconnected();
  await dismiss('UI_GetItem');
  await pass(60);
  await tap('UI_Mine', 'btn_reward');
  await dismiss('UI_GetItem');
  expect(text('UI_Mine', 'item_currency')).toBe('10');

  // The day's four hours run out while the map is open.
  await pass(4 * 3600);
  await shows('UI_Mine', '还没有占领任何塔');
  await tap('UI_Mine', 'btn_task');
  await tap('UI_MineTask', 'btn_reward');
  await dismiss('UI_GetItem');
  // The map lies below.
  await tap('UI_MineTask', '=前往');
  await openPosition(501);
  expect(part('UI_MineInfo', 'btn_occupy')!.first(Sprite)!.grey).toBe(true);
  await tap('UI_MineInfo', 'btn_occupy');
  await tipped('明天再来');
  await tap('UI_MineInfo', 'btn_close');
  await tap('UI_Mine', 'btn_close');
  await pass(24 * 3600);
  expect(G_MineData.rdpCheckCanOccupy(), 'the next day').toBe(true);
});

it('wins a tower from its guard, loses it to another player, and offers revenge', async () => {
  await play.newPlayer(miner);
  const rival = await play.otherPlayer('rival', miner);
  await openMine();
  const [taken, tower] = [405, 404, 403, 402, 401].filter(id => G_MineData.getMineOccupyUser(id)?.isRobot) as [
    number,
    number,
  ];
  const capture = async (posIdx: number, posUid: string) => {
    await rival.ask(CMD.CS_BATTLE_STORM_CHALLENGE_REQ, CMD.SC_BATTLE_STORM_CHALLENGE_ACK, { posIdx });
    const outcome = { posIdx, posUid, battleResult: true };
    await rival.ask(CMD.CS_BATTLE_STORM_CHALLENGE_RESULT_REQ, CMD.SC_BATTLE_STORM_CHALLENGE_RESULT_ACK, outcome);
  };
  await openPosition(taken);
  await capture(taken, G_MineData.getMineOccupyUser(taken)!.targetUid);
  await tap('UI_MineInfo', 'btn_challenge');
  await tipped('占领者已经变了');
  await tap('UI_MineInfo', 'btn_close');

  await openPosition(tower);
  ownAttributes('overwhelming');
  await tap('UI_MineInfo', 'btn_challenge');
  await opened('UI_Win', 200);
  await pass(1);
  await dismiss('UI_Win');
  await shows('UI_MineInfo', '剩余保护时间');
  await tap('UI_MineInfo', 'btn_close');
  await shows('UI_Mine', `位置：法师塔-${tower % 100}`);

  play.controls.moveClock(3601);
  await capture(tower, play.roleId);
  await shows('UI_Mine', '还没有占领任何塔');
  expect(part('UI_Mine', `mine_item_${tower}/txt_name`)!.get(Label)!.color).toBe('#ee0404');
  expect(G_MineData.rdpCheckOthersChallenge(true)).toBe(true);

  // At first the rival's position is protected: trying costs nothing.
  await tap('UI_Mine', 'btn_challenge_log');
  await shows('UI_MineChallengeLog', '复仇');
  expect(golden('UI_MineChallengeLog')).toEqual([]);
  // And no challenge is bought for it.
  const challenges = vi.spyOn(G_MineData, 'getChallengeLeftTime').mockReturnValue(0);
  await tap('UI_MineChallengeLog', '=复仇');
  await tipped('无法挑战处于保护期的资源塔');
  challenges.mockRestore();
  await pass(3601);
  expect(golden('UI_MineChallengeLog')).toHaveLength(1);
  expect([G_MineData.getChallengeLeftTime(), G_MineData.rdpCheckOthersChallenge()]).toEqual([4, false]);
  ownAttributes('overwhelming');
  await tap('UI_MineChallengeLog', '=复仇');
  await opened('UI_Win', 200);
  expect(G_MineData.getCurrentOccupyMineId()).toBe(tower);

  await dismiss('UI_Win');
  play.controls.moveClock(3601);
  await capture(tower, play.roleId);
  await until(() => texts('UI_MineChallengeLog', 'txt_name').length === 2, 'the second defeat');
  expect(G_MineData.rdpCheckOthersChallenge(), 'the player has seen it').toBe(false);
});

it('offers no golden button against a guard to whom the player has lost, but against the others', async () => {
  await play.newPlayer(miner);
  await openMine();
  const guardOf = (id: number) => G_MineData.getMineOccupyUser(id);
  const [strong, weak] = [401, 301].map(area => [0, 1, 2, 3].map(i => area + i).find(id => guardOf(id)?.isRobot)!);
  ownAttributes('hopeless');
  await openPosition(strong!);
  expect(golden('UI_MineInfo')).toEqual(['btn_challenge']);
  await tap('UI_MineInfo', 'btn_challenge');
  await opened('UI_Lost', 200);
  await dismiss('UI_Lost');
  await closed('UI_Lost');
  expect(golden('UI_MineInfo')).toEqual([]);
  await tap('UI_FirstPay', 'btn_close');
  await tap('UI_MineInfo', 'btn_close');
  await openPosition(weak!);
  expect(golden('UI_MineInfo')).toEqual(['btn_challenge']);
});

it('takes a challenge for a fight that was fought, also when the game ends before the server has heard of it', async () => {
  await play.newPlayer(miner);
  await openMine();
  const fight = async () => {
    const tower = [404, 403, 402, 401].find(id => G_MineData.getMineOccupyUser(id)?.isRobot)!;
    await openPosition(tower);
    ownAttributes('overwhelming');
    await tap('UI_MineInfo', 'btn_challenge');
    return tower;
  };
  const comeBack = async () => {
    play.line.onSend = () => {};
    await play.start({ storage: host().storage });
    await play.enter();
    await openMine();
    return [G_MineData.getCurrentOccupyMineId(), G_MineData.getChallengeLeftTime()];
  };
  play.controls.swallow('SC_BATTLE_STORM_CHALLENGE_ACK');
  await fight();
  expect(await comeBack()).toEqual([undefined, 5]);

  play.line.onSend = id => id === CMD.CS_BATTLE_STORM_CHALLENGE_RESULT_REQ && play.line.roam();
  const tower = await fight();
  await opened('Scene_Fight');
  expect(await comeBack()).toEqual([tower, 4]);
});

it('fights for the position that was tapped last, though the answer about another one is still on its way', async () => {
  await play.newPlayer(miner);
  await openMine();
  ownAttributes('overwhelming');
  const [left, wanted] = [401, 402, 403, 404].filter(id => G_MineData.getMineOccupyUser(id)?.isRobot);
  await openPosition(left!);
  play.line.silence(3);
  await tap('UI_MineInfo', 'btn_challenge');
  await tap('UI_MineInfo', 'btn_close');
  await openPosition(wanted!);
  await tap('UI_MineInfo', 'btn_challenge');
  await opened('UI_Win', 200);
  expect([G_MineData.getCurrentOccupyMineId(), G_MineData.getChallengeLeftTime()]).toEqual([wanted, 4]);
});

it('sells challenges at rising prices', async () => {
  await play.newPlayer(miner);
  await openMine();
  const before = crystals();
  for (const price of [50, 100, 200, 200]) {
    await tap('UI_Mine', 'btn_challenge_time');
    await shows('UI_ConfirmDialog', `${price}购买1次`);
    await tap('UI_ConfirmDialog', 'btn_confirm');
    await closed('UI_ConfirmDialog');
    await pass(0.5);
  }
  await shows('UI_Mine', '今日剩余挑战次数:9');
  expect(before - crystals()).toBe(550);

  // The question is still open when the new day makes it cheaper.
  await tap('UI_Mine', 'btn_challenge_time');
  await shows('UI_ConfirmDialog', '200购买1次');
  await pass(86_400);
  await until(() => G_MineData.getChallengeCost().num === 50, 'the price of the new day');
  await tap('UI_ConfirmDialog', 'btn_confirm');
  await shows('UI_ConfirmDialog', '50购买1次');
  expect(before - crystals()).toBe(550);

  const ages = [30, 61, 3540, 3541, 20 * 3600, 23.5 * 3600, 25 * 3600];
  expect(ages.map(agoText).join()).toBe('1分钟前,2分钟前,59分钟前,1小时前,20小时前,1天前,2天前');
});

it('sells no challenge for a fight when the new day has brought free ones', async () => {
  await play.newPlayer(miner);
  withRole(play.server, play.roleId, turn => {
    todayOf(turn).freeLeft = 0;
    showRole(turn);
  });
  await openMine();
  await openPosition(401);
  await tap('UI_MineInfo', 'btn_challenge');
  await shows('UI_ConfirmDialog', '50购买1次');
  await pass(86_400);
  await until(() => G_MineData.getChallengeLeftTime() === 5, 'the challenges of the new day');
  await tap('UI_ConfirmDialog', 'btn_confirm');
  await pass(2);
  expect([crystals(), G_MineData.getChallengeLeftTime()]).toEqual([600, 5]);
});

it('is found by the guide, from the main screen to a place in the ruin', async () => {
  await play.newPlayer(miner);
  // The map is read again after the player has looked at another area, where it then stays.
  const read = G_MineData.requestBattleStormPlayInfo.bind(G_MineData);
  let arrive = () => {};
  vi.spyOn(G_MineData, 'requestBattleStormPlayInfo')
    .mockImplementationOnce(read)
    .mockImplementationOnce(async () => {
      await new Promise<void>(resolve => (arrive = resolve));
      return read();
    });
  void GuideData.Instance.run(63);
  const steps = [
    ['UI_Main', 'challengeBtn'],
    ['UI_LeaderList', 'btn_mine'],
    ['UI_Mine', 'mine_area_swtich_item_5/btn_choose'],
    ['UI_Mine', 'mine_item_501/btn_choose'],
    ['UI_MineInfo', 'btn_occupy'],
  ] as const;
  const pointedAt = [];
  for (const [window, button] of steps) {
    await pass(1.5);
    pointedAt.push(GuideData.Instance.nowStepKey);
    await tap(window, button);
    if (!button.startsWith('mine_area')) continue;
    await pass(1);
    arrive();
    await pass(1);
    expect(part('UI_Mine', 'mine_item_501')!.worldPosition.x).toBeLessThan(game.visibleSize.width);
  }
  expect(pointedAt.slice(1)).toEqual(['challenge_storm', 'storm_btnruins', 'storm_ruins', 'ruins_occupy']);
  await shows('UI_MineInfo', '占领中');
});
