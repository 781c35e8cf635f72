import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { COMMON_MSG, checkBoxType, EConfirmType, EGlobalId, EItemId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { registerFake } from '../../core/fakeData';
import { loadRows } from '../../data/fixture';
import { supplyPlayer } from '../../data/player';
import { Label, type Node, prefab, prefabs, RichText, Slider, Sprite } from '../../engine';
import { openStage, run, tap } from '../fixture';
import { type DialogData, GameMgr } from '../GameMgr';
import toolsLayout from '../items/item_tools.prefab';
import type { PageName } from '../page/pageTable';
import { UIFramework } from '../page/UIFramework';
import type { UIbase } from '../window/UIbase';
import { UI_BuyDialog } from './UI_BuyDialog';
import buyLayout from './UI_BuyDialog.prefab';
import checkboxLayout from './UI_CheckboxTips.prefab';
import costLayout from './UI_Confirm_Res.prefab';
import costToggleLayout from './UI_Confirm_Res_Toggle.prefab';
import type { UI_ConfirmDialog } from './UI_ConfirmDialog';
import confirmLayout from './UI_ConfirmDialog.prefab';
import explainLayout from './UI_Explain.prefab';
import rewardLayout from './UI_GetItem.prefab';

const equipment = { init() {}, _powerLowTips: true };
const season = { init() {}, pet: { petBuyTen: false, refreshTips: true } };
registerFake('EquipData', () => equipment);
registerFake('SeasonIns', () => season);

let own = 0;
const opened: unknown[][] = [];

beforeEach(() => {
  openStage({
    UI_ConfirmDialog: confirmLayout,
    UI_CheckboxTips: checkboxLayout,
    UI_Confirm_Res: costLayout,
    UI_Confirm_Res_Toggle: costToggleLayout,
    UI_BuyDialog: buyLayout,
    UI_Explain: explainLayout,
    UI_GetItem: rewardLayout,
    item_tools: toolsLayout,
  });
  loadRows({
    ItemCfg: [{ Id: 28, Icon: 'Items/a', MiniIcon: 'Common/ic_res_28', Quality: 1, ResType: 28 }],
    GlobalCfg: [
      { Id: EGlobalId.quickExpeditionPrice, Value: '28:300' },
      { Id: EGlobalId.quickExpeditionSeconds, Value: '3600' },
    ],
    LanguageCfg: [{ Key: 'Season_Tips02', Des: '消耗{0}获得{1}小时' }],
  });
  own = 0;
  supplyPlayer({ ownNum: () => own });
  opened.length = 0;
  const { push } = UIFramework;
  // The windows that tell where to get an item, and what it is, belong to the bag.
  vi.spyOn(UIFramework, 'push').mockImplementation(async (page, ...args) => {
    opened.push([page, ...args]);
    return page === 'UI_PropsGetWays' || page === 'UI_Bag_Tips' ? null : push.call(UIFramework, page, ...args);
  });
});

afterEach(() => vi.restoreAllMocks());

async function open<T extends UIbase>(page: PageName, ...args: unknown[]): Promise<T> {
  const window = UIFramework.push<T>(page, ...args);
  await run(0.5);
  return (await window)!;
}

const text = (window: UIbase, name: string) => (window.part(name).get(Label) ?? window.part(name).get(RichText))!.text;
const shown = (window: UIbase, name: string) => window.part(name).activeInHierarchy;
const isGrey = (window: UIbase, button: string) => window.part(button).all(Sprite)[0]!.grey;
const isOpen = (name: PageName) => UIFramework.instance.getOpen(name) !== undefined;
const ways = () => opened.filter(([page]) => page === 'UI_PropsGetWays').map(([, ...args]) => args);

describe('the confirm dialog', () => {
  it.each([
    ['btn_confirm', 1],
    ['btn_cancel', 0],
    ['btn_close', false],
  ])('answers by "%s" with %s', async (button, answer) => {
    const window = await open<UI_ConfirmDialog>('UI_ConfirmDialog', EConfirmType.cancel_and_confirm, '放生它吗？');
    const answers: unknown[] = [];
    window.CallBack = (...result) => answers.push(...result);
    tap(window.node.find(button)!);
    expect([answers, isOpen('UI_ConfirmDialog')]).toEqual([[answer], false]);
  });

  it('gives no answer to another question', async () => {
    const answers: unknown[] = [];
    for (const question of ['放生它吗？', '退出公会吗？']) {
      const window = await open<UI_ConfirmDialog>('UI_ConfirmDialog', EConfirmType.cancel_and_confirm, question);
      expect(text(window, 'rtxt')).toBe(question);
      window.CallBack = answer => answers.push([question, answer]);
    }
    tap(UIFramework.getTop()!.ui!.node.find('btn_confirm')!);
    expect(answers).toEqual([
      ['放生它吗？', false],
      ['退出公会吗？', 1],
    ]);
  });

  it('is grey while its price cannot be paid, and not for the next question', async () => {
    const ask = () => open<UI_ConfirmDialog>('UI_ConfirmDialog', EConfirmType.cancel_and_confirm, '');
    const window = await ask();
    window.showPrice(() => [{ Id: EItemId.season1_badge, num: 2 }]);
    expect(isGrey(window, 'btn_confirm')).toBe(true);
    own = 2;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.RES_CHANGE);
    await run(0.2);
    expect(isGrey(window, 'btn_confirm')).toBe(false);
    window.showPrice(() => [{ Id: EItemId.season1_badge, num: 3 }]);
    expect([isGrey(window, 'btn_confirm'), isGrey(await ask(), 'btn_confirm')]).toEqual([true, false]);
  });

  it('shows one button where there is no choice, and only the last content', async () => {
    const window = await open<UI_ConfirmDialog>('UI_ConfirmDialog', EConfirmType.confirm, '');
    expect(['btn_cancel', 'btn_confirm', 'rtxt'].map(name => shown(window, name))).toEqual([false, true, false]);
    for (const name of ['one', 'two']) {
      prefabs.define(
        name,
        prefab(() => ({ tag: 'node', props: { name }, children: [] })),
      );
    }
    void window.SetContent('UI/one');
    void window.SetContent('UI/two');
    await run();
    expect(window.part('root_content').children.map(({ name }: Node) => name)).toEqual(['rtxt', 'two']);
  });
});

