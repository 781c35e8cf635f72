import { expect, it, onTestFinished, vi } from 'vitest';
import { fishingOf } from '../../server/features/fish/state';
import type { Items } from '../../server/features/items';
import { battleTablesOf, players } from '../../server/features/players/players';
import { withRole } from '../../server/testing/work';
import { ownSide } from '../battle/modes/ownSide';
import { type BattleSide, playerOpponent, simulate } from '../battle/sim';
import { App } from '../core/App';
import { COMMON_MSG, ConditionBagType, E_FundType, EItemId } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { player } from '../data/player';
import { game, ScrollView, Skeleton } from '../engine';
import {
  closed,
  crystals,
  dismiss,
  golden,
  opened,
  openPages,
  page,
  part,
  parts,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  until,
} from '../game/testing/play';
import { RoleData } from '../hero/RoleData';
import { serverproto } from '../net/schema';
import { PayData } from '../shop/pay/PayData';
import type { PageName } from '../ui/page/pageTable';
import { E_REDPOINT_TYPE } from '../ui/redpoint/item_redpoint';
import { item_fish_newfish } from './catch/item_fish_newfish';
import { FishData } from './FishData';

const play = startPlay();
const data = FishData.Instance;
const power = () => RoleData.Instance.rolebase.fightPower;
const BOOT = 504901;

/** A player at the pond, where these rows bite in turn. */
async function atPond(catches: number[], items: Items = {}, commands: string[] = []): Promise<void> {
  const planted = catches.map(id => `nextcatch ${id} 1`);
  await play.newPlayer({
    level: 45,
    unlocked: ['fishing', 'conditionPacks', 'fishingPacks', 'fishingFund'],
    items,
    commands: [...planted, ...commands],
  });
  await openPond();
}

async function openPond(): Promise<void> {
  await tap('UI_Main', 'btn_fish');
  await opened('UI_Fish');
  await pass(2);
}

async function cast(popup: 'UI_Fish_Get' | 'UI_Fish_Compare' | 'UI_Fish_Get_Sundries'): Promise<void> {
  await tap('UI_Fish', 'Btn_fish');
  await opened(popup, 8);
  await pass(0.5);
}

async function keep(): Promise<void> {
  await cast('UI_Fish_Get');
  await tap('UI_Fish_Get', 'btn_confirm');
  await closed('UI_Fish_Get');
}

const announced = (popup: 'UI_Fish_Get' | 'UI_Fish_Compare') => page(popup)!.first(item_fish_newfish)!.diffPower;

it('shows the weather once a day', async () => {
  await play.newPlayer({ level: 45, unlocked: ['fishing'] });
  for (const [wait, banner] of [
    [0, true],
    [60, false],
    [86400, true],
  ] as const) {
    await pass(wait);
    await tap('UI_Main', 'btn_fish');
    await opened('UI_Fish');
    expect(part('UI_Fish', 'weatherUI') !== undefined).toBe(banner);
    await pass(2);
    expect(part('UI_Fish', 'weatherUI')).toBeUndefined();
    await tap('UI_Fish', 'btn_close');
    await closed('UI_Fish');
  }
});

it('tells what a new kind adds to the fight power when the fish is seen, not before it has bitten', async () => {
  await atPond([500101]);
  const before = power();
  await tap('UI_Fish', 'Btn_fish');
  await until(() => power() !== before, 'the album');
  await pass(0.3);
  expect(part('UI_TopEffect', 'item_powerChange')).toBeUndefined();
  await until(() => part('UI_TopEffect', 'item_powerChange') !== undefined, 'the new fight power');
  await opened('UI_Fish_Get');
});

it('tells of the new fight power also while automatic fishing goes on', async () => {
  await atPond([500101, 500109, 500101, 500109]);
  const before = power();
  const filter = vi.spyOn(data, 'autoCheckData').mockReturnValue(false);
  onTestFinished(() => {
    filter.mockRestore();
    data.stopAutoMode();
  });
  data.startAutoMode();
  void data.getFish(false);
  await until(() => power() !== before, 'the album');
  await until(() => part('UI_TopEffect', 'item_powerChange') !== undefined, 'the new fight power', 8);
  expect(data.autoModeStart).toBe(true);
});

