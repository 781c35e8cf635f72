import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { ConditionBagType, E_FundType, EItemId, ERechargeMonthId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar, DAY, HOUR, MINUTE } from '../../game/calendar';
import { happen } from '../../game/events';
import type { Turn } from '../../game/Turn';
import { prepareRole, type RoleSetup } from '../../testing/prepareRole';
import { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, withRole } from '../../testing/work';
import { chestOf } from '../chest';
import { growth } from '../growth';
import { heroesOf } from '../heroes';
import { amounts, holding, summed } from '../items';
import { privilege } from '../privileges';
import { autoGatherEnd, cardEnd } from './cards';

const { ErrorCode, PayGoodsType, Privilege, TaskEvent } = serverproto;
const { MONTH, LIFE, FISH, MONTH_DOUBLE } = ERechargeMonthId;
const Shop = { first: 1, crystals: 2, cards: 3, gifts: 4, funds: 5, packs: 6, privileges: 12 };

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await testServer({ residents: false });
  // Noon, far from the hours at which something starts over.
  moveTo(calendar.next({ hour: 12, weekday: 3 }, server.game.clock.now()));
});
afterEach(() => server.stop());

const inRole = <T>(work: (turn: Turn) => T) => withRole(server, client.roleId, work);
const owned = (itemId: number) => inRole(turn => holding(turn, itemId));
const moveTo = (time: number) => server.controls!.moveClock((time - server.game.clock.now()) / 1000);

async function enter(setup: RoleSetup = {}): Promise<void> {
  client = await prepareRole(server, 'buyer', { unlocked: 'all', ...setup });
}

async function wait(time: number): Promise<void> {
  moveTo(server.game.clock.now() + time);
  inRole(() => {});
  await caughtUp(client);
}

/** Orders and pays; gives the error code. */
async function pay(shopType: number, goodsId: number): Promise<number> {
  const order = await client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, { shopType, goodsId, count: 1 });
  if (order.price) expect(server.controls!.confirmPayment(String(order.cpOrderId)).state).toBe('delivered');
  await caughtUp(client);
  return order.error;
}