describe('the dialog with a tick', () => {
  it('changes what the feature remembers, closes and then answers', async () => {
    const answers: boolean[] = [];
    const window = await open('UI_CheckboxTips', checkBoxType.decompose, () => answers.push(isOpen('UI_CheckboxTips')));
    expect([text(window, 'confirmLabel'), shown(window, 'tipsOn')]).toEqual(['分解', false]);
    tap(window.part('toggle'));
    expect([equipment._powerLowTips, shown(window, 'tipsOn')]).toEqual([false, true]);
    tap(window.part('btn_confirm'));
    expect(answers).toEqual([false]);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
    expect(equipment._powerLowTips, 'whether the next player is asked').toBe(true);
  });

  it('changes the places of its buttons for one question only', async () => {
    const order = (window: UIbase) => Math.sign(window.part('btn_confirm').x - window.part('btn_cancel').x);
    expect(order(await open('UI_CheckboxTips', checkBoxType.equip_special))).toBe(-1);
    const window = await open('UI_CheckboxTips', undefined, undefined, '要继续吗？');
    expect([order(window), text(window, 'desc'), shown(window, 'toggle')]).toEqual([1, '要继续吗？', false]);
  });

  it('names the price of one expedition, or of ten', async () => {
    const window = await open('UI_CheckboxTips', checkBoxType.season_pet_buy);
    const cost = (count: number, hours: number) =>
      `消耗<img src='ic_res_28' width=40 height=40 />*${count}获得${hours}小时`;
    expect(text(window, 'desc')).toBe(cost(300, 1));
    tap(window.part('toggle'));
    expect(text(window, 'desc')).toBe(cost(3000, 10));
  });
});

