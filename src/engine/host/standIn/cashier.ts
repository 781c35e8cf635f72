import type { Host } from '../Host';
import type { Simulator } from './simulator';

/** Tells the local game server that an order was paid, as a platform's own server would. */
export type ConfirmPayment = (orderId: string) => Promise<unknown>;

/** A question to the local game server about an order. Only a server that is open for tests answers. */
async function ask(name: string, orderId: string, server: string, http: Host['http']): Promise<string> {
  return (await http(`${server}/debug/${name}`, { method: 'POST', body: JSON.stringify([orderId]) })).text;
}

/** The confirmation for the local game server at an address. While that is away it is repeated, as by any platform. */
export function confirmAt(server: string, http: Host['http']): ConfirmPayment {
  return async function confirm(orderId): Promise<unknown> {
    try {
      return await ask('confirmPayment', orderId, server, http);
    } catch {
      await new Promise(resolve => setTimeout(resolve, 1000));
      return confirm(orderId);
    }
  };
}

/** The same platform, whose payments reach the game server. */
export function withCashier(simulator: Simulator, confirm: ConfirmPayment | undefined): Simulator {
  return {
    async ask(call, details, answers) {
      const answer = await simulator.ask(call, details, answers);
      if (call === 'pay' && answer === 'paid') {
        // Each platform has its own name for the order's number.
        const order = details as { trade_no?: string; customId?: string; orderId?: string };
        await confirm?.(order.trade_no ?? order.customId ?? order.orderId ?? '');
      }
      return answer;
    },
    assume: (call, details, answers) => simulator.assume(call, details, answers),
    note: (call, details) => simulator.note(call, details),
    button: (call, rect, tapped) => simulator.button(call, rect, tapped),
    inTap: () => simulator.inTap(),
    onTap: handler => simulator.onTap(handler),
  };
}

/**
 * Payment for a host that has none of its own: the player is told what is bought at what price. An answer in the
 * address (`?pay=paid`, `cancelled` or `failed`) spares the question.
 */
export function standInCashier(host: Host, server: string): NonNullable<Host['cashier']> {
  return {
    async pay(order) {
      const orderId = String(order['trade_no']);
      let answer = host.launchOptions().query['pay'];
      if (!answer) {
        const { name, price } = JSON.parse(await ask('order', orderId, server, host.http));
        const question = { title: '模拟支付', content: `${name} ￥${price}`, confirmText: '支付' };
        answer = (await host.showModal(question)) ? 'paid' : 'cancelled';
      }
      if (answer === 'paid') await confirmAt(server, host.http)(orderId);
      return { ok: answer === 'paid', message: answer };
    },
  };
}