describe('item shops', () => {
  const buy = async (shopId: number, goodsId: number, goodsNum = 1) =>
    (await client.ask(CMD.CS_SHOP_BUY_ITEM_REQ, CMD.SC_SHOP_BUY_ITEM_ACK, { shopId, goodsId, goodsNum })).error;
  const info = async (shopId: number) =>
    (await client.ask(CMD.CS_SHOP_INFO_REQ, CMD.SC_SHOP_INFO_ACK, { shopId })).shopData!;

  it('a purchase that is not allowed is refused and costs nothing', async () => {
    await enter({
      items: {
        spar: 400,
        dust: 999,
        heroCoin: 999,
        guildCoin: 999,
        luckyCoin: 999,
        ridingCredential: 179,
        runeStone1: 1671,
      },
    });
    inRole(({ role }) => {
      heroesOf(role).owned[110001]!.stage = 4;
    });
    const drawn = (await info(2)).goodsId;
    const notDrawn = [20002, 20003, 20005, 20006, 20008, 20009, 20011].find(id => !drawn.includes(id))!;
    const cases: [why: string, shop: number, goods: number, amount: number][] = [
      ['no such shop', 3, 10001, 1],
      ['no such goods', 1, 19999, 1],
      ['goods of another shop', 1, 60001, 1],
      ['none', 1, 10001, 0],
      ['less than none', 1, 10001, -3],
      ['above the quota', 1, 10001, 6],
      ['too dear', 1, 10012, 1],
      ['level too low', 1, 10011, 1],
      ['hero not activated', 7, 70002, 1],
      ['more pieces than the last breakthrough takes', 7, 70001, 16],
      ['more rune stones than the cards take', 1, 10013, 2],
      ['more credentials than riding takes', 1, 10009, 2],
      ['boss not beaten', 10, 100007, 1],
      ['no card at its top level', 5, 50003, 1],
      ['no guild', 9, 90004, 1],
      ['no goblin season', 100, 120002, 1],
      ['not drawn', 2, notDrawn, 1],
    ];
    const before = [2, 4, 7, 18, 22, 26].map(owned);
    for (const [why, shop, goods, amount] of cases) expect(await buy(shop, goods, amount), why).not.toBe(0);
    expect([2, 4, 7, 18, 22, 26].map(owned)).toEqual(before);
  });

  it('daily quotas start over at five, weekly ones on Monday', async () => {
    await enter({ items: { spar: 9000 } });
    expect([await buy(1, 10001, 5), await buy(1, 10005, 10), await buy(1, 10001)]).toEqual([
      0,
      0,
      ErrorCode.ERROR_SHOP_MAX_BUY_NUM,
    ]);
    const counted = async () => (await info(1)).buyInfo.map(({ goodsId }) => goodsId);
    await wait(16.9 * HOUR);
    expect(await counted()).toEqual([10001, 10005]);
    await wait(0.2 * HOUR);
    expect(await counted()).toEqual([10005]);
    await wait(4 * DAY);
    expect(await counted()).toEqual([]);
  });

  it.each([
    ['before', ['addpet 2401 499', 'homelevel 20'], 0],
    [
      'at',
      [
        'addpet 2401 500',
        'rodlevel 100',
        'tanklevel 60',
        'anvillevel 36',
        'homelevel 20',
        'homeworkers 10',
        'addres 104 1676',
      ],
      ErrorCode.ERROR_SHOP_MAX_BUY_NUM,
    ],
  ])('materials are sold until nothing takes them any more: %s the last level', async (_, commands, error) => {
    await enter({ items: { spar: 1000 }, commands });
    await client.ask(CMD.CS_PET_BATTLE_REQ, CMD.SC_PET_BATTLE_ACK, { petId: 1, opt: 1 });
    // Potions, iron, fishing coins, speed crystals, supplies with a little gold, and the cards' first rune stones.
    for (const [shop, goods] of [
      [1, 10006],
      [6, 60006],
      [6, 60007],
      [1, 10003],
      [1, 10010],
      [1, 10013],
    ] as const)
      expect([goods, await buy(shop, goods)]).toEqual([goods, error]);
    // The bag for the territory is sold as long as there are workers to hire.
    await wait(DAY);
    expect(await pay(Shop.gifts, 10)).toBe(error);
  });

  it('what the black market brings again can be bought again', async () => {
    await enter({ items: { coin: 1e9, spar: 1e6 } });
    for (let day = 0; day < 8; day++) {
      const { goodsId, buyInfo } = await info(2);
      expect(buyInfo).toEqual([]);
      for (const goods of goodsId) expect(await buy(2, goods)).toBe(0);
      await wait(DAY);
    }
  });

  it('stamina for gold costs more than its pieces bring back, whatever the level', () => {
    const { tables } = server.game;
    const held = (cell: string, itemId: number) => amounts(cell).find(({ key }) => key === itemId)?.value ?? 0;
    const mostGold = Math.max(...tables.rows('RoleLvCfg').map(({ EquipResolve }) => held(EquipResolve, EItemId.coin)));
    const forGold = tables.rows('ShopGoodsCfg').filter(({ PayForType }) => PayForType === EItemId.coin);
    expect(forGold.length).toBeGreaterThan(0);
    for (const goods of forGold) {
      // A piece takes two stamina on average, and a partner adds up to 15 percent to its gold.
      const broughtBack = (held(goods.GoodsItem, EItemId.stamina) / 2) * mostGold * 1.15;
      expect(goods.PayForNum, goods.GoodsItem).toBeGreaterThan(broughtBack);
    }
  });
});

