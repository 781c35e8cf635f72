import { expect, it } from 'vitest';
import { pay } from '../../server/features/items';
import { videosLeft, videoUse } from '../../server/features/share';
import { runCommand } from '../../server/game/commands';
import type { Turn } from '../../server/game/Turn';
import { withRole } from '../../server/testing/work';
import { EItemId, ERechargeMonthId, PayGoodsType } from '../core/Enums';
import { TableHelper } from '../core/TableHelper';
import { TABLES_VERSION } from '../data/access/globalDescriptors';
import { player } from '../data/player';
import { host } from '../engine';
import type { HeadlessHost } from '../engine/host/headless';
import { AnvilDta } from '../equip/anvil/AnvilDta';
import { BagData } from '../equip/BagData';
import { HeroData } from '../hero/heroes/HeroData';
import { CMD } from '../net/schema';
import { WS } from '../net/WS';
import { PartnerData } from '../partner_talent/partner/PartnerData';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { answered, crystals, opened, pass, shows, startPlay, tap, texts, until } from './testing/play';

const play = startPlay();

const hero = 110001;
const { EPayType_MonthCard } = PayGoodsType;

const buyCard = (goodsId: ERechargeMonthId) => (turn: Turn) => {
  const order = { shopType: EPayType_MonthCard, goodsId, name: '', price: 30, choices: [] };
  turn.game.goods[EPayType_MonthCard]!.deliver(turn, { roleId: turn.role.id, time: turn.now, ...order });
};

/** Windows, how they are opened, and what happens to the role while the connection is lost. */
const windows: [PageName, () => unknown, string | ((turn: Turn) => void)][] = [
  [
    'UI_Hero_BreakThrough',
    () =>
      openUI('UI_Hero_BreakThrough', TableHelper.getTableRow('HeroCfg', hero)!, HeroData.Instance.getHeroInfo(hero)!),
    'addres 11001 7',
  ],
  [
    'UI_Bag_Choose',
    () => openUI('UI_Bag_Choose', BagData.Instance.findConfig(804)!),
    turn => pay(turn, [{ key: 804, value: 2 }]),
  ],
  ['UI_Chapter', () => openUI('UI_Chapter'), 'skiprl 10003'],
  ['UI_Fish', () => openUI('UI_Fish'), 'pondlevel 3'],
  ['UI_MountInfo', () => openUI('UI_MountInfo'), 'setriding 9'],
  ['UI_CardCarry', () => openUI('UI_CardCarry'), 'setcard 20002 5'],
  ['UI_Partner', () => openUI('UI_Partner', PartnerData.Instance.partnerMap.get(101)!), 'setpartner 101 9'],
  ['UI_GuildTask', () => openUI('UI_GuildTask'), 'guildactive 9'],
  ['UI_LeaderList', () => openUI('UI_LeaderList'), buyCard(ERechargeMonthId.MONTH)],
  ['UI_AdventureAFK', () => openUI('UI_AdventureAFK'), buyCard(ERechargeMonthId.LIFE)],
  ['UI_LvUpRights', () => openUI('UI_LvUpRights'), 'setpricount'],
  [
    'UI_ReduceTime',
    () => openUI('UI_ReduceTime'),
    turn => {
      while (videosLeft(turn, AnvilDta.Instance.reduceFuncId)) videoUse(turn, AnvilDta.Instance.reduceFuncId);
    },
  ],
];

/** The texts of a window without its count-downs. */
const read = (name: PageName) =>
  texts(name)
    .join()
    .replace(/\d+:\d+:\d+/g, '');

