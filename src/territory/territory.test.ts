import { expect, it, onTestFinished, vi } from 'vitest';
import { drawCart, homeOf } from '../../server/features/territory/carts';
import { withWorld } from '../../server/testing/work';
import { findGuideTarget } from '../adventure/guide/targets';
import { App } from '../core/App';
import { DAY_SECONDS } from '../core/common/durations';
import { EItemId, GUIDE_KEY } from '../core/Enums';
import { player } from '../data/player';
import { Label } from '../engine';
import {
  answered,
  closed,
  dismiss,
  golden,
  opened,
  openPages,
  page,
  part,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  tipped,
  touch,
  until,
} from '../game/testing/play';
import { CMD } from '../net/schema';
import { UIFramework } from '../ui/page/UIFramework';
import { raceColors } from './looks';
import { visit } from './navigation';
import { TerritoryData } from './TerritoryData';

const play = startPlay();
const data = TerritoryData.Instance;

it('hires a worker, gathers a cart after a refusal, and visits another home', async () => {
  await play.newPlayer({ level: 30, unlocked: 'all' });
  await tap('UI_Main', 'homeBtn');
  await tap('UI_Home_list', 'Territory');
  await shows('UI_Territory', '我的领地');
  await tap('UI_Territory', 'btn_peon');
  const priceColor = () => String(part('UI_Territory_peon', 'num')!.get(Label)!.color);
  const tooDear = priceColor();
  await play.grant({ beastbones: 30 });
  await until(() => priceColor() !== tooDear);
  await tap('UI_Territory_peon', 'addBtn');
  await shows('UI_Territory_peon', '总数：2');
  await tap('UI_Territory_peon', 'btn_close');

  await tap('UI_Territory', 'car');
  await tap('UI_Territory_res', 'btn_sub');
  await tipped('至少需要派遣一个');
  await tap('UI_Territory_res', 'btn_add');
  play.controls.refuse('CS_ROLE_HOME_GATHER_RES_REQ');
  await tap('UI_Territory_res', 'btn_get');
  await tipped('采集失败');
  await tap('UI_Territory_res', 'btn_get');
  await closed('UI_Territory_res');
  expect(data.idlePeonNum).toBe(0);
  const { gatherStart, gatherEnd } = data.homeInfo.homeRes[0]!;
  await pass(Number(gatherEnd) - Number(gatherStart));
  await dismiss('UI_GetItem');
  await until(() => data.idlePeonNum === 2, 'the workers to come home');

  await tap('UI_Territory', 'btn_explore');
  await tap('UI_Territory_explore', 'btn_goto');
  await shows('UI_Territory', '返回');
  await tap('UI_Territory', 'btn_back');
  await opened('UI_Territory');
  await shows('UI_Territory', '我的领地');
});

/** Forty stamina, which one worker brings home in four minutes. */
const STAMINA = 1003;

/** Loads all carts of a home with the same. */
function stock(id: string): void {
  withWorld(play.server, world => {
    for (const cart of homeOf(world, id).carts) cart.itemId = STAMINA;
  });
}

async function send(slot: number): Promise<void> {
  await touch(part('UI_Territory', 'cars')!.children[slot]!.find('car')!);
  await tap('UI_Territory_res', 'btn_get');
}

async function enterHome(commands: string[] = [], items = {}): Promise<void> {
  await play.newPlayer({ level: 30, unlocked: 'all', commands, items });
  stock(play.roleId);
  await tap('UI_Main', 'homeBtn');
  await tap('UI_Home_list', 'Territory');
  await shows('UI_Territory', '我的领地');
  await pass(1);
}

it('turns the cart round for a stronger visitor, and keeps count of the workers over a lost reply', async () => {
  await enterHome(['homeworkers 3']);
  await tap('UI_Territory', 'car');
  play.controls.swallow('SC_ROLE_HOME_GATHER_RES_ACK');
  await tap('UI_Territory_res', 'btn_get');
  await play.reconnected();
  await until(() => data.idlePeonNum === 2, 'one worker to be out');
  expect(data.homeInfo.homeRes[0]!.win).toBe(0);
  const timeColor = () => String(part('UI_Territory', 'time')!.get(Label)!.color).toLowerCase();
  expect(timeColor()).toBe(raceColors.winning.toLowerCase());
  await play.command('homeraid 0 2');
  await until(() => part('UI_Territory', 'up'), 'the cart to turn');
  expect(timeColor()).toBe(raceColors.losing);
});