describe('the question with a price', () => {
  it('turns green when enough has come, and then acts before it closes', async () => {
    own = 1;
    const answers: boolean[] = [];
    const confirm = () => answers.push(isOpen('UI_Confirm_Res'));
    const window = await open('UI_Confirm_Res', 28, '刷新吗？', 2, confirm);
    const look = () => [
      text(window, 'resNumLb'),
      window.part('resNumLb', Label).color,
      text(window, 'needNumLb'),
      isGrey(window, 'btn_confirm'),
    ];
    expect(look()).toEqual(['1', '#ff0000', '/2', true]);
    own = 2;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.RES_CHANGE);
    await run();
    expect(look()).toEqual(['2', '#00AB65', '/2', false]);
    tap(window.part('btn_confirm'));
    expect([answers, isOpen('UI_Confirm_Res')]).toEqual([[true], false]);
  });

  it('tells where to get what is short instead of acting', async () => {
    const answers: string[] = [];
    const type = checkBoxType.season_pet_refresh;
    const window = await open('UI_Confirm_Res_Toggle', type, 28, '', 5, () => answers.push('yes'));
    tap(window.part('toggle'));
    expect(season.pet.refreshTips).toBe(false);
    tap(window.part('btn_confirm'));
    expect([answers, ways(), isOpen('UI_Confirm_Res_Toggle')]).toEqual([[], [[28, 5]], false]);
  });

  it('is free for a price of 0', async () => {
    const window = await open('UI_Confirm_Res', 28, '', 0);
    expect([text(window, 'resNumLb'), shown(window, 'needNumLb')]).toEqual(['免费', false]);
  });
});

describe('the common dialog', () => {
  const buy = async (data: DialogData) => {
    GameMgr.Instance.showCommonDialog(data);
    await run(0.5);
    return UI_BuyDialog.Instance!;
  };

  it('lets the price follow the count, and does not sell what the player cannot pay', async () => {
    own = 100;
    const bought: unknown[] = [];
    const slider = { maxNum: 99, currNum: 4, ratio: 20 };
    const window = await buy({ costId: EItemId.season1_badge, slider, confimCallback: count => bought.push(count) });
    const price = () => [slider.currNum, text(window, 'lb_costnum')];
    tap(window.part('btn_jia'));
    expect([...price(), isGrey(window, 'btn_confim')]).toEqual([5, '100', false]);
    await run();
    tap(window.part('btn_jia'));
    expect([...price(), isGrey(window, 'btn_confim')]).toEqual([6, '120', true]);
    tap(window.part('btn_confim'));
    expect([bought, ways(), isOpen('UI_BuyDialog')]).toEqual([[], [[28, 120]], true]);
    // From one end of the bar to the other.
    tap(window.part('slider'), { x: 139 });
    expect(price()).toEqual([99, '1980']);
    tap(window.part('slider'), { x: -139 });
    expect([...price(), window.part('slider', Slider).progress]).toEqual([1, '20', 1 / 99]);
    await run();
    tap(window.part('btn_jia'));
    tap(window.part('btn_confim'));
    expect([bought, isOpen('UI_BuyDialog')]).toEqual([[2], false]);
  });

  it('sells nothing of which there is nothing', async () => {
    const bought: unknown[] = [];
    const slider = { maxNum: 0, currNum: 1, ratio: 20 };
    const window = await buy({ costId: EItemId.season1_badge, slider, confimCallback: count => bought.push(count) });
    tap(window.part('btn_confim'));
    expect([slider.currNum, bought, isOpen('UI_BuyDialog')]).toEqual([0, [], true]);
  });

  it('has the usual words again after a dialog with words of its own; the cross cancels', async () => {
    await buy({ title: '购买', desc: 'a', rich_desc: 'b', confimText: '买' });
    const cancelled: unknown[] = [];
    const window = await buy({ desc: '好的', cancelCallback: value => cancelled.push(value) });
    expect(['lb_title', 'lb_confim', 'lb_desc'].map(name => text(window, name))).toEqual([
      'txt_message_hint',
      'txt_confirm',
      '好的',
    ]);
    expect([shown(window, 'richtext_desc'), shown(window, 'btn_cancel')]).toEqual([false, true]);
    tap(window.part('btn_close'));
    expect(cancelled).toEqual([1]);
  });
});