it('keeps, replaces and breaks down, with the gain that the popup announced', async () => {
  await atPond([500101, 500109], { fishPondExp: 950 });
  await cast('UI_Fish_Get');
  expect(text('UI_Fish', 'baitNum')).toBe('29');
  expect(part('UI_Fish', 'item_fish_spine')!.get(Skeleton)!.path).toContain('minnow');
  const [before, gain, shown] = [power(), announced('UI_Fish_Get'), text('UI_Fish', 'num_1')];
  await tap('UI_Fish_Get', 'btn_confirm');
  await closed('UI_Fish_Get');
  expect([gain > 0, power() - before]).toEqual([true, gain]);
  expect(text('UI_Fish', 'num_1')).not.toBe(shown);

  await cast('UI_Fish_Compare');
  await tap('UI_Fish_Compare', 'btn_cancel');
  await shows('UI_CheckboxTips', '当前鱼效果比水族箱中的鱼效果好');
  await tap('UI_CheckboxTips', '=取消');
  const [weaker, further] = [power(), announced('UI_Fish_Compare')];
  expect(golden('UI_Fish_Compare')).toEqual(['btn_confirm']);
  await tap('UI_Fish_Compare', 'btn_confirm');
  await until(() => text('UI_Fish_Compare', 'newFish/Name') === '[普通]银鲦', 'the former tank fish');
  // The second tap of a double tap does not take it back.
  const { x, y } = screen.centre(part('UI_Fish_Compare', 'btn_confirm')!);
  await tapAt(x, y);
  await pass(1);
  expect([power() - weaker, announced('UI_Fish_Compare')]).toEqual([further, -further]);
  expect(golden('UI_Fish_Compare')).toEqual(['btn_cancel']);
  await tap('UI_Fish_Compare', 'btn_cancel');
  await shows('UI_Fish', '渔场等级：2级');
  await shows('UI_Fish', '0/1040');

  await tap('UI_Fish', 'Btn_box');
  await tap('UI_Fish_Box', 'list_1/item_fish_tank');
  await shows('UI_Fish_Box_Tips', '[传承]银鲦');
  await shows('UI_Fish_Box_Tips', '等级6以上的鱼解锁');
});

it('opens a second seat at tank level 8, and replaces the fish that the player chose', async () => {
  await atPond([500101, 500205, 500303], { iron: 5, fishingcoin: 160 }, ['tanklevel 7']);
  await tap('UI_Fish', 'Btn_rod');
  await shows('UI_Fish_Rod', '34.7%');
  await tap('UI_Fish_Rod', 'Btn_rod');
  await shows('UI_Fish_Rod', '2级');
  await tap('UI_Fish_Rod', 'btn_close');
  await tap('UI_Fish', 'Btn_box');

  // What happens at the pond meanwhile does not scroll the table of levels back.
  await tap('UI_Fish_Box', 'btn_levelAdd');
  await opened('UI_Fish_Box_Levels');
  const scroll = part('UI_Fish_Box_Levels', 'list')!.all(ScrollView)[0]!;
  scroll.scrollToBottom();
  await play.command('tanklevel 7');
  await pass(0.5);
  expect([scroll.offset.y > 0, scroll.offset]).toEqual([true, scroll.maxOffset]);
  await tap('UI_Fish_Box_Levels', 'btn_close');

  await tap('UI_Fish_Box', 'Btn_levelUp');
  await shows('UI_Fish_Box_LevelUp', '抗反击+0.8%');
  const before = power();
  await tap('UI_Fish_Box_LevelUp', 'Btn_levelUp');
  await until(() => data.tankLevel === 8 && power() > before, 'the next tank and its attribute');
  await tap('UI_Fish_Box_LevelUp', 'btn_close');
  expect(parts('UI_Fish_Box', 'list_1/empty')).toHaveLength(2);
  await tap('UI_Fish_Box', 'btn_close');

  await keep();
  await keep();
  await cast('UI_Fish_Compare');
  expect(texts('UI_Fish_Compare', 'list/Name')[0]).toBe('[普通]银鲦');
  expect(data.raisesPower(data.pendingCatch!), 'better than the first, not than the second').toBe(true);
  await tapBeside();
  await tap('UI_Fish_Compare', 'autoCompareCheck');
  await tap('UI_Fish_Compare', 'btn_confirm');
  await shows('UI_CheckboxTips', '替换后战力降低');
  const coins = player.ownNum(EItemId.fishingcoin);
  await tap('UI_CheckboxTips', '=替换');
  await closed('UI_Fish_Compare');
  expect(data.tankFish.map(({ cfgId }) => cfgId)).toEqual([500101, 500303]);
  // The worth of the better fish, which had to go.
  expect(player.ownNum(EItemId.fishingcoin) - coins).toBe(5);
});