it('an update while the cashier is open changes nothing of what was ordered', async () => {
  await enter();
  const { tables } = server.game;
  const rows = [
    [Shop.crystals, tables.row('RechargeGoldCfg', 3)!, ['GetItem', 'FirstRewards']],
    [Shop.cards, tables.row('RechargeMonthCfg', MONTH)!, ['BuyReward']],
    [Shop.gifts, tables.row('RechargeGiftCfg', 2)!, ['BuyReward']],
    [Shop.first, tables.row('RechargeFirstCfg', 5)!, ['BuyRewardOne']],
  ] as const;
  for (const [shopType, row, columns] of rows) {
    const cells = row as unknown as Record<string, string>;
    const shown = amounts(columns.map(column => cells[column]).join(';'));
    const { cpOrderId } = await client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, {
      shopType,
      goodsId: row.Id,
      count: 1,
    });
    for (const column of columns) cells[column] = '2:1';
    if ('AddTime' in row) row.AddTime = 1;
    server.controls!.confirmPayment(String(cpOrderId));
    await caughtUp(client);
    expect(client.last(CMD.SC_PAY_FOR_GOODS_NTF)!.itemList).toMatchObject(shown);
  }
  expect(inRole(({ role, now }) => (cardEnd(role, MONTH) - now) / DAY)).toBeCloseTo(30, 1);
});

it.each([
  ['daily gift bag', Shop.gifts, 2, { hour: 0 }, []],
  ['weekly gift bag', Shop.gifts, 6, { hour: 0, weekday: 1 }, []],
  ['pass bag', PayGoodsType.EPayType_BPBag, 5103, { hour: 5 }, ['activity 4001 1']],
  ['season pack', PayGoodsType.EPayType_SeasonGift, 100102, { hour: 5 }, ['season 1']],
  ['arena pack', PayGoodsType.EPayType_PVPArenaGift, 1000002, { hour: 5 }, ['crossarena 2']],
])('a %s that is ordered before its limit starts over and paid after it leaves the new one', async (...row) => {
  const [, shopType, goodsId, startsOver, commands] = row;
  await enter({ level: 80, commands });
  moveTo(calendar.next(startsOver, server.game.clock.now()) - MINUTE);
  const order = { shopType, goodsId, count: 1 };
  const { cpOrderId } = await client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, order);
  await wait(10 * MINUTE);
  expect(server.controls!.confirmPayment(String(cpOrderId)).state).toBe('delivered');
  expect([await pay(shopType, goodsId), await pay(shopType, goodsId)]).toEqual([0, expect.not.toBeOneOf([0])]);
});

it('offers are sold once, in their order and in their time', async () => {
  await enter();
  const { ERROR_PAY_NOT_OPEN: closed, ERROR_SHOP_MAX_BUY_NUM: soldOut, ERROR_PAY_ITEM_NO: unknown } = ErrorCode;
  const steps: [shop: number, goods: number, error: number][] = [
    [Shop.first, 9, closed],
    [Shop.crystals, 8, closed],
    [Shop.first, 1, 0],
    [Shop.first, 1, soldOut],
    [Shop.first, 7, soldOut],
    [Shop.first, 4, unknown],
    [Shop.cards, MONTH_DOUBLE, 0],
    [Shop.cards, MONTH_DOUBLE, soldOut],
    [Shop.cards, 5, 0],
    [Shop.cards, 5, ErrorCode.ERROR_HOME_CARD_ALREADY_GET],
    [Shop.gifts, 1, 0],
    [Shop.gifts, 1, soldOut],
    [Shop.funds, 1102, unknown],
    [Shop.funds, 1201, closed],
    [Shop.funds, 1101, 0],
    [Shop.funds, 1101, soldOut],
    [Shop.packs, 1, closed],
    [Shop.privileges, 4002, closed],
    [Shop.privileges, 4001, 0],
    [Shop.privileges, 4001, soldOut],
  ];
  for (const [shop, goods, error] of steps) expect(await pay(shop, goods), `${shop}/${goods}`).toBe(error);
  // Gift bags come back at midnight; the one-yuan offer ends after three days.
  await wait(12.1 * HOUR);
  expect(await pay(Shop.gifts, 1)).toBe(0);
  await wait(3 * DAY);
  expect(await pay(Shop.first, 9)).toBe(closed);

  // A gift bag of the zone's first days goes after the last of them.
  const today = inRole(turn => turn.zoneDay);
  const offer = (days: number) => {
    server.game.tables.row('RechargeGiftCfg', 4)!.Condition1 = `3;1;00:00:00;${days};00:00:00`;
    return pay(Shop.gifts, 4);
  };
  expect([await offer(today), await offer(today - 1)]).toEqual([0, closed]);
});

