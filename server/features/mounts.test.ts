import { afterAll, beforeAll, expect, it } from 'vitest';
import { ConditionBagType, EItemId, EShopId, PayGoodsType } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { prepareRole } from '../testing/prepareRole';
import { TestClient } from '../testing/TestClient';
import { type TestServer, testServer } from '../testing/testServer';
import { caughtUp, held, withRole, withWorld } from '../testing/work';
import { amounts, bag, give, listOf } from './items';
import { players } from './players';

const {
  ERROR_FAIL,
  ERROR_RIDING_NOT_GET,
  ERROR_RIDING_ALREADY_GET,
  ERROR_RIDING_ITEM_NOT_ENOUGH,
  ERROR_RIDING_CONFIG_ERR,
  ERROR_SHOP_MAX_BUY_NUM,
} = serverproto.ErrorCode;

let server: TestServer;
beforeAll(async () => {
  server = await testServer({ residents: false });
});
afterAll(() => server.stop());

type Ask = (client: TestClient) => Promise<{ error: number }>;
const train =
  (itemCount: number, style: number): Ask =>
  client =>
    client.ask(CMD.CS_ROLE_RIDING_UP_REQ, CMD.SC_ROLE_RIDING_UP_ACK, { itemCount, style });
const unlock =
  (mountId: number): Ask =>
  client =>
    client.ask(CMD.CS_ROLE_MOUNT_LOCK_REQ, CMD.SC_ROLE_MOUNT_LOC_ACK, { mountId });
const ride =
  (mountId: number): Ask =>
  client =>
    client.ask(CMD.CS_ROLE_MOUNT_BATTLE_REQ, CMD.SC_ROLE_MOUNT_BATTLE_ACK, { mountId });
const disguise =
  (mountId: number): Ask =>
  client =>
    client.ask(CMD.CS_ROLE_MAGICAL_REQ, CMD.SC_ROLE_MAGICAL_ACK, { mountId });

it.each([
  ['a negative count', 1, train(-5, 1), ERROR_FAIL],
  ['more manuals than the level takes', 1, train(4, 1), ERROR_FAIL],
  ['more manuals than are owned', 11, train(10, 1), ERROR_RIDING_ITEM_NOT_ENOUGH],
  ['an advance on a plain level', 1, train(3, 2), ERROR_FAIL],
  ['manuals on an advance step', 10, train(10, 1), ERROR_FAIL],
  ['a part of the credentials', 10, train(9, 2), ERROR_FAIL],
  ['training at the highest level', 410, train(1, 1), ERROR_RIDING_CONFIG_ERR],
  ['an unknown mount', 1, unlock(999), ERROR_RIDING_CONFIG_ERR],
  ['a mount for a second time', 1, unlock(101), ERROR_RIDING_ALREADY_GET],
  ['a mount without its item', 1, unlock(201), ERROR_RIDING_ITEM_NOT_ENOUGH],
  ['riding a locked mount', 1, ride(102), ERROR_RIDING_NOT_GET],
  ['an illusion as the battle mount', 1, ride(200), ERROR_RIDING_CONFIG_ERR],
  ['a normal mount as the illusion', 1, disguise(101), ERROR_RIDING_CONFIG_ERR],
])('refuses %s', async (account, level, ask, error) => {
  const items = { mountManual: 9, ridingCredential: 10, 200: 1 };
  const client = await prepareRole(server, account, { unlocked: ['mounts'], items, commands: [`setriding ${level}`] });
  for (const id of [101, 200]) await unlock(id)(client);
  const before = client.last(CMD.SC_ROLE_RIDING_CHANGE_NTF);
  expect((await ask(client)).error).toBe(error);
  expect(client.last(CMD.SC_ROLE_RIDING_CHANGE_NTF)).toBe(before);
});