it('brings the skills of the tank into the player’s battles and into those against a snapshot', async () => {
  await atPond([], {}, ['nextcatch 502501 1 1', 'nextcatch 500101 1 1']);
  await keep();
  await keep();
  const skills = data.tankFish.flatMap(({ skillList }) => skillList);
  expect(skills).toHaveLength(2);
  const tables = battleTablesOf(play.server.game.tables);
  const snapshot = withRole(play.server, play.roleId, turn => players.fight(turn, play.roleId));
  const own = ownSide(tables);
  const rival = playerOpponent(tables, new serverproto.PlayerFightInfo(snapshot));
  expect([own.skills?.fishSkills, rival.skills?.fishSkills]).toEqual([skills, skills]);

  const effects = (self: BattleSide, target: BattleSide) =>
    simulate({ tables, record: true, self, target }).record!.onStartResults.length;
  const bare = (side: BattleSide) => ({ ...side, skills: { ...side.skills, fishSkills: [] } });
  const without = effects(bare(own), bare(rival));
  expect(effects(own, bare(rival))).toBeGreaterThan(without);
  expect(effects(bare(own), rival)).toBeGreaterThan(without);
});

/** Taps the edge of the card that peeps in at the right of the carousel. */
async function tapBeside(): Promise<void> {
  const { x, y } = part('UI_Fish_Compare', 'oldFishSV')!.worldPosition;
  await tapAt(x + 315, y);
  await pass(0.5);
}

it('never loses a catch to a closed window, a refusal or a lost reply', async () => {
  await atPond([500101, BOOT]);
  play.controls.refuse('CS_FISHING_REQ');
  await tap('UI_Fish', 'Btn_fish');
  await tipped('钓鱼出错:1');
  await tap('UI_Fish', 'Btn_fish');
  await tap('UI_Fish', 'btn_close');
  await pass(8);
  await openPond();
  await opened('UI_Fish_Get');
  play.controls.refuse('CS_FISHING_RESULT_HANDLE_REQ');
  await tap('UI_Fish_Get', 'btn_confirm');
  await tipped('出错了~');
  await keep();
  expect(data.curBaitNum).toBe(29);

  play.controls.swallow('SC_FISHING_ACK');
  await tap('UI_Fish', 'Btn_fish');
  await play.reconnected();
  await opened('UI_Fish_Get_Sundries');
  await tap('UI_Fish_Get_Sundries', 'btn_confirm');
  await closed('UI_Fish_Get_Sundries');
  expect([data.curBaitNum, player.ownNum(EItemId.fishPondExp)]).toEqual([28, 30]);
});

it('leaves a catch on the hook until the player is back from the shop', async () => {
  await atPond([500101]);
  await tap('UI_Fish', 'Btn_fish');
  await tap('UI_Fish', 'Btn_shop');
  await opened('UI_ExchangeShop');
  await pass(15);
  expect(page('UI_Fish_Get')).toBeUndefined();
  await tap('UI_ExchangeShop', 'btn_close');
  await opened('UI_Fish_Get');
});

