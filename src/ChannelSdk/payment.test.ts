import { expect, it } from 'vitest';
import { totalPaid } from '../../server/features/orders';
import { pass, startPlay } from '../game/testing/play';
import { request } from '../net/request';
import { CMD, serverproto } from '../net/schema';
import { SdkHelper } from './SdkHelper';

const SHOP = 900;
const play = startPlay();

it.each([
  ['browser', 'paid', 6],
  ['browser', 'cancelled', 0],
  ['wechat', 'paid', 6],
  ['wechat', 'failed', 0],
  ['alipay', 'paid', 6],
  ['android', 'paid', 6],
  ['android', 'cancelled', 0],
] as const)('on %s a payment that is %s adds %i yuan to the role', async (host, answer, total) => {
  await play.newPlayer({ host, answers: { pay: answer } });
  const { game } = play.server;
  game.goods[SHOP] = { offer: () => ({ name: '礼包', price: 6 }), deliver: () => [] };
  const message = serverproto.CSPayInfoGetReq.create({ shopType: SHOP, goodsId: 1, count: 1 });
  const ordered = request(CMD.CS_PAY_INFO_GET_REQ, message, CMD.SC_PAY_INFO_GET_ACK);
  await pass(0.2);
  const { payCode, cpOrderId, goodsName, price, sId, amount, orderTime, sign } = await ordered;
  SdkHelper.PaySDK(payCode, String(cpOrderId), 1, goodsName, 1, price, sId, String(amount), Number(orderTime), sign);
  await pass(1);
  expect(totalPaid(game.roles.get(play.roleId)!)).toBe(total);
});