it('recalls the workers of the chosen job among equal carts, and collects two arrivals in one popup', async () => {
  await enterHome(['homeworkers 10']);
  for (const slot of [0, 1, 2]) await send(slot);
  await tap('UI_Territory', 'btn_peon');
  await shows('UI_Territory_peon', '空闲：7');
  expect(part('UI_Territory_peon', 'addBtn')).toBeUndefined();
  // A notice of the carts alone must not point the jobs to the first of their kind.
  await play.command('homeraid 4 1');
  await tap('UI_Territory_peon', 'btn_back[1]');
  await tap('UI_CheckboxTips', '=确定');
  await shows('UI_Territory_peon', '空闲：8');
  expect(data.homeInfo.homeRes.map(({ win }) => win)).toEqual([0, -1, 0, -1, 1]);
  await tap('UI_Territory_peon', 'btn_close');
  await tap('UI_Territory', 'btn_close');

  await pass(300);
  await tap('UI_Main', 'homeBtn');
  await tap('UI_Home_list', 'Territory');
  await shows('UI_GetItem', '80');
  await dismiss('UI_GetItem');
  await pass(2);
  expect([play.sent(CMD.CS_ROLE_HOME_GATHER_ITEM_REQ), page('UI_GetItem')]).toEqual([1, undefined]);
});

it('sends workers to the next cart, too, and calls them back, while the last answer is still on its way', async () => {
  await enterHome(['homeworkers 10']);
  const crews = () => data.homeInfo.homeRes.slice(0, 2).map(({ win }) => win);
  play.line.silence(3);
  for (const slot of [0, 1]) {
    await send(slot);
    await tap('UI_Territory_res', 'btn_close');
  }
  await pass(5);
  expect(crews()).toEqual([0, 0]);
  await tap('UI_Territory', 'btn_peon');
  await opened('UI_Territory_peon');
  await pass(1);
  play.line.silence(3);
  for (const row of [0, 1]) {
    await tap('UI_Territory_peon', `btn_back[${row}]`);
    await tap('UI_CheckboxTips', '=确定');
  }
  await pass(5);
  expect(crews()).toEqual([-1, -1]);
});

it('points a player who is led here again at a cart that has none of their workers yet', async () => {
  await enterHome(['homeworkers 3']);
  await send(0);
  await closed('UI_Territory_res');
  const cart = part('UI_Territory', 'cars')!.children[1]!;
  expect(findGuideTarget(GUIDE_KEY.territoryMaterial)!.node.isInside(cart)).toBe(true);
});

it('points at no cart while all workers are out', async () => {
  await enterHome(['homeworkers 1']);
  expect(findGuideTarget(GUIDE_KEY.territoryMaterial)).toBeDefined();
  await send(0);
  await closed('UI_Territory_res');
  expect(findGuideTarget(GUIDE_KEY.territoryMaterial)).toBeUndefined();
});