it('the first payment is rewarded on three days, one after the other', async () => {
  await enter();
  const claim = async () => {
    const reply = client.ask(CMD.CS_ROLE_FIRST_CHARGE_DAY_REWARD_REQ, CMD.SC_ROLE_FIRST_CHARGE_DAY_REWARD_ACK, {
      rechargeFirstId: 1,
    });
    return (await reply).error;
  };
  const { ERROR_PAY_SPECIAL_REWARD_CLAIMED: claimed, ERROR_PAY_SPECIAL_REWARD_NOT_BUY: notBought } = ErrorCode;
  expect(await claim()).toBe(notBought);
  await pay(Shop.first, 1);
  for (let day = 1; day <= 3; day++) {
    expect([await claim(), await claim()]).toEqual([0, claimed]);
    await wait(DAY);
  }
  expect(await claim()).toBe(claimed);
});

it('a first-charge tier that is paid late takes nothing from the three bought together meanwhile', async () => {
  await enter();
  const orders = [];
  for (const goodsId of [1, 7]) {
    const goods = { shopType: Shop.first, goodsId, count: 1 };
    orders.push(await client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, goods));
  }
  for (const { cpOrderId } of orders) server.controls!.confirmPayment(String(cpOrderId));
  await caughtUp(client);
  const tiers = [1, 2, 3].map(id => server.game.tables.row('RechargeFirstCfg', id)!);
  const days = tiers.flatMap(tier => [tier.BuyRewardOne, tier.BuyRewardTwo, tier.BuyRewardThree]);
  expect(client.last(CMD.SC_PAY_FOR_GOODS_NTF)!.itemList).toMatchObject(summed(amounts(days.join(';'))));
});