it('shows what really hangs on the hook after a cast that came before the answer to the last decision', async () => {
  await atPond([500101, 500109]);
  await keep();
  await cast('UI_Fish_Compare');
  play.line.silence(3);
  await tap('UI_Fish_Compare', 'btn_confirm');
  await tap('UI_Fish_Compare', 'btn_close');
  await tap('UI_Fish', 'Btn_fish');
  await pass(5);
  expect(text('UI_Fish_Compare', 'newFish/Name')).toBe('[普通]银鲦');
});

it('offers a waiting catch after a restart, and shows a breakdown whose popup was closed before the reply', async () => {
  await atPond([BOOT], { fishPondExp: 100 });
  await cast('UI_Fish_Get_Sundries');
  await play.signIn();
  await openPond();
  await opened('UI_Fish_Get_Sundries');
  const send = data.fish_handle.bind(data);
  vi.spyOn(data, 'fish_handle').mockImplementationOnce((...args) => game.wait(2000).then(() => send(...args)));
  await tap('UI_Fish_Get_Sundries', 'btn_confirm');
  await tap('UI_Fish_Get_Sundries', 'btn_close');
  await shows('UI_Fish', '130/1000');
  expect(part('UI_Fish', 'item_fish_spine')?.opacity ?? 0).toBe(0);
});

it('stops at a catch that the tables do not know', async () => {
  await atPond([]);
  data.roleFishing!.base!.curFishInfo = [new serverproto.FishBaseInfo({ id: 1, cfgId: 599999 })];
  for (const automatic of [false, true]) {
    if (automatic) data.startAutoMode();
    await tap('UI_Fish', 'Btn_fish');
    await tipped('出错了~');
    expect([data.fishing, data.autoModeStart]).toEqual([false, false]);
    await pass(4);
  }
});

it('raises the pond level by level, which the fund pays for', async () => {
  await atPond([], { fishPondExp: 2500 });
  await shows('UI_Fish', '460/1080');
  expect(part('UI_Fish', 'Btn_fundFish/item_redpoint')).toBeDefined();
  await tap('UI_Fish', 'Btn_fundFish');
  await tap('UI_Fund', 'btn_receive');
  await until(() => !PayData.Instance.isFundReceiveReward(E_FundType.fund_fish), 'the rewards of two levels');
  expect(crystals()).toBeGreaterThan(0);
});

it('hides the paid offers and automatic fishing in review mode', async () => {
  await play.newPlayer({ level: 45, unlocked: ['fishing', 'fishingPacks', 'fishingFund'] });
  App.instance.isAudit = true;
  onTestFinished(() => void (App.instance.isAudit = false));
  await openPond();
  expect(['Btn_tequan', 'Btn_automatic', 'Btn_fundFish', 'Btn_shop'].filter(name => part('UI_Fish', name))).toEqual([
    'Btn_shop',
  ]);
});

it('fishes by itself with the card, waits at a good catch, and ends at logout', async () => {
  await atPond([BOOT, BOOT, 500102, BOOT, 501302]);
  await tap('UI_Fish', 'Btn_automatic');
  await tipped('购买钓鱼特权卡激活');
  await tap('UI_ValuePack_Fish', 'buyBtn');
  await opened('UI_GetItem');
  await dismiss('UI_GetItem');
  expect(data.fishRed).toBe(true);
  await tap('UI_ValuePack_Fish', 'getBtn');
  await opened('UI_GetItem');
  await dismiss('UI_GetItem');
  // Only bait is left.
  expect(data.fishRed).toBe('hint');
  await shows('UI_ValuePack_Fish', '今日已领取');
  await tap('UI_ValuePack_Fish', 'btn_close');
  await tap('UI_Fish', 'Btn_automatic');
  for (const [choice, both] of Object.entries({ and: true, or: false })) {
    await tap('UI_Fish_AutoMode', choice);
    expect(data.autoMode.andOr).toBe(both);
  }
  await tap('UI_Fish_AutoMode', 'addSpeed');
  await tap('UI_Fish_AutoMode', 'btn_start');
  expect(data.fishSpeed).toBe(1.8);
  await tap('UI_Fish', 'btn_close');
  await pass(15);
  expect([data.fishRed, player.ownNum(EItemId.fishPondExp), data.curBaitNum]).toEqual([E_REDPOINT_TYPE.FISH, 60, 47]);
  expect(part('UI_Main', 'btn_fish/item_redpoint_fish')).toBeDefined();

  await openPond();
  await tap('UI_Fish_Get', 'btn_confirm');
  await tap('UI_Fish', 'btn_close');
  await until(() => data.pendingCatch?.cfgId === 504901, 'the next cast');
  const { roleId } = play;
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
  await pass(15);
  expect([data.autoModeStart, data.fishing]).toEqual([false, false]);
  expect(withRole(play.server, roleId, ({ role }) => fishingOf(role).hook?.cfgId)).toBe(BOOT);
});

