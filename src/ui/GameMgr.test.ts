import { beforeEach, describe, expect, it, vi } from 'vitest';
import { EItemType, ItemUseType } from '../core/Enums';
import { fakeNeighbour } from '../core/fakeData';
import { LocalStorage } from '../core/LocalStorage';
import { TimeMgr } from '../core/TimeMgr';
import { setTables } from '../core/tables';
import { supplyPlayer } from '../data/player';
import { openToCore } from '../data/store/coreTables';
import { entities } from '../data/store/state';
import { game, headlessHost, setHost } from '../engine';
import { GameMgr } from './GameMgr';
import { UIFramework } from './page/UIFramework';
import { firstRechargeKey } from './payToWin';

const opened: unknown[][] = [];
const tell = GameMgr.Instance;

beforeEach(() => {
  setHost(headlessHost());
  LocalStorage.initStorage();
  opened.length = 0;
  vi.spyOn(UIFramework, 'push').mockImplementation(async (...args) => {
    opened.push(args);
    return null;
  });
});

describe('rewards and costs', () => {
  const rewards = [
    { key: 2, value: 100 },
    { key: 4, value: 50 },
    { key: 2, value: 20 },
  ];

  it('counts equal rewards together and leaves the list alone', () => {
    const closed = () => {};
    tell.showReward(rewards, closed);
    const sums = [
      { key: 2, value: 120 },
      { key: 4, value: 50 },
    ];
    expect(opened).toEqual([['UI_GetItem', sums, closed, undefined]]);
    expect(tell.packKVRewards([...rewards].reverse())).toEqual(sums);
    expect(rewards[0]).toEqual({ key: 2, value: 100 });
  });

  it('goes on without a popup when nothing came', () => {
    const closed = vi.fn();
    tell.showReward([], closed);
    expect([opened, closed.mock.calls.length]).toEqual([[], 1]);
  });

  it('tells where to get what is missing', () => {
    supplyPlayer({ ownNum: id => id });
    expect([tell.checkItemEnough(7, 7, true), tell.checkItemEnough(7, 8), tell.checkItemEnough(7, 9, true)]).toEqual([
      true,
      false,
      false,
    ]);
    expect(opened).toEqual([['UI_PropsGetWays', 7, 9]]);
  });

  it.each([
    [EItemType.normal, ItemUseType.piece, undefined, 'UI_Bag_Compose'],
    [EItemType.normal, ItemUseType.random, undefined, 'UI_Bag_Use'],
    [EItemType.normal, ItemUseType.choose, undefined, 'UI_Bag_Choose'],
    [EItemType.normal, ItemUseType.other, undefined, 'UI_Bag_Tips'],
    [EItemType.head_img, ItemUseType.other, 'renew', 'UI_Bag_Renewals'],
    [EItemType.head_frame, ItemUseType.other, 'resolve', 'UI_Bag_Resolve'],
    [EItemType.head_frame, ItemUseType.random, undefined, 'UI_Bag_Tips'],
  ] as const)('opens the popup for an item of type %i and use %i', (ResType, useType, offer, page) => {
    fakeNeighbour('RoleHeadData', { headOffer: () => offer });
    tell.useItem({ config: { ResType }, useType, configId: 5 } as never);
    expect(opened[0]![0]).toBe(page);
  });
});