it('strikes back at a robber while visiting another home, at one cart only, and keeps the homes apart', async () => {
  await enterHome(['homeworkers 3']);
  const robber = await play.otherPlayer('robber', { level: 30, unlocked: 'all', commands: ['homeworkers 2'] });
  stock(robber.roleId);
  const raid = (slot: number) => {
    const message = { target: play.roleId, resId: data.homeInfo.homeRes[slot]!.resId, gatherCount: 1 };
    return robber.ask(CMD.CS_ROLE_HOME_GATHER_RES_REQ, CMD.SC_ROLE_HOME_GATHER_RES_ACK, message);
  };
  await tap('UI_Territory', 'btn_log');
  await opened('UI_Territory_log');
  await raid(0);
  await shows('UI_Territory_log', '成功抢夺了3级体力', 300);
  await tap('UI_Territory_log', 'btn_close');
  await tap('UI_Territory', 'btn_explore');
  await shows('UI_Territory_explore', '敌人领地');
  await tap('UI_Territory_explore', 'btn_goto[3]');
  await shows('UI_Territory', '神秘守卫');
  expect([part('UI_Territory', 'btn_refresh'), part('UI_Territory', 'btn_level')]).toEqual([undefined, undefined]);

  await tap('UI_Territory', 'btn_log');
  await shows('UI_Territory_log', '成功抢夺了3级体力');
  await tap('UI_Territory_log', 'btn_strike');
  await pass(3);
  expect([String(data.nowHomeInfo!.homeId), page('UI_Territory_explore')]).toEqual([robber.roleId, undefined]);
  await send(0);
  await send(1);
  await tipped('不能同时采集同一玩家的领地物资');
  expect(golden('UI_Territory_res')).toEqual([]);

  // What the robber does at home is still seen after a while, and a visitor with as many workers loses there.
  await tap('UI_Territory_res', 'btn_close');
  await pass(20);
  const { resId } = data.nowHomeInfo!.homeRes[2]!;
  const own = { target: robber.roleId, resId, gatherCount: 1 };
  await robber.ask(CMD.CS_ROLE_HOME_GATHER_RES_REQ, CMD.SC_ROLE_HOME_GATHER_RES_ACK, own);
  await until(() => data.nowHomeInfo!.homeRes[2]!.win === 0, 'the robber at a cart back home');
  await touch(part('UI_Territory', 'cars')!.children[2]!.find('car')!);
  await opened('UI_Territory_res');
  expect(part('UI_Territory_res', 'time')!.get(Label)!.color).toBe(raceColors.losing);
  await tap('UI_Territory_res', 'btn_close');

  await raid(3);
  await play.command('homelevel 5');
  const summary = (home = data.homeInfo) => [home.homeBase!.level, home.homeRes.findIndex(({ win }) => win === 1)];
  expect([summary(), summary(data.nowHomeInfo)]).toEqual([
    [5, 3],
    [1, 0],
  ]);
});

it('offers no visitor a cart that only its owner may gather', async () => {
  await enterHome(['homeworkers 3']);
  const owner = await play.otherPlayer('owner', { level: 30, unlocked: 'all' });
  withWorld(play.server, world => drawCart(world, homeOf(world, owner.roleId), 0, true));
  void visit('UI_Territory', owner.roleId, 0);
  await tap('UI_Territory_res', 'btn_get');
  await tipped('仅限主人采集');
  expect([golden('UI_Territory_res'), play.sent(CMD.CS_ROLE_HOME_GATHER_RES_REQ)]).toEqual([[], 0]);
});

it('opens nothing again when all windows are closed over a foreign home or the explore lists', async () => {
  await enterHome();
  for (const visits of [true, false]) {
    await tap('UI_Territory', 'btn_explore');
    await opened('UI_Territory_explore');
    if (visits) await tap('UI_Territory_explore', 'btn_goto');
    await pass(1);
    UIFramework.instance.closeAllPop();
    await pass(2);
    expect(openPages().filter(name => name.startsWith('UI_Territory'))).toEqual([]);
    await tap('UI_Main', 'homeBtn');
    await tap('UI_Home_list', 'Territory');
    await shows('UI_Territory', '我的领地');
  }
});

it('stores nothing of a refused request and opens no window for it', async () => {
  await enterHome(['cornucopia 100']);
  play.controls.refuse('CS_ROLE_HOME_GATHER_RECORD_REQ');
  play.controls.refuse('CS_ROLE_HOME_EXPLORE_REQ');
  play.controls.refuse('CS_ROLE_HOME_CORNUCOPIA_REWARD_REQ');
  await tap('UI_Territory', 'btn_log');
  await tap('UI_Territory', 'btn_explore');
  await tap('UI_Territory', 'btn_goldmine');
  await tap('UI_Territory_goldmine', 'btn_prize');
  await pass(1);
  expect([data.log, data.exploreInfo, page('UI_GetItem')]).toEqual([undefined, undefined, undefined]);
  data.clear();
  play.controls.refuse('CS_ROLE_HOME_INFO_REQ');
  await answered(expect(data.getInfo(play.roleId)).rejects.toThrow());
  expect(data.homeInfo.homeBase).toBeNull();
});

