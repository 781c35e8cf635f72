import { expect, it } from 'vitest';
import { BattleData } from '../battle/BattleData';
import { TABLES_VERSION } from '../data/access/globalDescriptors';
import { host } from '../engine';
import type { HeadlessHost } from '../engine/host/headless';
import { WS } from '../net/WS';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { answered, crystals, opened, pass, startPlay, tap, until } from './testing/play';

const play = startPlay();

/** A window with the number that it opens with, and the taps that pay in crystals. */
const purchases: [[PageName, number?], ...[PageName, string][]][] = [
  [['UI_ShopMain'], ['UI_ShopMain', 'item_shop[0]/btn_buy'], ['UI_ShopBuyConfim', 'btn_confim']],
  [
    ['UI_ShopMain', 2],
    ['UI_ShopMain', 'btn_refresh'],
    ['UI_BuyDialog', '=确定'],
  ],
  [['UI_CardCall'], ['UI_CardCall', 'fiveBtn'], ['UI_CheckboxTips', 'btn_confirm']],
  [['UI_ArenaMain'], ['UI_ArenaMain', 'btn_add_ticket'], ['UI_BuyDialog', '=购买']],
  [['UI_AdventureAFK'], ['UI_AdventureAFK', 'btn_fastIdle'], ['UI_ConfirmDialog', 'btn_confirm']],
];

/** Gives the server's tables a name, as an update does, and waits for the player to be back. */
async function renewServer(name: string | number): Promise<void> {
  Object.assign(play.server.game.tables.row('GlobalCfg', TABLES_VERSION)!, { Value: name });
  play.controls.cut();
  await until(() => WS.reconnecting);
  await until(() => !WS.reconnecting && WS.isConnected());
  await pass(5);
}

it('during an update no window takes crystals, and afterwards each does', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all', items: { spar: 50_000 } });
  const { modals } = Object.assign(host() as HeadlessHost, { confirms: false });
  const { Value } = play.server.game.tables.row('GlobalCfg', TABLES_VERSION)!;
  const buy = async ([[name, argument], ...taps]: (typeof purchases)[number]) => {
    const [owned, told] = [crystals(), modals.length];
    void (openUI as (name: PageName, argument?: number) => Promise<unknown>)(name, argument);
    for (const [page, button] of taps) {
      if (modals.length > told) break;
      await opened(page);
      await pass(1.2);
      await tap(page, button);
    }
    await pass(2);
    UIFramework.instance.closeAllPop();
    await pass(1);
    return { name, isCharged: crystals() < owned, isTold: modals.length > told };
  };
  try {
    await renewServer('renewed');
    expect(modals).toHaveLength(1);
    for (const purchase of purchases)
      expect(await buy(purchase)).toEqual({ name: purchase[0][0], isCharged: false, isTold: true });
  } finally {
    await renewServer(Value);
  }
  for (const purchase of purchases)
    expect(await buy(purchase)).toEqual({ name: purchase[0][0], isCharged: true, isTold: false });
});

it('what was free or cost tickets takes no crystals during an update, either', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all', items: { spar: 5000 } });
  await answered(BattleData.Instance.reqBossChallenge());
  await answered(BattleData.Instance.reqBossChallengeReward(true));
  const { modals } = Object.assign(host() as HeadlessHost, { confirms: false });
  const { tables } = play.server.game;
  const cells = [
    [tables.row('GlobalCfg', TABLES_VERSION)!, {}],
    [tables.row('BossLvCfg', 1)!, { SwapCost: '2:30' }],
    [tables.row('SummonCfg', 6)!, { Cost: '33:200;2:2000' }],
  ] as const;
  const former = cells.map(([row]) => ({ ...row }));
  for (const [row, changes] of cells) Object.assign(row, changes);
  const before = crystals();
  try {
    await renewServer('renewed');
    for (const [page, button] of [
      ['UI_Leader', 'freeBtn'],
      ['UI_Talent_Get', 'btnGet'],
    ] as const) {
      void openUI(page);
      await opened(page);
      await pass(1);
      for (let i = 0; i < 2; i++) {
        const told = modals.length;
        await tap(page, button);
        await until(() => modals.length > told);
      }
    }
  } finally {
    for (const [i, [row]] of cells.entries()) Object.assign(row, former[i]);
  }
  expect([crystals(), BattleData.Instance.bossChallengeInfo?.adSwapCount]).toEqual([before, 2]);
});

it('no cashier opens for goods that may have changed since they were shown', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  const { modals } = Object.assign(host() as HeadlessHost, { confirms: false });
  const { Value } = play.server.game.tables.row('GlobalCfg', TABLES_VERSION)!;
  const titles = async () => {
    modals.length = 0;
    await tap('UI_ValuePack_Spar', 'item_sparShop[0]/btn_buy');
    await until(() => modals.length > 0);
    return modals.map(({ title }) => title);
  };
  void openUI('UI_ValuePack_Spar');
  await opened('UI_ValuePack_Spar');
  try {
    await renewServer('renewed');
    expect(await titles()).toEqual(['提示']);
  } finally {
    await renewServer(Value);
  }
  expect(await titles()).toEqual(['模拟支付']);
});
