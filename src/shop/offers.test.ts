import { describe, expect, it, vi } from 'vitest';
import { Scene_main } from '../adventure/main/Scene_main';
import { E_FundType, EItemId, EPrivilege, ERechargeGiftType, ERechargeMonthId } from '../core/Enums';
import { player } from '../data/player';
import { game } from '../engine';
import {
  closed,
  crystals,
  dismiss,
  golden,
  opened,
  page,
  part,
  parts,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  touch,
  until,
} from '../game/testing/play';
import { RoleData } from '../hero/RoleData';
import { CMD } from '../net/schema';
import { WS } from '../net/WS';
import { showTips } from '../ui/feedback/tips';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { PayData } from './pay/PayData';

vi.mock(import('../ui/feedback/tips'), { spy: true });

const day = 86_400;
const marked = (of: PageName, path: string) => part(of, `${path}/item_redpoint`) !== undefined;

async function open(name: PageName, ...args: unknown[]): Promise<void> {
  void openUI(name, ...args);
  await opened(name);
  await pass(0.6);
}

const play = startPlay();

describe('crystal packs', () => {
  const SPAR = 'UI_ValuePack_Spar';

  it('give double the first time, and the largest shows from 328 yuan on', async () => {
    await play.newPlayer({ unlocked: ['valuePacks'] });
    await open('UI_ValuePack');
    await tap('UI_ValuePack', '=充值');
    const buy = async (row: number) => {
      const before = crystals();
      await tap(SPAR, `item_sparShop[${row}]/btn_buy`);
      await dismiss('UI_GetItem');
      return crystals() - before;
    };
    expect([await buy(0), await buy(0)]).toEqual([120, 60]);
    expect([parts(SPAR, 'first').length, text(SPAR, 'sparNum')]).toEqual([6, String(crystals())]);
    expect(texts(SPAR)).not.toContain('19980晶石');
    await buy(5);
    await shows(SPAR, '19980晶石');
  });

  it('change nothing when the payment is cancelled or the order is lost', async () => {
    await play.newPlayer({ host: 'wechat', answers: { pay: 'cancelled' } });
    const before = crystals();
    await open(SPAR);
    await tap(SPAR, 'item_sparShop[0]/btn_buy');
    await pass(2);
    play.controls.swallow('SC_PAY_INFO_GET_ACK');
    await tap(SPAR, 'item_sparShop[0]/btn_buy');
    await play.reconnected();
    expect([crystals(), page('UI_GetItem'), parts(SPAR, 'first').length]).toEqual([before, undefined, 7]);

    play.platform!.simulator.answers['pay'] = 'paid';
    await tap(SPAR, 'item_sparShop[0]/btn_buy');
    await dismiss('UI_GetItem');
    expect(crystals() - before).toBe(120);
  });
});

it('what was paid for while the connection was lost is shown at the return, all of it and once', async () => {
  await play.newPlayer({ unlocked: ['valuePacks'] });
  const SPAR = 'UI_ValuePack_Spar';
  await open(SPAR);
  // A phone needs a moment to open the field, and the main screen after it.
  vi.spyOn(Scene_main.prototype, 'showBg').mockImplementation(() => game.wait(500));
  for (const [row, back] of [
    [0, () => pass(8)],
    [1, () => play.signIn()],
  ] as const) {
    play.controls.swallow('SC_PAY_FOR_GOODS_NTF', 2);
    const before = crystals();
    for (let i = 0; i < 2; i++) await tap(SPAR, `item_sparShop[${row}]/btn_buy`);
    play.controls.cut();
    await back();
    // In one sum, or one after the other.
    const shown = () => texts('UI_GetItem').reduce((sum, text) => sum + (Number(text) || 0), 0);
    await until(() => shown() === crystals() - before, 'the crystals of both packs');
    expect(UIFramework.getTop()!.config.name).toBe('UI_GetItem');
    await dismiss('UI_GetItem');
  }
});

