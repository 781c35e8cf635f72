import { CMD, type Properties, type serverproto } from '../../src/net/schema';
import { happen } from '../game/events';
import { type Request, refuse, requestBy, whenOpen } from '../game/requests';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { type Amount, amounts, give, holding, pay } from './items';

/** Makes something sure after a number of draws. */
export interface Guarantee {
  /** After how many draws. */
  every: number;
  /** The role's stored counter. The summon raises it with each draw and sets it back when the guarantee is met. */
  counter: { sinceSure: number };
  draw(): Amount;
  /** `instead`: it takes the place of the draw. `extra`: it comes on top, in `guardReward`. */
  comes: 'instead' | 'extra';
  /** A lucky draw that meets the guarantee early. */
  metBy?(drawn: Amount): boolean;
}

/** What one request draws from. */
export interface Pool {
  /** From the summon table: the counts that can be drawn, and the price of one draw in tickets and then in crystals. */
  row: { Method: string; Cost: string };
  /** Of the crystal price, in percent. */
  sparPercent?: number;
  /** Uses up a free draw, or refuses. Without it the pool has none. */
  useFree?(): void;
  draw(): Amount;
  guarantee?: Guarantee;
  /** What tasks and activities count for each draw. */
  events: readonly serverproto.TaskEvent[];
  /** Moves the pool's own counters and sends its notice. Gives further fields of the reply. */
  finish(count: number): Properties<serverproto.SCRoleSummonActionAck> | undefined;
}

/** The summon request of one pool. Cards, heroes and talents share the message, the payment and the guarantee. */
export function summonRequest(poolId: number, unlock: number, poolOf: (turn: Turn) => Pool): Request {
  const { CS_ROLE_SUMMON_ACTION_REQ, SC_ROLE_SUMMON_ACTION_ACK } = CMD;
  const handler = requestBy(
    CS_ROLE_SUMMON_ACTION_REQ,
    SC_ROLE_SUMMON_ACTION_ACK,
    'poolId',
    poolId,
    (turn, { count, free }) => {
      const pool = poolOf(turn);
      if (!numberGroups(pool.row.Method).flat().includes(count)) refuse();
      if (!free) charge(turn, pool, count);
      else if (count === 1 && pool.useFree) pool.useFree();
      else refuse();
      const { drawn, extra } = drawAll(pool, count);
      // An entry for each draw, equal ones apart: the result windows show a card for each.
      const reply = { reward: give(turn, drawn), guardReward: give(turn, extra) };
      for (const event of pool.events) happen(turn, event, count);
      return { ...reply, ...pool.finish(count) };
    },
  );
  return whenOpen(unlock, handler);
}

/**
 * Changes pieces that their owner no longer needs into a currency. `rates` tell what one piece is worth. Gives the
 * fields of the reply that tell the player of it.
 */
export function convertPieces(turn: Turn, currency: number, rates: readonly Amount[]) {
  let sum = 0;
  for (const { key, value } of rates) {
    const pieces = holding(turn, key);
    pay(turn, [{ key, value: pieces }]);
    sum += pieces * value;
  }
  give(turn, [{ key: currency, value: sum }]);
  return sum ? { convertReward: { [currency]: sum } } : undefined;
}

/** Takes tickets. Where the pool has a crystal price, each missing ticket costs its share of it. */
function charge(turn: Turn, { row, sparPercent = 100 }: Pool, count: number): void {
  const [ticket = refuse(), spar] = amounts(row.Cost);
  const needed = ticket.value * count;
  const missing = spar ? Math.max(0, needed - holding(turn, ticket.key)) : 0;
  pay(turn, [{ key: ticket.key, value: needed - missing }]);
  if (!spar) return;
  const price = missing * Math.floor(spar.value / ticket.value);
  pay(turn, [{ key: spar.key, value: Math.floor((price * sparPercent) / 100) }]);
}

function drawAll(pool: Pool, count: number): { drawn: Amount[]; extra: Amount[] } {
  const { guarantee } = pool;
  const extra: Amount[] = [];
  const drawn = Array.from({ length: count }, () => {
    if (!guarantee) return pool.draw();
    const due = ++guarantee.counter.sinceSure >= guarantee.every;
    const entry = due && guarantee.comes === 'instead' ? guarantee.draw() : pool.draw();
    if (due && guarantee.comes === 'extra') extra.push(guarantee.draw());
    if (due || guarantee.metBy?.(entry)) guarantee.counter.sinceSure = 0;
    return entry;
  });
  return { drawn, extra };
}