describe('cards', () => {
  const draw = async (goodsId: number) =>
    (await client.ask(CMD.CS_DRAW_GOODS_REWARD_REQ, CMD.SC_DRAW_GOODS_REWARD_ACK, { goodsId, shopId: Shop.cards }))
      .error;
  const { Battle_Accelerate, Boss_Battle_Sweep_Count, HangingBoxMaxCount } = Privilege;
  const granted = () =>
    inRole(turn => [Battle_Accelerate, Boss_Battle_Sweep_Count, HangingBoxMaxCount, 23].map(id => privilege(turn, id)));

  it('every day of a month card is claimed or mailed once, and its privileges end with it', async () => {
    await enter();
    expect(await draw(MONTH)).not.toBe(0);
    const keys = () => inRole(({ role }) => chestOf(role).bossKey);
    const before = keys();
    await pay(Shop.cards, MONTH);
    expect([granted(), keys() - before]).toEqual([[3, 2, 0, 0], 2]);
    expect([await draw(MONTH), await draw(MONTH)]).toEqual([0, ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED]);
    await wait(DAY);
    expect(await draw(MONTH)).toBe(0);
    await wait(3 * DAY);
    // The last day's reward waits when the card ends at noon.
    await wait(26 * DAY - HOUR);
    await wait(2 * HOUR);
    expect([granted(), await draw(MONTH)]).toEqual([[0, 0, 0, 0], ErrorCode.ERROR_PAY_SPECIAL_REWARD_NOT_BUY]);
    await wait(10 * DAY);
    // Thirty days from noon touch 31 days of the game, of which two were claimed.
    const mailed = client.received
      .flatMap(({ id, message }) =>
        id === CMD.SC_MAIL_CHANGE_NTF ? (message as serverproto.SCMailChangeNtf).addMailList : [],
      )
      .filter(({ configId }) => configId === 4)
      .flatMap(({ rewardList }) => rewardList);
    expect(mailed.reduce((sum, { value }) => sum + value, 0)).toBe(29 * 500);
  });

  it('a card that ends and is bought again on the same day brings that day’s reward once', async () => {
    await enter();
    await pay(Shop.cards, MONTH);
    await wait(30 * DAY + HOUR);
    await pay(Shop.cards, MONTH);
    expect(await draw(MONTH)).toBe(ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED);
    await wait(DAY);
    expect(await draw(MONTH)).toBe(0);
  });

  it.each([
    ['leaves the page open on a sleeping machine', () => wait(36 * DAY)],
    [
      'is away while others fight the role',
      async () => {
        await client.close();
        for (let day = 0; day < 36; day++) {
          moveTo(server.game.clock.now() + DAY);
          inRole(() => {});
        }
        client = await TestClient.enter(server.port, 'buyer');
      },
    ],
  ])('a player who %s finds every day of the month card in the mailbox', async (_, goAway) => {
    await enter();
    await pay(Shop.cards, MONTH);
    await goAway();
    const { mailList } = await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK, { pageNum: 1 });
    const letters = mailList.filter(({ configId }) => configId === 4);
    expect(summed(letters.flatMap(({ rewardList }) => rewardList))).toEqual([{ key: 4, value: 31 * 500 }]);
    expect(new Set(letters.flatMap(({ paramList }) => paramList)), 'days left').toEqual(new Set(['0']));
  });

  it('cards that are paid while their player is away bring their chests and keys from then on', async () => {
    await enter();
    await wait(9 * HOUR);
    const orders = [];
    for (const goodsId of [MONTH, LIFE]) {
      const order = { shopType: Shop.cards, goodsId, count: 1 };
      orders.push((await client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, order)).cpOrderId);
    }
    await client.close();
    for (const id of orders) server.controls!.confirmPayment(String(id));
    moveTo(server.game.clock.now() + DAY);
    client = await TestClient.enter(server.port, 'buyer');
    const { roleHanging, roleChest } = client.last(CMD.SC_STARTUP_INFO_NTF)!;
    // The first key came with the summon, and two of each day with the card.
    expect([roleHanging!.boxCount, roleChest!.bossKey]).toEqual([16, 1 + 2 * 2]);
  });

  it('times add up to a limit, and the cards for life bring their privileges', async () => {
    await enter();
    for (const id of [MONTH, MONTH_DOUBLE, 5, 6, LIFE, FISH]) await pay(Shop.cards, id);
    const days = (end: (turn: Turn) => number) => inRole(turn => Math.round((end(turn) - turn.now) / DAY));
    expect([days(({ role }) => cardEnd(role, MONTH)), days(({ role }) => autoGatherEnd(role))]).toEqual([90, 10]);
    expect(granted()).toEqual([3, 2, 8, 1]);
    for (let i = 0; i < 4; i++) expect(await pay(Shop.cards, MONTH)).toBe(0);
    expect(await pay(Shop.cards, MONTH)).toBe(ErrorCode.ERROR_SHOP_MAX_BUY_NUM);
  });

  it('the extra for holding both cards is given once, and not for one of them', async () => {
    await enter();
    const claim = async () => (await client.ask(CMD.CS_PAY_SPECIAL_REWARD_REQ, CMD.SC_PAY_SPECIAL_REWARD_ACK)).error;
    const { ERROR_PAY_SPECIAL_REWARD_CLAIMED: claimed, ERROR_PAY_SPECIAL_REWARD_NOT_BUY: notBought } = ErrorCode;
    await pay(Shop.cards, LIFE);
    expect(await claim()).toBe(notBought);
    await pay(Shop.cards, MONTH);
    expect([await claim(), await claim()]).toEqual([0, claimed]);
  });

  it('that extra comes by mail when the month card ends, unless it was claimed', async () => {
    await enter();
    for (const card of [MONTH, LIFE]) await pay(Shop.cards, card);
    await wait(31 * DAY);
    const { mailList } = await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK, { pageNum: 1 });
    expect(mailList.filter(({ title }) => title === '双卡特权奖励补发')).toHaveLength(1);
    await pay(Shop.cards, MONTH);
    const { error } = await client.ask(CMD.CS_PAY_SPECIAL_REWARD_REQ, CMD.SC_PAY_SPECIAL_REWARD_ACK);
    expect(error).toBe(ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED);
  });

  it("only the lifetime card lifts the wait between the anvil's videos", async () => {
    await enter();
    inRole(turn => Object.assign(chestOf(turn.role), { upEndTime: Math.floor((turn.now + DAY) / 1000) }));
    const watch = async () =>
      (await client.ask(CMD.CS_CHEST_TIME_REDUCE_REQ, CMD.SC_CHEST_TIME_REDUCE_ACK, { style: 1 })).error;
    await pay(Shop.cards, MONTH);
    expect([await watch(), await watch()]).toEqual([0, ErrorCode.ERROR_AD_CONDITION_NOT_ENOUGH]);
    await pay(Shop.cards, LIFE);
    for (let left = 7; left; left--) expect(await watch()).toBe(0);
    expect(await watch()).toBe(ErrorCode.ERROR_AD_CONDITION_NOT_ENOUGH);
  });
});