it('a purchase that the player has seen is not shown again when the connection is lost or the game closed right after it', async () => {
  await play.newPlayer({ unlocked: ['valuePacks'] });
  const SPAR = 'UI_ValuePack_Spar';
  for (const back of [() => play.line.roam('event'), () => play.signIn()]) {
    await open(SPAR);
    await tap(SPAR, 'item_sparShop[0]/btn_buy');
    await dismiss('UI_GetItem');
    await back();
    await pass(8);
    expect(page('UI_GetItem')).toBeUndefined();
  }
  // The connection breaks before the server knows that its notice has come.
  await open(SPAR);
  for (const worth of ['600', '300']) {
    vi.spyOn(WS, 'confirm').mockImplementationOnce(() => play.controls.cut());
    await tap(SPAR, 'item_sparShop[1]/btn_buy');
    await pass(8);
    expect(texts('UI_GetItem').filter(text => text === worth)).toHaveLength(1);
    await dismiss('UI_GetItem');
  }
});

describe('a player who taps a price again because the purchase is late', () => {
  async function payTwice(name: PageName, button: string): Promise<void> {
    for (const notice of ['SC_PAY_FOR_GOODS_NTF', 'SC_PAY_ACTIVITY_CHANGE_NTF'] as const) play.controls.swallow(notice);
    await tap(name, button);
    await pass(2);
    play.line.roam();
    await tap(name, button);
    await play.reconnected();
    await pass(3);
  }

  it('is not asked to pay twice', async () => {
    await play.newPlayer({ unlocked: ['valuePacks'] });
    const SPAR = 'UI_ValuePack_Spar';
    await open(SPAR);
    await payTwice(SPAR, 'item_sparShop[0]/btn_buy');
    expect([crystals(), Number(RoleData.Instance.rolebase.totalRecharge)]).toEqual([120, 6]);
    await dismiss('UI_GetItem');
    await tap(SPAR, 'item_sparShop[0]/btn_buy');
    await dismiss('UI_GetItem');
    expect(crystals()).toBe(180);
  });

  it('is not told that it failed where there is no second one', async () => {
    await play.newPlayer();
    const tips = vi.mocked(showTips).mockClear();
    await open('UI_FirstPay');
    await payTwice('UI_FirstPay', 'btn_pay_discount');
    expect([PayData.Instance.isBuyAllFirstPay(), tips.mock.calls]).toEqual([true, []]);
  });
});

describe('the first charge', () => {
  const FIRST = 'UI_FirstPay';

  it('offers the bundle first, then pays a tier out day by day', async () => {
    await play.newPlayer();
    await open(FIRST);
    expect(text(FIRST, 'lb_price')).toBe('￥6');
    await tap(FIRST, '=18元礼包');
    expect(texts(FIRST).join()).not.toContain('玩家购入');
    await tap(FIRST, 'btn_pay');
    await shows('UI_FirstPayConfirmDialog', '可花费￥30');
    await tap('UI_FirstPayConfirmDialog', '=￥18');
    await tap(FIRST, 'btn_receive');
    await dismiss('UI_GetItem');
    expect([crystals(), part(FIRST, 'btn_pay_discount')]).toEqual([180, undefined]);
    await tap(FIRST, '=18元礼包');
    await shows(FIRST, '明日可领');
    await pass(day);
    expect([Boolean(part(FIRST, 'btn_receive')), marked(FIRST, 'tab[1]')]).toEqual([true, true]);
  });

  it('as a bundle leads to the second charge and earns the one-yuan offer', async () => {
    await play.newPlayer();
    await open('UI_OneRMBPay');
    await tap('UI_OneRMBPay', 'btn_buy');
    await tipped('累充金额未满30元，无法购买');
    await tap('UI_OneRMBPay', 'btn_close');

    await open(FIRST);
    await tap(FIRST, 'btn_pay_discount');
    await until(() => PayData.Instance.isBuyAllFirstPay(), 'the bundle');
    await tap(FIRST, 'btn_oneRMBPay');
    await shows('UI_OneRMBPay', '已满足');
    await pass(1);
    await tap('UI_OneRMBPay', 'btn_buy');
    await dismiss('UI_GetItem');
    expect([page('UI_OneRMBPay'), player.ownNum(EItemId.petBox)]).toEqual([undefined, 1]);

    await tap(FIRST, 'btn_close');
    await opened('UI_SecondPay');
    play.controls.cut();
    await play.reconnected();
    await pass(2);
    await tap('UI_SecondPay', 'btn_pay');
    await dismiss('UI_GetItem');
    expect([page('UI_SecondPay'), player.ownNum(1504), RoleData.Instance.rolebase.totalRecharge]).toEqual([
      undefined,
      20,
      61,
    ]);
    await open(FIRST);
    await shows(FIRST, '1位玩家购入');
  });
});