it('refreshes for free, then for gold without asking again, and raises the level', async () => {
  await enterHome([], { coin: 500, homematerials: 10 });
  const gold = player.ownNum(EItemId.coin);
  await tap('UI_Territory', 'btn_refresh');
  await shows('UI_Territory_refresh', '免费');
  await tap('UI_Territory_refresh', '=本次登录不再提示');
  play.controls.refuse('CS_ROLE_HOME_RES_REFRESH_REQ');
  await tap('UI_Territory_refresh', 'btn_confirm');
  await tipped('刷新失败');
  await tap('UI_Territory_refresh', 'btn_confirm');
  await pass(1);
  expect([text('UI_Territory', 'refreshPriceNum'), player.ownNum(EItemId.coin)]).toEqual(['500', gold]);
  const { x, y } = screen.centre(part('UI_Territory', 'refreshPriceNum')!);
  for (let taps = 0; taps < 2; taps++) await tapAt(x, y);
  await pass(2);
  expect([data.base.resRefresh, player.ownNum(EItemId.coin), page('UI_PropsGetWays')]).toEqual([
    2,
    gold - 500,
    undefined,
  ]);

  await tap('UI_Territory', 'btn_level');
  await tap('UI_Territory_manage', 'levelUpBtn');
  await shows('UI_Territory_manage', '当前领地等级：2级');
  await tap('UI_Territory_manage', 'levelUpBtn');
  await opened('UI_PropsGetWays');
});

it('keeps the price of the next refresh out of the question that the player has answered', async () => {
  await enterHome();
  await tap('UI_Territory', 'btn_refresh');
  play.controls.swallow('SC_ROLE_HOME_RES_REFRESH_ACK');
  await tap('UI_Territory_refresh', 'btn_confirm');
  await until(() => data.refreshCost.val > 0, 'the price of the next refresh');
  expect(part('UI_Territory_refresh', 'costNode')).toBeUndefined();
  await play.reconnected();
  await closed('UI_Territory_refresh');
});

it('pays for no refresh that an impatient finger asks for before the player can see that the free one is over', async () => {
  await enterHome([], { coin: 500 });
  const gold = player.ownNum(EItemId.coin);
  data.refreshTips = false;
  play.line.silence(1);
  const { x, y } = screen.centre(part('UI_Territory', 'btn_refresh')!);
  for (let after = 0; after < 3; after += Number(data.base.resRefresh > 0)) {
    await tapAt(x, y);
    await pass(0.3);
  }
  await pass(1);
  expect([data.base.resRefresh, player.ownNum(EItemId.coin)]).toEqual([1, gold]);
});

it('pays the first tier of the gold mine once, and the second after its purchase', async () => {
  await enterHome(['cornucopia 300']);
  await tap('UI_Territory', 'btn_goldmine');
  await tap('UI_Territory_goldmine', 'btn_prize');
  await dismiss('UI_GetItem');
  await shows('UI_Territory_goldmine', '已领取');
  expect(part('UI_Territory_goldmine', 'btn_prize')).toBeUndefined();

  await tap('UI_Territory_goldmine', 'nav2');
  await tap('UI_Territory_goldmine', 'btn_pay');
  await tipped('请先购买上一档聚宝盆');
  expect(data.goldminRed()).toBe('hint');
  await tap('UI_Territory_goldmine', 'nav1');
  expect(data.goldminRed()).toBe(false);
  await tap('UI_Territory_goldmine', 'btn_pay');
  await tap('UI_Territory_goldmine', 'btn_prize');
  await shows('UI_GetItem', '6000');
});

async function startTrial(): Promise<void> {
  await tap('UI_Territory', 'btn_autoMode');
  await tap('UI_Territory_autoMode', 'btn_free');
  await tap('UI_ConfirmDialog', '=确定');
  await tap('UI_Territory_autoMode', 'btn_start');
  await tipped('请至少勾选一种');
  await tap('UI_Territory_autoMode', 'btn_check');
}