it('the reward for recharging early is claimed once, and only from 30 yuan on', async () => {
  await enter();
  const claim = () => client.ask(CMD.CS_ROLE_FIRST_CHARGE_TIME_REWARD_REQ, CMD.SC_ROLE_FIRST_CHARGE_TIME_REWARD_ACK);
  await pay(Shop.crystals, 1);
  expect((await claim()).error).toBe(ErrorCode.ERROR_PAY_SPECIAL_REWARD_NOT_BUY);
  await pay(Shop.crystals, 2);
  expect((await claim()).rewardList).toMatchObject([{ key: 302, value: 1 }]);
  expect((await claim()).error).toBe(ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED);
});

it('every step of a fund asks for something that can be reached', () => {
  const { tables } = server.game;
  const reachable: Record<number, number[]> = {
    [E_FundType.fund_level]: tables.rows('RoleLvCfg').map(({ Id }) => Id),
    [E_FundType.fund_adventure]: tables.rows('LevelCfg').map(({ Id }) => Id),
    [E_FundType.fund_train]: tables.rows('ChestLvCfg').map(({ Id }) => Id),
    [E_FundType.fund_tower]: tables.rows('TowerCfg').map(({ Id }) => Id),
    [E_FundType.fund_fish]: tables.rows('FishPondLvCfg').map(({ Id }) => Id),
  };
  const beyond = tables
    .rows('FundCfg')
    .filter(({ Type, Condition }) => !reachable[Type]!.includes(Number(Condition.split(':')[1])));
  expect(beyond.map(({ Condition }) => Condition)).toEqual([]);
});

it('a fund that is bought and claimed to its end goes on with its next round', async () => {
  await enter({ level: 165 });
  const fundType = E_FundType.fund_level;
  const claim = async () =>
    (await client.ask(CMD.CS_FUND_REWARD_GET_REQ, CMD.SC_FUND_REWARD_GET_ACK, { fundType })).error;
  const fund = () => client.last(CMD.SC_FUND_INFO_CHANGE_NTF)!.fundList.find(record => record.fundType === fundType);
  expect([await claim(), await claim()]).toEqual([0, ErrorCode.ERROR_PAY_SPECIAL_REWARD_CLAIMED]);
  expect(fund()).toMatchObject({ fundRound: 1, fundLevel: 19, rewardBase: 19, rewardSpecial: 0 });
  await pay(Shop.funds, 1101);
  await claim();
  expect(fund()).toMatchObject({ fundRound: 2, fundLevel: 2, rewardBase: 0, active: false });
});