describe('the cards', () => {
  const CARDS = 'UI_ValuePack_MonthLife';
  const [month, double, life] = ['item_valuePack_month', 'item_valuePack_month_double', 'item_valuePack_life'];
  /** From left to right. */
  const row = () =>
    [month, double, life]
      .flatMap(name => part(CARDS, name) ?? [])
      .sort((a, b) => a.x - b.x)
      .map(({ name }) => name);

  it('turn, are bought, pay daily and give their bonus once', async () => {
    await play.newPlayer();
    await open(CARDS);
    expect(row()).toEqual([month, double, life]);
    const { x, y } = screen.centre(part(CARDS, 'scrollview')!);
    game.touch.start(1, x, y + 250);
    game.touch.move(1, x + 60, y + 250);
    game.touch.end(1, x + 60, y + 250);
    await pass(1);
    expect(row()).toEqual([life, month, double]);
    game.touch.start(1, x + 280, y);
    game.touch.end(1, x + 280, y);
    await pass(1);
    expect(row()).toEqual([month, double, life]);

    await tap(CARDS, `${double}/btn_purchase`);
    await dismiss('UI_GetItem');
    expect([row(), text(CARDS, 'txt_valid_left_time')]).toEqual([[month, life], '特权有效时间: 60天']);
    expect([RoleData.Instance.monthCard, PayData.Instance.rdpCheckMonthPay()]).toEqual([true, true]);
    expect(RoleData.Instance.getPrivilegeVal(EPrivilege.battleSpeed)).toBe(3);
    await tap(CARDS, `${month}/btn_daily_rewards`);
    await dismiss('UI_GetItem');
    expect([text(CARDS, 'root_daily_rewards_get'), PayData.Instance.rdpCheckMonthPay()]).toEqual(['今日已领取', false]);

    await tap(CARDS, 'btn_extra_rewards');
    await tipped('购买终身卡后解锁');
    await tap(CARDS, `${life}/btn_purchase`);
    await dismiss('UI_GetItem');
    const before = crystals();
    await tap(CARDS, 'btn_extra_rewards');
    await dismiss('UI_GetItem');
    expect([crystals() - before, part(CARDS, 'btn_extra_rewards')]).toEqual([500, undefined]);
    await pass(day);
    expect(part(CARDS, `${month}/btn_daily_rewards`)).toBeDefined();
    // Its sixty days are over.
    Object.assign(PayData.Instance.getMonthPayItem(ERechargeMonthId.MONTH)!, { endTime: 1 });
    expect([RoleData.Instance.monthCard, RoleData.Instance.lifeCard]).toEqual([false, true]);
  });

  it('are renewed by the month, up to half a year', async () => {
    await play.newPlayer();
    await open(CARDS);
    await tap(CARDS, `${double}/btn_purchase`);
    await dismiss('UI_GetItem');
    for (let days = 60; days <= 180; days += 30) {
      expect(golden(CARDS)).toContain('btn_renewal');
      await tap(CARDS, `${month}/btn_renewal`);
      await dismiss('UI_GetItem');
    }
    expect(golden(CARDS)).not.toContain('btn_renewal');
    await tap(CARDS, `${month}/btn_renewal`);
    await tipped('月卡时间已达上限');
  });

  it('show alone for a feature that needs one, until it is held', async () => {
    await play.newPlayer();
    await open(CARDS, ERechargeMonthId.MONTH);
    await tipped('购买月卡后激活');
    expect(row()).toEqual([double]);
    await tap(CARDS, 'btn_purchase');
    await closed(CARDS);
    await dismiss('UI_GetItem');
    await open(CARDS, ERechargeMonthId.LIFE);
    await tipped('购买终身卡后解锁');
  });
});