describe('texts', () => {
  it('shows a refusal without a text of its own with its code, in the words of the error table', () => {
    const texts: Record<string, string> = { LanguageCfg: '服务器已断开连接{0}', ErrorCodeCfg: '服务器返回错误{0}' };
    setTables({
      getTable: () => undefined,
      getTableRow: (table, key) => (key === 'ErrorCode_Default' ? { config: { Des: texts[table] } } : undefined),
      createTableRow: () => undefined,
      getTableRows: () => [],
      getConfig: () => undefined,
    });
    tell.showErrorTip(0);
    tell.showErrorTip(1);
    expect(opened).toEqual([['UI_BuyDialog', { desc: '服务器返回错误1', title: '提示', confimText: '确定' }]]);
    openToCore();
  });

  it('counts Chinese letters twice and cuts no letter in two', () => {
    expect([tell.checkStringLength('星野abc'), tell.checkStringLength('星野abc', 6)]).toEqual([7, false]);
    expect([tell.truncateString('星野abc', 6), tell.truncateString('a🦊b', 2)]).toEqual(['星野ab', 'a']);
  });

  it('shows rates as percentages', () => {
    setTables({
      getTable: () => undefined,
      getTableRow: () => undefined,
      createTableRow: () => undefined,
      getTableRows: () => [],
      getConfig: () => undefined,
    });
    entities.set('AttributeCfg', {
      table: new Map([
        [102, { config: { NameCn: '暴击', Name: 'critRate', IsPercent: 2 } }],
        [2, { config: { NameCn: '攻击', Name: 'atk', IsPercent: 1 } }],
      ]),
    } as never);
    expect(tell.attrNumString({ key: 102, val: 125 })).toBe('12.5%');
    expect([1, 16].map(tell.getStarFramePath)).toEqual(['frame/ic_card_green', 'frame/ic_card_pinkpurple_02']);
    expect(
      tell.attrsToStr([
        { key: 2, val: 125 },
        { key: 102, val: 50 },
        { key: 9, val: 1 },
      ]),
    ).toBe('攻击+125暴击+5%未知属性+1');
    entities.clear();
    openToCore();
  });

  it('lets the platform judge what players write, and uses a list of its own where there is no answer', async () => {
    const asked: string[] = [];
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    fakeNeighbour('SdkHelper', {
      MsgSecCheck: async text => {
        asked.push(text);
        if (text === 'broken') throw new Error('offline');
        return { valid: text !== 'fuck', data: { result: { suggest: text === 'hello' ? 'pass' : 'risky' } } };
      },
    });
    const answers = [];
    for (const text of [' \n ', 'hel lo', 'bye', 'f uck', 'broken']) answers.push(await tell.checkForbiddenWords(text));
    expect(error).toHaveBeenCalledOnce();
    expect(answers).toEqual([true, true, false, false, true]);
    expect(asked).toEqual(['hello', 'bye', 'fuck', 'broken']);
  });
});

describe('offers after a defeat', () => {
  const day = 86_400;
  const bought = new Set<number>();
  const bags: number[] = [];
  const values: Record<number, number> = { 121: 7, 122: 3 };

  async function defeat(roleAge: number): Promise<string> {
    TimeMgr.Instance.createTime = TimeMgr.Instance.serverTime - roleAge * 1000;
    opened.length = bags.length = 0;
    tell.payToWin();
    for (let i = 0; i < 10; i++) await Promise.resolve();
    return [...opened.map(([page]) => page), ...bags].join();
  }

  it('offers each charge at most every three hours in the first week, later a gift pack', async () => {
    setTables({
      getTable: () => undefined,
      getTableRow: () => undefined,
      createTableRow: () => undefined,
      getTableRows: () => [],
      getConfig: (_, id) => ({ Value: values[id as number] }),
    });
    LocalStorage.set('cur_user_uid', '7', true);
    TimeMgr.Instance.serverTime = 1.7e12;
    let unlocked = false;
    supplyPlayer({ isFunUnlock: () => unlocked });
    fakeNeighbour('PayData', {
      isBuyAnyPay: type => bought.has(type),
      checkConditionBag: type => void bags.push(type),
    });
    expect(await defeat(day), 'before the charges open').toBe('');
    unlocked = true;
    expect(await defeat(day)).toBe('UI_FirstPay');
    expect(LocalStorage.get(firstRechargeKey())).toBe(1);
    expect(await defeat(day)).toBe('');
    game.step(3 * 3600);
    bought.add(1);
    expect(await defeat(day)).toBe('UI_SecondPay');
    game.step(3 * 3600);
    bought.add(2);
    expect(await defeat(day)).toBe('16');
    expect(await defeat(8 * day)).toBe('16');
    openToCore();
  });
});
