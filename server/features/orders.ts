import { EItemId } from '../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import type { Game } from '../game/Game';
import type { Offer, Order } from '../game/goods';
import { part, type Role, uidOf, zoneOf } from '../game/Role';
import { Refusal, refuse, request } from '../game/requests';
import { shared } from '../game/shared';
import type { Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { showBase } from './base';
import { type Amount, give } from './items';
import { mailEarned } from './mail';

const { ERROR_PAY_ITEM_NO, ERROR_PAY_NOT_OPEN } = serverproto.ErrorCode;

const FEN_A_YUAN = 100;
const CRYSTALS_A_YUAN = 10;
/** Optional rewards that one gift can have. */
const MAX_CHOICES = 20;

type State = 'unpaid' | 'delivered' | 'refunded';

/** Some stored orders have their time beside them. */
const stored = shared<{ order?: Order; state: State; time?: number }>('orders', () => ({ state: 'unpaid' }));
const counter = shared('orderCount', () => ({ count: 0 }));

interface Delivery {
  goodsId: number;
  itemList: Amount[];
  /** Heartbeats that the player's connection had had when it was told. */
  heartbeats: number;
}

const accountOf = part('orders', () => ({
  /** Yuan paid in all. */
  total: 0,
  /** The newest unpaid order of each kind of goods, and of each run that sells them. Read it with `unpaidOf`. */
  unpaid: [] as string[],
  /** Deliveries of which the player may not have heard. */
  untold: [] as Delivery[],
}));

/** Yuan that a role has paid in all. */
export function totalPaid(role: Role): number {
  return accountOf(role).total;
}

/** Name and price of a row of `PayGoodCfg`, as an offer. A missing row is refused. */
export function payGood(tables: Tables, payGoodId: number): Offer {
  const { Name, PayId } = tables.row('PayGoodCfg', payGoodId) ?? refuse(ERROR_PAY_ITEM_NO);
  return { name: Name, price: PayId ? (tables.row('PayCfg', PayId) ?? refuse(ERROR_PAY_ITEM_NO)).Price : 0 };
}

function goodsOf({ game }: Turn, shopType: number) {
  return game.goods[shopType] ?? refuse(ERROR_PAY_ITEM_NO);
}

/** Money that was taken counts towards the total and its rewards, whatever came of the order. */
function credit(turn: Turn, order: Order): void {
  const account = accountOf(turn.role);
  account.total += order.price;
  for (const { on } of turn.game.features) on?.paid?.(turn, order);
  showBase(turn);
  turn.tell(CMD.SC_PAY_INFO_NTF, { totalRecharge: account.total });
}

/** A client sends a heartbeat after the reply to the last one, so the second after a notice shows that it has come. */
const PROOF = 2;

const connectionOf = ({ game, role }: Turn) => game.sessions.ofRole(role.id)?.connection;

/** The player is told of a delivery now. Gives the heartbeats until then. */
function telling(turn: Turn): number {
  const connection = connectionOf(turn);
  if (!connection) return 0;
  connection.settlesAt = connection.heartbeats + PROOF;
  return connection.heartbeats;
}

/** What the player saw when ordering, whatever an update has made of the goods since. */
function ordered(turn: Turn, order: Order): readonly Amount[] {
  const items = goodsOf(turn, order.shopType).deliver(turn, order);
  return items.length ? (order.brings ?? items) : items;
}

/** The feature's records go out first, then the new total, and the items last. */
function deliver(turn: Turn, order: Order, items = ordered(turn, order)): void {
  const { goodsId } = order;
  const itemList = give(turn, items);
  if (order.price) credit(turn, order);
  // What was bought holds from now on, also for a player who comes back tomorrow.
  for (const feature of turn.game.features) feature.settle?.(turn);
  turn.afterReply(CMD.SC_PAY_FOR_GOODS_NTF, { goodsId, itemList });
  accountOf(turn.role).untold.push({ goodsId, itemList, heartbeats: telling(turn) });
}

/** Some stored roles have an object in place of the list. */
const unpaidOf = (role: Role): string[] => Object.values(accountOf(role).unpaid);

/** Takes the newest order for the same goods, in the same run, from the unpaid ones, and gives its number. */
function takeUnpaid(turn: Turn, { shopType, goodsId, run }: Order): string | undefined {
  const unpaid = unpaidOf(turn.role);
  const found = unpaid.find(id => {
    const order = stored.read(turn, id)?.order;
    return order?.shopType === shopType && order.goodsId === goodsId && order.run === run;
  });
  accountOf(turn.role).unpaid = unpaid.filter(id => id !== found);
  return found;
}

/**
 * Stores an order and gives its number. Asking again for the same goods gives the number of the unpaid order again,
 * whatever else is chosen or comes with them by now: so a limit cannot be passed by ordering twice, nobody pays twice
 * while a payment is late, and an abandoned one blocks nothing. Only another price needs another number.
 */
function place(turn: Turn, order: Order): string {
  const formerId = takeUnpaid(turn, order);
  const isSame = formerId && stored.read(turn, formerId)?.order?.price === order.price;
  const id = isSame ? formerId : uidOf(turn.zone, ++counter.edit(turn).count);
  stored.edit(turn, id).order = order;
  accountOf(turn.role).unpaid = [...unpaidOf(turn.role), id];
  return id;
}

/** At the end of a run, for goods that open the way to its rewards: late payments still bring what was reached. */
export function updateOrders(turn: Turn, shopType: number, run: number, brings: readonly Amount[]): void {
  for (const id of unpaidOf(turn.role)) {
    const order = stored.read(turn, id)?.order;
    if (order?.shopType === shopType && order.run === run) order.brings = brings;
  }
}

function cashierFields(turn: Turn, order: Order): Properties<serverproto.SCPayInfoGetAck> {
  const { price, name } = order;
  return {
    cpOrderId: place(turn, order),
    payCode: String(turn.game.tables.rows('PayCfg').find(({ Price }) => Price === price)?.Code ?? price),
    amount: Math.round(price * FEN_A_YUAN),
    price,
    goodsName: name,
    sId: turn.zone,
    orderTime: turn.now,
  };
}

/** An order, whatever has become of it. */
export function orderOf(game: Game, orderId: string): Order {
  const order = game.actInZone(zoneOf(orderId), world => stored.read(world, orderId)?.order);
  if (!order) throw new Error(`There is no order ${orderId}`);
  return order;
}

/**
 * The cashier has taken the money for an order; within a `commit`. It is delivered once, whether its player is there
 * or not, also after the end of its offer. What cannot be given any more, or is beyond its limit, is made good with
 * crystals.
 */
export function confirmOrder(game: Game, orderId: string): State {
  const close = (work: (turn: Turn, order: Order, isNewest: boolean) => State) =>
    game.actInZone(zoneOf(orderId), world => {
      const record = stored.read(world, orderId);
      if (!record?.order) throw new Error(`There is no order ${orderId}`);
      if (record.state !== 'unpaid') return record.state;
      record.order.time ??= record.time ?? 0;
      const turn = world.other(record.order.roleId);
      // An order that was placed before the last purchase of the same goods may be beyond their limit.
      const isNewest = takeUnpaid(turn, record.order) === orderId;
      record.state = work(turn, record.order, isNewest);
      return record.state;
    });
  try {
    return close((turn, order) => {
      const { run } = goodsOf(turn, order.shopType).offer(turn, order.goodsId, order.choices);
      if (order.run && order.run !== run) refuse(ERROR_PAY_NOT_OPEN);
      deliver(turn, order);
      return 'delivered';
    });
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return close((turn, order, isNewest) => {
      const { name, price, brings } = order;
      if (brings?.length && isNewest) {
        deliver(turn, order, brings);
        return 'delivered';
      }
      credit(turn, order);
      mailEarned(turn, [{ key: EItemId.spar, value: Math.ceil(price * CRYSTALS_A_YUAN) }], {
        title: '订单补偿',
        content: `您购买的“${name}”已无法发放，现按订单金额补偿晶石，请查收！`,
      });
      return 'refunded';
    });
  }
}

/** Every purchase for money, of whichever feature: see `Feature.goods`. Free goods are delivered at once. */
export const orders: Feature = {
  requests: [
    request(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, (turn, { goodsId, shopType, count, selectList }) => {
      if (count !== 1 || selectList.length > MAX_CHOICES) refuse();
      const choices = selectList.map(({ key, value }) => ({ key, value }));
      const offer = goodsOf(turn, shopType).offer(turn, goodsId, choices);
      const order: Order = { roleId: turn.role.id, shopType, goodsId, choices: [], time: turn.now, ...offer };
      if (order.price) return cashierFields(turn, order);
      deliver(turn, order);
      return undefined;
    }),
  ],

  base: ({ role }) => ({ totalRecharge: totalPaid(role) }),

  settle(turn) {
    const account = accountOf(turn.role);
    if (!account.untold.length) return;
    const heartbeats = connectionOf(turn)?.heartbeats ?? 0;
    account.untold = account.untold.filter(delivery => heartbeats < delivery.heartbeats + PROOF);
  },

  /** Paying takes the player out of the game, and phones then cut its connection. */
  afterStartup(turn, { push }) {
    for (const delivery of accountOf(turn.role).untold) {
      delivery.heartbeats = telling(turn);
      push(CMD.SC_PAY_FOR_GOODS_NTF, { goodsId: delivery.goodsId, itemList: delivery.itemList });
    }
  },
};