it('a fund gives its free steps before and its paid steps after the purchase', async () => {
  await play.newPlayer({ level: 36, host: 'wechat', answers: { pay: 'cancelled' } });
  await open('UI_ValuePack');
  expect(marked('UI_ValuePack', 'item_valuePack[3]')).toBe(true);
  await tap('UI_ValuePack', '=等级基金');
  await tap('UI_Fund', 'btn_receive');
  await tap('UI_GetItemAndPreview', 'btn_pay');
  await closed('UI_GetItemAndPreview');
  const free = crystals();
  expect([free > 0, parts('UI_Fund', 'btn_receive')]).toEqual([true, []]);

  // An abandoned payment leaves the fund on sale.
  await tap('UI_Fund', 'btn_recharge');
  await pass(1);
  play.platform!.simulator.answers['pay'] = 'paid';
  await tap('UI_Fund', 'btn_recharge');
  await shows('UI_Fund', '已激活');
  await pass(0.5);
  expect([parts('UI_Fund', 'btn_receive').length, parts('UI_Fund', 'lock')]).toEqual([2, []]);
  expect(PayData.Instance.isFundReceiveReward(E_FundType.fund_level)).toBe(true);
  await tap('UI_Fund', 'btn_receive');
  await dismiss('UI_GetItem');
  expect([crystals() > 2 * free, PayData.Instance.isFundReceiveReward(E_FundType.fund_level)]).toEqual([true, false]);
});

describe('gift bags', () => {
  const GIFTS = 'UI_ValuePack_Gift';

  it('are new until scrolled past; the free one has a red point, sells out and is back at midnight', async () => {
    await play.newPlayer({ unlocked: 'all' });
    await open(GIFTS, true, [6]);
    await shows(GIFTS, '祈愿豪华礼包');
    await tap(GIFTS, 'btn_close');
    await open(GIFTS, true, [2]);
    expect([text(GIFTS, 'item_pay_gift[0]/price'), marked(GIFTS, 'item_pay_gift[0]')]).toEqual(['免费', true]);
    await tap(GIFTS, 'item_pay_gift[0]/payBtn');
    await dismiss('UI_GetItem');
    expect([PayData.Instance.giftList.at(-1)!.config.Id, PayData.Instance.judgeFreeGift()]).toEqual([1, false]);
    await tap(GIFTS, 'btn_close');
    await open(GIFTS, true, [2]);
    await shows(GIFTS, '体力小礼包');
    await pass(day / 2);
    expect([text(GIFTS, 'item_pay_gift[0]/price'), PayData.Instance.judgeFreeGift()]).toEqual(['免费', true]);
  });

  it('begin with those on sale when the only one that was never scrolled past is sold out', async () => {
    await play.newPlayer({ unlocked: ['mounts', 'pets', 'cards', 'heroSummon'] });
    const [free, ...others] = PayData.Instance.giftList;
    for (const gift of others) PayData.Instance.setOldGift(gift);
    await open(GIFTS, false);
    await tap(GIFTS, 'item_pay_gift[0]/payBtn');
    await dismiss('UI_GetItem');
    await tap(GIFTS, 'btn_close');
    await open(GIFTS);
    await pass(0.5);
    expect(PayData.Instance.giftList.at(-1)).toBe(free);
    await shows(GIFTS, others[0]!.config.Name);
  });

  it('are no way to an item that none of them holds yet', async () => {
    await play.newPlayer({ unlocked: ['valuePacks'] });
    for (const item of [EItemId.runeCard, EItemId.heroDrawTicket, EItemId.starInk]) {
      await open('UI_PropsGetWays', item);
      const ways = parts('UI_PropsGetWays', 'item_propsGetWays');
      const way = ways.find(cell => screen.texts(cell).includes('超值礼包'));
      await touch(screen.findAll('=前往', way)[0]!);
      await tipped('可解锁');
      expect(page(GIFTS)).toBeUndefined();
      await tap('UI_PropsGetWays', 'btn_close');
      await pass(3);
    }
  });

  it('for workers are offered one after the other, each once a day', async () => {
    await play.newPlayer({ unlocked: ['giftOffer'] });
    PayData.Instance.moilJump();
    await shows('UI_Moil', '巨兽骨x300');
    await tap('UI_Moil', 'btn_buy');
    await dismiss('UI_GetItem');
    await shows('UI_Moil', '巨兽骨x600');
    await tap('UI_Moil', 'btn_close');
    PayData.Instance.moilJump();
    await pass(1);
    expect([page('UI_Moil'), player.ownNum(EItemId.beastbones)]).toEqual([undefined, 300]);
    // The bones hire workers, and nothing else.
    await play.command('homeworkers 10');
    await pass(5);
    expect(PayData.Instance.getGiftNext(ERechargeGiftType.type_2)).toBeNull();
  });
});