it('after a lost connection open windows show what the server has', async () => {
  await play.newPlayer({
    level: 60,
    unlocked: 'all',
    items: { 804: 9, 11001: 40 },
    commands: ['joinguild 1', 'setcard 20001', 'setpartner 101 3'],
  });
  await pass(3);
  const differences: unknown[] = [];
  for (const [name, open, change] of windows) {
    const look = async () => {
      void open();
      await opened(name);
      await pass(1.5);
      return read(name);
    };
    const before = await look();
    play.controls.cut();
    withRole(play.server, play.roleId, turn => (typeof change === 'string' ? runCommand(turn, change) : change(turn)));
    await until(() => WS.reconnecting);
    await until(() => !WS.reconnecting && WS.isConnected());
    await pass(1);
    await answered();
    const shown = read(name);
    UIFramework.instance.closeAllPop();
    await pass(0.5);
    const real = await look();
    UIFramework.instance.closeAllPop();
    await pass(0.5);
    expect(real, name).not.toBe(before);
    if (shown !== real) differences.push([name, shown, real]);
  }
  expect(differences).toEqual([]);
});

it('the arena opens although the phone changes its network as it is asked for', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  await tap('UI_Main', 'challengeBtn');
  await opened('UI_LeaderList');
  play.line.loseNext('request', CMD.CS_ARENA_REQ);
  await tap('UI_LeaderList', 'btnArena');
  await opened('UI_ArenaMain');
});

it('what was bought as the server went down is not bought at the prices with which it comes back', async () => {
  await play.newPlayer({ unlocked: ['anvil'], items: { coin: 200, spar: 500 } });
  let isReplaced = false;
  const device = Object.assign(host() as HeadlessHost, { confirms: false, isReplaced: async () => isReplaced });
  const before = crystals();
  void openUI('UI_ShopMain');
  await opened('UI_ShopMain');
  await pass(1.2);
  await tap('UI_ShopMain', 'item_shop[0]/btn_buy');
  const version = play.server.game.tables.row('GlobalCfg', TABLES_VERSION)!;
  const { Value } = version;
  play.line.onSend = id => {
    if (id !== CMD.CS_SHOP_BUY_ITEM_REQ) return;
    play.line.onSend = () => {};
    Object.assign(version, { Value: 'renewed' });
    play.line.roam('event', 1);
  };
  try {
    await tap('UI_ShopBuyConfim', 'btn_confim');
    // The client's new version is not there yet. The player hears of it once, and may go on.
    for (let i = 0; i < 2; i++) {
      await until(() => !WS.reconnecting && WS.isConnected());
      await pass(5);
      play.controls.cut();
      await until(() => WS.reconnecting);
    }
    const buttons = () => device.modals.map(({ confirmText, cancelText }) => [cancelText, confirmText]);
    expect([crystals(), buttons(), device.restarts]).toEqual([before, [['继续游戏', '重新进入']], 0]);
    // Players who go on pay with what they have earned, and only once, even on a bad line.
    UIFramework.instance.closeAllPop();
    await tap('UI_Main', 'anvilBtn');
    play.controls.swallow('SC_CHEST_LEVEL_UP_ACK');
    await tap('UI_Anvil', 'upBtn');
    await shows('UI_Anvil', '00:04:');
    expect(player.ownNum(EItemId.coin)).toBe(50);
    isReplaced = true;
    await pass(60);
    expect([buttons()[1], device.restarts]).toEqual([[undefined, '重新进入'], 1]);
  } finally {
    Object.assign(version, { Value });
  }
});

it('the player is told of a purchase that the server never answers, but not of a list', async () => {
  await play.newPlayer({ items: { spar: 500 } });
  const words = '请查看刚才的操作是否成功';
  const told = async () => {
    let isTold = false;
    for (let second = 0; second < 60; second++) {
      await pass(1);
      isTold ||= texts('UI_TopEffect').join().includes(words);
    }
    return isTold;
  };
  void openUI('UI_ShopMain');
  await opened('UI_ShopMain');
  await pass(1.2);
  await tap('UI_ShopMain', 'item_shop[0]/btn_buy');
  play.controls.swallow('SC_SHOP_BUY_ITEM_ACK', 9);
  await tap('UI_ShopBuyConfim', 'btn_confim');
  expect(await told()).toBe(true);
  UIFramework.instance.closeAllPop();
  play.controls.swallow('SC_SHOP_INFO_ACK', 9);
  void openUI('UI_ShopMain');
  expect(await told()).toBe(false);
});