it('every unlocked mount adds its attribute, only the battle mount its special one; others see the illusion', async () => {
  const client = await prepareRole(server, 'rider', {
    unlocked: ['mounts'],
    items: { spar: 900, 202: 1 },
    commands: ['setriding 11'],
  });
  for (const ask of [unlock(102), unlock(103), unlock(202), ride(102), disguise(202)])
    expect((await ask(client)).error).toBe(0);
  const [brief, detail] = withWorld(
    server,
    world => [players.brief(world, client.roleId), players.detail(world, client.roleId)] as const,
  );
  const values = (list: typeof detail.mountAttr) => Object.fromEntries(list!.map(({ key, value }) => [key, value]));
  const resistances = { 111: 120, 112: 120 + 20 + 216, 113: 120 + 20 };
  expect(values(detail.mountAttr)).toMatchObject({ 21: 550, 23: 78, 24: 30, ...resistances });
  expect(values(detail.battleAttr)).toMatchObject(resistances);
  expect([brief.curMountId, detail.ridingId]).toEqual([202, 11]);
});

it('a player whose riding level is no longer in the tables can come back, at the last one', async () => {
  const client = await prepareRole(server, 'master', { unlocked: ['mounts'], commands: ['setriding 410'] });
  withRole(server, client.roleId, ({ role }) => Object.assign(role.parts['riding'] as object, { level: 500 }));
  const back = await TestClient.enter(server.port, 'master');
  expect(back.last(CMD.SC_STARTUP_INFO_NTF)!.roleRiding).toMatchObject({ id: 410, curStageLv: 5 });
});

it.each([
  [150, 0, ['102:10', '103:1'], ['坐骑进阶礼包'], 0],
  [151, 0, ['102:10'], ['坐骑升级礼包'], 0],
  [409, 4880, ['102:10'], ['坐骑升级礼包'], ERROR_SHOP_MAX_BUY_NUM],
  [410, 0, [], [], ERROR_SHOP_MAX_BUY_NUM],
])('at riding level %i with %i manuals shops and gift packs sell what training still takes', async (...row) => {
  const [level, held, sold, packs, error] = row;
  const client = await prepareRole(server, `rider${level}`, {
    unlocked: ['mounts', 'conditionPacks'],
    items: { mountManual: held },
    commands: [`setriding ${level}`, 'giftpacks 1'],
  });
  const { shopData } = await client.ask(CMD.CS_SHOP_INFO_REQ, CMD.SC_SHOP_INFO_ACK, { shopId: EShopId.grocer });
  const soldOut = shopData!.buyInfo.map(({ goodsId }) => server.game.tables.row('ShopGoodsCfg', goodsId)!.GoodsItem);
  expect(['102:10', '103:1'].filter(item => !soldOut.includes(item))).toEqual(sold);
  for (const conditionId of [ConditionBagType.Type_RiderStageUp, ConditionBagType.Type_RiderLevelUp]) {
    await client.ask(CMD.CS_PAY_CONDITION_BAG_CHANGE_REQ, CMD.SC_PAY_CONDITION_BAG_CHANGE_ACK, { conditionId });
  }
  const open = client.last(CMD.SC_PAY_CONDITION_BAG_CHANGE_NTF)?.conditionBag?.bagGroupList ?? [];
  const ids = open.map(({ bagTypeList }) => bagTypeList[0]!.bagList[0]!.bagId);
  expect(ids.map(id => server.game.tables.row('RechargeLimitCfg', id)!.Name)).toEqual(packs);

  server.controls!.moveClock(86_400);
  const manuals = { shopType: PayGoodsType.EPayType_GiftBag, goodsId: 9, count: 1 };
  expect(await client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, manuals)).toMatchObject({ error });
});