it('condition packs close in time, rest, and come back dearer after a purchase', async () => {
  await enter({ level: 45, commands: ['giftpacks 1'] });
  const report = (conditionId: number, arg1 = 0) =>
    client.ask(CMD.CS_PAY_CONDITION_BAG_CHANGE_REQ, CMD.SC_PAY_CONDITION_BAG_CHANGE_ACK, { conditionId, arg1 });
  const open = () =>
    (client.last(CMD.SC_PAY_CONDITION_BAG_CHANGE_NTF)?.conditionBag?.bagGroupList ?? []).map(
      ({ groupId, bagTypeList }) => [groupId, bagTypeList[0]!.bagList[0]!.bagId],
    );
  const groups = () => open().map(([group]) => group);
  const { Type_Labor, Type_LevelUp, Type_PartnerUnlock, Type_Power } = ConditionBagType;
  for (const moment of [Type_Labor, Type_Labor, Type_LevelUp, Type_LevelUp, Type_Power]) await report(moment);
  for (const partner of [102, 104]) await report(Type_PartnerUnlock, partner);
  expect(groups()).toEqual([1, 9, 13]);
  const forVideo = await client.ask(CMD.CS_AD_GIFT_REWARD_REQ, CMD.SC_AD_GIFT_REWARD_ACK, { goodsId: 1, shopType: 6 });
  expect([forVideo.error, await pay(Shop.packs, 1), await pay(Shop.packs, 1)]).toEqual([
    ErrorCode.ERROR_PAY_ITEM_NO,
    0,
    ErrorCode.ERROR_SHOP_MAX_BUY_NUM,
  ]);
  await wait(3.1 * HOUR);
  await report(Type_Labor);
  expect(open()).toEqual([]);
  await wait(DAY);
  for (const moment of [Type_Labor, Type_LevelUp]) await report(moment);
  expect(open()).toEqual([[1, 4]]);
});

it.each([
  ['the card that shortens upgrades', 'the anvil', 4002, { role: 0, anvil: 1 }],
  ['the experience card', 'the role', 4001, { role: 1, anvil: 0 }],
  ['the experience card, which leads to the other one,', 'the anvil', 4001, { role: 0, anvil: 1 }],
])('%s is sold while %s has levels ahead', async (_card, _of, goodsId, ahead) => {
  await enter({ commands: goodsId === 4002 ? ['setpricount 1 9999999'] : [] });
  client.send(CMD.CS_PRIVILEGE_RIGHT_UPGRADE_REQ, { pCardType: 1 });
  const { tables } = server.game;
  const payWith = (left: typeof ahead) => {
    inRole(({ role }) => {
      growth(role).level = tables.rows('RoleLvCfg').length - left.role;
      chestOf(role).level = tables.rows('ChestLvCfg').length - left.anvil;
    });
    return pay(Shop.privileges, goodsId);
  };
  expect([await payWith({ role: 0, anvil: 0 }), await payWith(ahead)]).toEqual([ErrorCode.ERROR_SHOP_MAX_BUY_NUM, 0]);
});

it('the experience card adds its share only up to a daily limit', async () => {
  await enter({ level: 81 });
  await pay(Shop.privileges, 4001);
  const gained = (pieces: number) =>
    inRole(turn => {
      // From an empty bar, so that no level is gained.
      growth(turn.role).exp = 0;
      happen(turn, TaskEvent.Decompose_Equip_Count, pieces);
      return growth(turn.role).exp;
    });
  const each = gained(1);
  expect(each).toBeGreaterThan(0);
  gained(548);
  expect([gained(5), gained(1)]).toEqual([each, 0]);
  await wait(DAY);
  expect(gained(1)).toBeGreaterThan(0);
});
