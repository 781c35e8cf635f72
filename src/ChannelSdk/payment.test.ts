import { expect, it, vi } from 'vitest';
import { totalPaid } from '../../server/features/orders';
import { game, type HeadlessHost, HttpError, host } from '../engine';
import { answered, pass, startPlay, tipped } from '../game/testing/play';
import { request } from '../net/request';
import { tokens } from './SDK/tokens';
import { SdkHelper } from './SdkHelper';

const SHOP = 900;
const play = startPlay();

/** Orders goods for 6 yuan and hands the order to the platform. Gives what the role has paid in all. */
async function buy(meanwhile = () => {}): Promise<number> {
  play.server.game.goods[SHOP] = { offer: () => ({ name: '礼包', price: 6 }), deliver: () => [] };
  const ordered = request('PAY_INFO_GET', { shopType: SHOP, goodsId: 1, count: 1 });
  const { payCode, cpOrderId, goodsName, price, sId, amount, orderTime, sign } = await answered(ordered);
  SdkHelper.PaySDK(payCode, String(cpOrderId), 1, goodsName, 1, price, sId, String(amount), Number(orderTime), sign);
  meanwhile();
  await pass(1);
  return totalPaid(play.server.game.roles.get(play.roleId)!);
}

it.each([
  ['browser', 'paid', 6],
  ['browser', 'cancelled', 0],
  ['wechat', 'paid', 6],
  ['wechat', 'failed', 0],
  ['alipay', 'paid', 6],
  ['android', 'paid', 6],
  ['android', 'cancelled', 0],
] as const)('on %s a payment that is %s adds %i yuan to the role', async (name, answer, total) => {
  await play.newPlayer({ host: name, answers: { pay: answer } });
  expect(await buy()).toBe(total);
});

it('in a browser the player reads what the money is for, and can think better of it', async () => {
  await play.newPlayer();
  const browser = host() as HeadlessHost;
  browser.confirms = false;
  expect([await buy(), browser.modals.at(-1)?.content]).toEqual([0, '礼包 ￥6']);
  browser.confirms = true;
  expect(await buy()).toBe(6);
});

it('in a page without a cashier the player reads that nothing is sold', async () => {
  await play.newPlayer();
  (host() as HeadlessHost).cashier = undefined;
  expect(await buy()).toBe(0);
  await tipped('充值暂未开放');
});

it.each([
  ['cannot be reached', () => Promise.reject(new HttpError('timeout', true)), '网络异常，请稍后重试'],
  ['fails', async () => ({ status: 502, text: '' }), '网络异常，请稍后重试'],
  ['refuses', async () => ({ status: 200, text: '{"code":300001,"msg":"今日充值已达上限"}' }), '今日充值已达上限'],
])('when the account service %s, the player reads it', async (_, answer, words) => {
  await play.newPlayer();
  const http = vi.spyOn(host(), 'http').mockImplementation(answer);
  expect(await buy()).toBe(0);
  await tipped(words);
  http.mockRestore();
  expect(await buy()).toBe(6);
});

it('a player whose payment the platform refuses reads that it did not go through', async () => {
  await play.newPlayer({ host: 'wechat', answers: { pay: 'failed' } });
  expect(await buy()).toBe(0);
  await tipped('支付未完成');
});

it.each(['pending', 'unknown'])('a player who may have paid is told to wait: %s', async answer => {
  await play.newPlayer({ host: 'alipay', answers: { pay: answer } });
  const dialog = vi.spyOn(host(), 'showModal');
  expect(await buy()).toBe(0);
  expect(dialog.mock.lastCall?.[0].content).toContain('请勿重复支付');
});

it.each(['browser', 'wechat', 'alipay', 'android'] as const)(
  'on %s a player who taps a price again before the game server has heard of the payment does not pay twice',
  async name => {
    await play.newPlayer({ host: name });
    const { modals } = play.platform?.player ?? (host() as HeadlessHost);
    for (const order of ['late', 'other', 'late']) {
      SdkHelper.PaySDK('6', order, 1, '礼包', 1, 6, 1, '600', 1, '');
      await pass(1);
    }
    expect(play.platform?.simulator.of('pay') ?? modals).toHaveLength(2);
    if (name === 'android') expect(modals.at(-1)?.content).toContain('正在发放');
    else await tipped('正在发放');
  },
);

it('a player who has signed out in another tab is told to sign in again', async () => {
  await play.newPlayer();
  tokens.clear();
  expect(await buy()).toBe(0);
  await tipped('请重新登录');
});

it('a player who signs out before the cashier opens leaves the order to nobody', async () => {
  await play.newPlayer();
  expect(await buy(() => SdkHelper.logout(() => {}))).toBe(0);
});

it('a player who orders again before the cashier opens meets one cashier', async () => {
  await play.newPlayer();
  const browser = host() as HeadlessHost;
  const send = browser.http.bind(browser);
  const late = vi.spyOn(browser, 'http').mockImplementation(async (...request) => {
    await game.wait(2000);
    return send(...request);
  });
  await buy(() => void buy());
  await pass(5);
  expect(browser.modals).toHaveLength(1);
  late.mockRestore();
});
