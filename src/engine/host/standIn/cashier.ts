import type { Host } from '../Host';
import type { Simulator } from './simulator';

/** Tells the local game server that an order was paid, as a platform's own server would. */
export type ConfirmPayment = (orderId: string) => Promise<unknown>;

/** The confirmation for the local game server at an address. Only one that is open for tests takes it. */
export function confirmAt(server: string, http: Host['http']): ConfirmPayment {
  return orderId => http(`${server}/debug/confirmPayment`, { method: 'POST', body: JSON.stringify([orderId]) });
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

/** Payment for a host that has none of its own. */
export function standInCashier(simulator: Simulator, confirm: ConfirmPayment): NonNullable<Host['cashier']> {
  return {
    async pay(order) {
      const answer = await withCashier(simulator, confirm).ask('pay', order, ['paid', 'cancelled', 'failed']);
      return { ok: answer === 'paid', message: answer };
    },
  };
}