it('lets the foreman send workers on trial, at once and every minute, until five o’clock', async () => {
  await enterHome(['homeworkers 2']);
  await startTrial();
  await tap('UI_Territory_autoMode', 'btn_start');
  await until(() => data.idlePeonNum === 0, 'the workers to leave', 1);
  await play.command('homeworkers 3');
  await pass(50);
  expect(data.idlePeonNum).toBe(1);
  await until(() => data.idlePeonNum === 0, 'the next pass', 11);
  await answered();

  // A pass that is asked for during another one does not begin.
  await play.command('homeworkers 4');
  const requests = play.sent(CMD.CS_ROLE_HOME_GATHER_RES_REQ);
  await answered(Promise.all([data.autoRun(), data.autoRun()]));
  expect(play.sent(CMD.CS_ROLE_HOME_GATHER_RES_REQ)).toBe(requests + 1);

  await tap('UI_Territory', 'btn_close');
  await pass(16 * 3600);
  expect(data.autoModeStart).toBe(true);
  const card = vi.spyOn(data, 'gatherCardTime', 'get').mockReturnValue(0);
  expect(data.autoModeStart, 'without a card').toBe(false);
  card.mockRestore();
  await pass(3600);
  expect(data.autoModeStart).toBe(false);
});

it('knows the new carts after a sleep, so that the foreman goes to none that is gone', async () => {
  await enterHome();
  await tap('UI_Territory', 'btn_close');
  await pass(20);
  const { resId } = data.homeInfo.homeRes[0]!;
  await pass(7 * 3600);
  expect(data.homeInfo.homeRes[0]!.resId).toBeGreaterThan(resId);
});

it('asks whether to add to the time left only while some is left', async () => {
  await enterHome();
  await startTrial();
  await tap('UI_Territory_autoMode', 'btn_addtime');
  await shows('UI_Confirm_Territory_buy', '雇佣剩余时间:');
  const question = () => part('UI_Confirm_Territory_buy', 'question');
  expect(question()).toBeDefined();
  play.controls.moveClock(3 * DAY_SECONDS);
  await shows('UI_Confirm_Territory_buy', '雇佣工头后即可自动采集');
  expect(question()).toBeUndefined();
});

it('sells reviewers of the game neither a gold mine nor more of the foreman’s time', async () => {
  const review = vi.spyOn(App.prototype, 'isAudit', 'get').mockReturnValue(true);
  onTestFinished(() => review.mockRestore());
  await enterHome();
  expect(data.goldminRed()).toBe(false);
  await tap('UI_Territory', 'btn_goldmine');
  await shows('UI_Territory_goldmine', '青铜聚宝盆');
  expect(['nav0', 'nav1', 'nav2'].filter(name => part('UI_Territory_goldmine', name))).toEqual(['nav0']);
  await tap('UI_Territory_goldmine', 'btn_close');
  await startTrial();
  const offers = () => ['btn_addtime', 'cards'].filter(name => part('UI_Territory_autoMode', name));
  expect(offers()).toEqual([]);
  play.controls.moveClock(3 * DAY_SECONDS);
  await shows('UI_Territory_autoMode', '雇佣工头后即可自动采集');
  expect(offers()).toEqual([]);
});

it('passes over carts below the chosen level, and adds a bought card to the time left', async () => {
  await enterHome();
  await startTrial();
  // The name beside a box is as good as the box.
  for (const checked of [false, true]) {
    await tap('UI_Territory_autoMode', 'item_territory_autoRow/title');
    expect(data.haveChecked()).toBe(checked);
  }
  await tap('UI_Territory_autoMode', '=1级及以上');
  await tap('UI_Territory_autoMode', '=4级及以上');
  await tap('UI_Territory_autoMode', 'btn_addtime');
  await tap('UI_Confirm_Territory_buy', 'btn_pay');
  await dismiss('UI_GetItem');
  await shows('UI_Territory_autoMode', '雇佣剩余时间:9天');
  await tap('UI_Territory_autoMode', 'btn_start');
  await pass(1);
  expect(data.homeInfo.homeRes.filter(({ win }) => win >= 0)).toEqual([]);
});
