import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EItemId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { part } from '../game/Role';
import { refuse } from '../game/requests';
import { TestClient } from '../testing/TestClient';
import { type TestServer, testServer } from '../testing/testServer';
import { caughtUp, withRole } from '../testing/work';
import { features } from '.';
import { holding } from './items';
import { orderOf, totalPaid } from './orders';

const { ErrorCode } = serverproto;
const SHOP = 900;
const bought = part<Record<number, boolean>>('testShop', () => ({}));

/** Sells all goods once each, for as many yuan as their ids say. Only those for 6 yuan let the player choose. */
const testShop: Feature = {
  goods: {
    [SHOP]: {
      offer: ({ role }, price, choices) =>
        bought(role)[price]
          ? refuse(ErrorCode.ERROR_PAY_NOT_OPEN)
          : { name: 'pack', price, brings: [{ key: 1, value: 500 }], ...(price === 6 && { choices }) },
      deliver({ role }, { goodsId }) {
        bought(role)[goodsId] = true;
        return [{ key: 1, value: 500 }];
      },
    },
  },
};

let server: TestServer;
let client: TestClient;
let roleId: string;

beforeEach(async () => {
  server = await testServer({ features: { testShop, ...features }, residents: false });
  client = await TestClient.enter(server.port, 'buyer');
  ({ roleId } = client);
});
afterEach(() => server.stop());

const order = (goodsId: number, more = {}) =>
  client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, { goodsId, shopType: SHOP, count: 1, ...more });
const confirm = (id: unknown) => server.controls!.confirmPayment(String(id)).state;
const account = () => withRole(server, roleId, turn => [holding(turn, EItemId.coin), totalPaid(turn.role)]);

it('an order is delivered once after its payment, also when its player has left and the server was off', async () => {
  const { cpOrderId, price, amount } = await order(6);
  expect([price, Number(amount), account()]).toEqual([6, 600, [0, 0]]);
  // An abandoned payment neither blocks the goods nor doubles the order.
  expect(String((await order(6)).cpOrderId)).toBe(String(cpOrderId));
  await server.restart();
  expect([confirm(cpOrderId), confirm(cpOrderId), account()]).toEqual(['delivered', 'delivered', [500, 6]]);
  client = await TestClient.enter(server.port, 'buyer');
  expect(Number(client.last(CMD.SC_STARTUP_INFO_NTF)!.roleBase!.totalRecharge)).toBe(6);
  // The player hears of it at every login until heartbeats show that the news has arrived.
  const delivered = CMD.SC_PAY_FOR_GOODS_NTF;
  for (const beats of [1, 2]) {
    expect(client.last(delivered)).toMatchObject({ goodsId: 6, itemList: [{ key: 1, value: 500 }] });
    for (let i = 0; i < beats; i++) await caughtUp(client);
    server.game.settle();
    client = await TestClient.enter(server.port, 'buyer');
  }
  expect(client.last(delivered)).toBeUndefined();
  expect((await order(6)).error).toBe(ErrorCode.ERROR_PAY_NOT_OPEN);
  expect(() => confirm(`${String(cpOrderId).slice(0, -1)}7`)).toThrow(/no order/);
});

it('free goods come at once, after the reply; paid ones after the new total', async () => {
  expect(Number((await order(0)).cpOrderId)).toBe(0);
  await caughtUp(client);
  expect(client.names.slice(-3, -1)).toEqual(['SC_PAY_INFO_GET_ACK', 'SC_PAY_FOR_GOODS_NTF']);
  confirm((await order(30)).cpOrderId);
  await caughtUp(client);
  expect(client.names.slice(-3, -1)).toEqual(['SC_PAY_INFO_NTF', 'SC_PAY_FOR_GOODS_NTF']);
  expect(client.last(CMD.SC_PAY_FOR_GOODS_NTF)).toMatchObject({ goodsId: 30, itemList: [{ key: 1, value: 500 }] });
});

it('a payment beyond the limit is made good with crystals, which wait for its player, and counts towards the total', async () => {
  // An update lowers the price between the two.
  vi.spyOn(server.game.goods[SHOP]!, 'offer').mockReturnValueOnce({ name: 'pack', price: 12 });
  const first = await order(6);
  const second = await order(6);
  await client.close();
  expect([confirm(second.cpOrderId), confirm(first.cpOrderId), account()]).toEqual([
    'delivered',
    'refunded',
    [500, 18],
  ]);
  server.controls!.moveClock(60 * 86_400);
  client = await TestClient.enter(server.port, 'buyer');
  const { mailList } = await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  expect(mailList.find(({ title }) => title === '订单补偿')?.rewardList).toMatchObject([{ key: 2, value: 120 }]);
});

it('goods that go off sale while they are paid are delivered, also when the time is stored beside the order', async () => {
  const id = String((await order(6)).cpOrderId);
  withRole(server, roleId, ({ role }) => (bought(role)[6] = true));
  server.game.commit(() =>
    server.game.shared.change(`orders/12/${id}`, record => {
      const { order, state } = record as { order: { time?: number }; state: string };
      Object.assign(record, { order: { ...order, time: undefined }, state, time: order.time });
    }),
  );
  expect([confirm(id), account()]).toEqual(['delivered', [500, 6]]);
});

it.each([
  ['the last one counts', 6, [{ key: 1, value: 2 }]],
  ['the goods offer none', 30, []],
])('choices make no further orders: %s', async (_, goods, chosen) => {
  const ids = await Promise.all([1, 2].map(value => order(goods, { selectList: [{ key: 1, value }] })));
  expect(new Set(ids.map(({ cpOrderId }) => String(cpOrderId))).size).toBe(1);
  expect(orderOf(server.game, String(ids[0]!.cpOrderId)).choices).toEqual(chosen);
});

it.each([{ shopType: 901 }, { count: 0 }, { count: -1 }, { count: 2 }])('an order with %o is refused', async more => {
  expect((await order(0, more)).error).not.toBe(0);
  expect(account()).toEqual([0, 0]);
});