it('rules close by a tap beside them, and long ones scroll', async () => {
  GameMgr.Instance.showUIExpain('规则'.repeat(20));
  await run(0.5);
  const window = UIFramework.getTop()!.ui!;
  const height = window.part('scrollviewNode').height;
  GameMgr.Instance.showUIExpain('规则'.repeat(2000));
  await run(0.5);
  expect(window.part('scrollviewNode').height).toBe(760);
  expect(height).toBeLessThan(200);
  tap(window.part('richText').parent!);
  expect(isOpen('UI_Explain')).toBe(true);
  tap(window.node.child('bg')!, { y: 700 });
  expect(isOpen('UI_Explain')).toBe(false);
});

it('rewards that come while others are shown join them, and both callbacks run', async () => {
  const told: string[] = [];
  GameMgr.Instance.showReward([{ key: EItemId.season1_badge, value: 5 }], () => told.push('first'));
  await run(1);
  GameMgr.Instance.showReward([{ key: EItemId.spar, value: 7 }], () => told.push('second'));
  await run(1);
  const window = UIFramework.getTop()!.ui!;
  const counts = () => window.part('prizeList').children.map(child => child.find('num')!.get(Label)!.text);
  expect(counts()).toEqual(['5', '7']);
  tap(window.part('closeBtn'), { y: -700 });
  await run(1);
  expect([isOpen('UI_GetItem'), told]).toEqual([false, ['first', 'second']]);
  GameMgr.Instance.showReward([{ key: EItemId.season1_badge, value: 3 }]);
  await run(1);
  expect(counts()).toEqual(['3']);
  tap(window.part('closeBtn'), { y: -700 });
});

it('rewards that come of rewards are shown, and each callback runs once', async () => {
  const told: string[] = [];
  const more = () => {
    told.push('first');
    GameMgr.Instance.showReward([{ key: EItemId.season1_badge, value: 7 }], () => told.push('second'));
  };
  GameMgr.Instance.showReward([{ key: EItemId.season1_badge, value: 5 }], more);
  await run(1);
  const window = UIFramework.getTop()!.ui!;
  const list = window.part('prizeList');
  const counts = () => list.children.map(child => child.find('num')!.get(Label)!.text);
  expect([counts(), list.opacity, list.children[0]!.scaleX]).toEqual([['5'], 255, 1]);
  tap(window.part('closeBtn'), { y: -700 });
  await run(1);
  expect([isOpen('UI_GetItem'), counts(), told]).toEqual([true, ['7'], ['first']]);
  // Between the rewards.
  tap(window.part('scView'), { x: 300 });
  await run(1);
  expect([isOpen('UI_GetItem'), told]).toEqual([false, ['first', 'second']]);
});

it('a tap on a reward closes the window at first, and later tells what it is', async () => {
  const tapReward = () => tap(UIFramework.getTop()!.ui!.part('prizeList').children[0]!);
  GameMgr.Instance.showReward([{ key: EItemId.season1_badge, value: 5 }]);
  await run(1);
  tapReward();
  await run(0.5);
  expect(isOpen('UI_GetItem')).toBe(false);
  GameMgr.Instance.showReward([{ key: EItemId.season1_badge, value: 5 }]);
  await run(2);
  tapReward();
  expect([isOpen('UI_GetItem'), opened.at(-1)?.[0]]).toEqual([true, 'UI_Bag_Tips']);
});