/** A rider who needs 100 more credentials and has bought packs of them before. `offered` gives the packs by size. */
async function offerToRider(account: string, taken: number) {
  const client = await prepareRole(server, account, {
    unlocked: ['mounts', 'conditionPacks'],
    items: { ridingCredential: 20 },
    commands: ['setriding 150', 'giftpacks 1'],
  });
  withRole(server, client.roleId, ({ role }) => {
    Object.assign(role.parts['conditionPacks'] as object, { groups: { 5: { closed: 0, taken } } });
  });
  const conditionId = ConditionBagType.Type_RiderStageUp;
  await client.ask(CMD.CS_PAY_CONDITION_BAG_CHANGE_REQ, CMD.SC_PAY_CONDITION_BAG_CHANGE_ACK, { conditionId });
  const offered = async () => {
    await caughtUp(client);
    const groups = client.last(CMD.SC_PAY_CONDITION_BAG_CHANGE_NTF)!.conditionBag!.bagGroupList;
    const ids = groups.flatMap(({ bagTypeList }) => bagTypeList[0]!.bagList.map(({ bagId }) => bagId));
    return new Map(ids.map(id => [amounts(server.game.tables.row('RechargeLimitCfg', id)!.Reward)[1]!.value, id]));
  };
  return { client, offered };
}

it('a player who buys often is offered no more credentials than riding still takes, wherever others come from', async () => {
  const { client, offered } = await offerToRider('collector', 4);
  expect([...(await offered()).keys()]).toEqual([98]);
  withRole(server, client.roleId, turn => give(turn, listOf({ ridingCredential: 2 })));
  expect([...(await offered()).keys()]).toEqual([98]);
  withRole(server, client.roleId, turn => give(turn, listOf({ ridingCredential: 1 })));
  expect((await offered()).size).toBe(0);
});

it('a pack that covers what riding still takes ends the offer of the others, but those that are ordered come', async () => {
  const { client, offered } = await offerToRider('hasty', 2);
  const packs = await offered();
  expect([...packs.keys()]).toEqual([39, 98]);
  const orders: string[] = [];
  for (const goodsId of packs.values()) {
    const pack = { shopType: PayGoodsType.EPayType_ConditionBag, goodsId, count: 1 };
    const { cpOrderId } = await client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, pack);
    orders.push(String(cpOrderId));
  }
  const [late, first] = orders as [string, string];
  server.controls!.confirmPayment(first);
  expect((await offered()).size).toBe(0);
  server.controls!.confirmPayment(late);
  expect(held(server, client, EItemId.ridingCredential)).toBe(20 + 98 + 39);
});

it('no shop sells an illusion to a player who has it, and spare items in the bag turn into crystals', async () => {
  const client = await prepareRole(server, 'boatman', { unlocked: 'all', items: { spar: 5000, 210: 1 } });
  const goods = server.game.tables.rows('ShopGoodsCfg').find(({ GoodsItem }) => GoodsItem === '210:1')!;
  const buy = () =>
    client.ask(CMD.CS_SHOP_BUY_ITEM_REQ, CMD.SC_SHOP_BUY_ITEM_ACK, {
      shopId: EShopId.grocer,
      goodsId: goods.Id,
      goodsNum: 1,
    });
  const errors = [(await buy()).error, (await unlock(210)(client)).error, (await buy()).error];
  expect(errors).toEqual([ERROR_SHOP_MAX_BUY_NUM, 0, ERROR_SHOP_MAX_BUY_NUM]);
  const { shopData } = await client.ask(CMD.CS_SHOP_INFO_REQ, CMD.SC_SHOP_INFO_ACK, { shopId: EShopId.grocer });
  expect(shopData!.buyInfo).toMatchObject([{ goodsId: goods.Id, buyNum: 1 }]);
  expect([held(server, client, EItemId.spar), held(server, client, 210)]).toEqual([5000, 0]);

  // Two that were bought before this mount was unlocked. Others fight the role while its player is away.
  await client.close();
  withRole(server, client.roleId, ({ role }) => {
    bag(role).stacks.push({ id: 99, configId: 210, num: 2 });
  });
  server.controls!.moveClock(86_400);
  withRole(server, client.roleId, () => {});
  server.controls!.moveClock(60 * 86_400);
  const back = await TestClient.enter(server.port, 'boatman');
  const { mailList } = await back.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  expect([held(server, client, 210), mailList.at(-1)!.rewardList]).toMatchObject([0, [{ key: 2, value: 4800 }]]);
});