it('the second privilege card is sold only with the first at level 5', async () => {
  const RIGHTS = 'UI_LvUpRights';
  await play.newPlayer({ unlocked: ['experienceCard', 'anvilCard'] });
  const buySecond = async () => {
    await tap('UI_Main', 'btn_group/btn_2');
    await tap(RIGHTS, 'BtnBuy');
  };
  await buySecond();
  await tipped('远古传家宝5级后可购买');
  expect(play.sent(CMD.CS_PAY_INFO_GET_REQ)).toBe(0);
  await tap(RIGHTS, 'btn_close');

  await tap('UI_Main', 'btn_group/btn_1');
  await tap(RIGHTS, 'BtnBuy');
  await shows(RIGHTS, '激活中');
  await tap(RIGHTS, '=2级');
  await tipped('特权未解锁');
  await play.command('setpricount 1 3000');
  await shows(RIGHTS, '当前切磋次数3k');
  await tap(RIGHTS, '=4级');
  expect(RoleData.Instance.GetPrivilegeCardbyType(1)?.curLevel).toBe(5);
  await tap(RIGHTS, 'btn_close');
  expect(part('UI_Main', 'btn_1/effect')).toBeDefined();

  await buySecond();
  await shows(RIGHTS, '已购买');
  expect(RoleData.Instance.getPrivilegeVal(25)).toBe(2);
});

it.each([
  ['without a card', [], [false, false]],
  ['with the first card', ['setpricount 1'], [true, false]],
])('privilege cards leave the main screen with the last level they hasten: %s', async (_, commands, left) => {
  await play.newPlayer({
    level: 520,
    unlocked: ['experienceCard', 'anvilCard'],
    commands: ['anvillevel 35', ...commands],
  });
  const shown = () => [1, 2].map(place => part('UI_Main', `btn_group/btn_${place}`) !== undefined);
  expect(shown()).toEqual([true, true]);
  await play.command('anvillevel 36');
  await until(() => !shown()[1], 'the second card to leave');
  expect(shown()).toEqual(left);
});

it('are not to be found in review mode', async () => {
  play.controls.setZone(12, { review: true });
  await play.newPlayer({ level: 70, unlocked: ['chapters', 'pets', 'guildWar'] });
  for (const [name, way] of [
    ['UI_AdventureAFK', 'btn_update_limit'],
    ['UI_Pet', 'currency_spar/sp_buy'],
    ['UI_HerosCanyon', 'btn_gift'],
    ['UI_CardCall', 'btn_spar'],
  ] as const) {
    await open(name);
    expect([page(name)!.find(way.split('/').at(-1)!), part(name, way)]).toEqual([expect.anything(), undefined]);
  }
});