it('offers ways to bait and a gift pack when it runs out, or takes another bait', async () => {
  await atPond([BOOT], {}, ['giftpacks 1']);
  const reported = vi.spyOn(PayData.Instance, 'checkConditionBag');
  await tap('UI_Fish', 'Btn_bait');
  await tap('UI_Fish_Bait', 'list/item_tools[1]');
  await tap('UI_Fish_Bait', 'btn_use');
  await tipped('鱼饵替换成功');
  data.autoMode.otherBait = true;
  await cast('UI_Fish_Get_Sundries');
  expect(data.curBaitId).toBe(156);
  expect(reported).not.toHaveBeenCalledWith(ConditionBagType.Type_Bait);
  await tap('UI_Fish_Get_Sundries', 'btn_confirm');

  data.autoMode.otherBait = false;
  void data.fish_setBait(169);
  await pass(1);
  await tap('UI_Fish', 'Btn_fish');
  await opened('UI_PropsGetWays');
  expect(reported).toHaveBeenCalledWith(ConditionBagType.Type_Bait);
  await dismiss('UI_PropsGetWays');
  await tap('UI_Fish', 'btn_close');
  await until(() => openPages().some(name => texts(name as PageName).includes('钓鱼激励礼包')), 'the gift pack');
});

it('pays a finished order from the top of the list, and lights a new breed up', async () => {
  await atPond([500502, 500503], { fishingrefresh: 2 });
  withRole(play.server, play.roleId, ({ role }) => {
    fishingOf(role).orders = [10501, 10107].map((taskId, i) => ({ id: 900 + i, taskId, state: 0, counts: [] }));
  });
  await keep();
  await cast('UI_Fish_Compare');
  await tap('UI_Fish_Compare', 'btn_close');
  await tap('UI_Fish', 'Btn_order');
  await shows('UI_Fish_Order', '2/2');
  expect(text('UI_Fish_Order', 'list/title')).toBe('湖边的野餐');
  await tap('UI_Fish_Order', 'finishNode');
  await opened('UI_GetItem');
  await dismiss('UI_GetItem');
  // "Two of quality 2 or better".
  expect(player.ownNum(160)).toBe(3);
  await tap('UI_Fish_Order', 'btn_refresh');
  await tap('UI_Confirm_Res', '=刷新');
  await until(() => text('UI_Fish_Order', 'resNum') === '1', 'the paid ticket');
  expect(data.orders.map(({ id, state }) => [id === 900, state])).toEqual([
    [false, 0],
    [false, 2],
  ]);

  // The question was about the orders of yesterday.
  await tap('UI_Fish_Order', 'btn_refresh');
  play.controls.moveClock(24 * 3600);
  await until(() => data.orders.length === 5, 'the new orders');
  await tap('UI_Confirm_Res', '=刷新');
  await pass(2);
  expect(text('UI_Fish_Order', 'resNum')).toBe('1');
  await tap('UI_Fish_Order', 'btn_close');

  await tap('UI_Fish', 'Btn_illustrated');
  await tap('UI_Fish_Illustrated', 'list_1/item_fish_illustrated');
  await shows('UI_Fish_Illustrated_Tips', '小丑鱼');
  expect([1, 2].map(type => text('UI_Fish_Illustrated', `level_${type}`))).toEqual(['1级', '未激活']);
});
