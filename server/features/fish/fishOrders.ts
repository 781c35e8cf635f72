import { EGlobalId } from '../../../src/core/Enums';
import { E_FISH_ORDER_STATE, E_FISH_TYPE } from '../../../src/fish/fishRules';
import { serverproto } from '../../../src/net/schema';
import { shuffled } from '../../game/chance';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give, pay } from '../items';
import { mailUnclaimed } from '../mail';
import { type Fish, fishingOf, kindOf, type Order } from './state';

const { TASK_STATE_NONE, TASK_STATE_COMPLETED, TASK_STATE_REWARD } = E_FISH_ORDER_STATE;
const { FishTaskType, ErrorCode } = serverproto;

const ORDERS_A_DAY = 5;
/** The fewest stars of an order that a paid refresh brings. */
const REFRESH_STARS = 4;

function drawOrders({ game, role }: Turn, count: number, leastStars: number): Order[] {
  const rows = game.tables.rows('FishOrderCfg').filter(({ Star }) => Star >= leastStars);
  return shuffled(game.random, rows)
    .slice(0, count)
    .map(({ Id }) => ({ id: ++fishingOf(role).lastId, taskId: Id, state: TASK_STATE_NONE, counts: [] }));
}

const rewardOf = ({ game }: Turn, { taskId }: Order) => amounts(game.tables.row('FishOrderCfg', taskId)?.Rewards ?? '');

/** Claims the orders that were completed, by mail. */
function payCompleted(turn: Turn): void {
  const completed = fishingOf(turn.role).orders.filter(({ state }) => state === TASK_STATE_COMPLETED);
  for (const order of completed) order.state = TASK_STATE_REWARD;
  mailUnclaimed(
    turn,
    completed.flatMap(order => rewardOf(turn, order)),
    '钓鱼订单',
  );
}

/** The orders of a new day. */
export function renewOrders(turn: Turn): void {
  payCompleted(turn);
  fishingOf(turn.role).orders = drawOrders(turn, ORDERS_A_DAY, 1);
}

/**
 * Draws the open orders anew. A completed one keeps its place for the day, as if it had been claimed in time: else more
 * orders would be paid to those who don't claim them. Where none is open, the ticket is kept.
 */
export function refreshOrders(turn: Turn): void {
  const fishing = fishingOf(turn.role);
  if (fishing.orders.every(({ state }) => state === TASK_STATE_REWARD)) refuse();
  const done = fishing.orders.filter(({ state }) => state !== TASK_STATE_NONE);
  const open = fishing.orders.length - done.length;
  if (open) pay(turn, amounts(turn.game.tables.global(EGlobalId.fishOrdersRefreshPrice)));
  payCompleted(turn);
  fishing.orders = [...drawOrders(turn, open, REFRESH_STARS), ...done];
}

export function claimOrder(turn: Turn, orderId: number): Amount[] {
  const order = fishingOf(turn.role).orders.find(({ id }) => id === orderId) ?? refuse();
  if (order.state === TASK_STATE_REWARD) refuse(ErrorCode.ERROR_TASK_REWARDED);
  if (order.state !== TASK_STATE_COMPLETED) refuse();
  order.state = TASK_STATE_REWARD;
  return give(turn, rewardOf(turn, order));
}

/** Whether a catch counts for a target. The last number of a target is its count. */
function fits(
  [kind, first = 0, second = 0]: readonly number[],
  { Breed, Type, Quality }: ReturnType<typeof kindOf>,
): boolean {
  switch (kind) {
    case FishTaskType.TaskType_Breed_Quality_Fish:
      return Breed === first && Quality >= second;
    case FishTaskType.TaskType_Breed_Fish:
      return Breed === first;
    case FishTaskType.TaskType_Quality_Fish:
      return Type !== E_FISH_TYPE.type_5 && Quality >= first;
    case FishTaskType.TaskType_Type_Fish:
      return Type === first;
    case FishTaskType.TaskType_Type_Quality_Fish:
      return Type === first && Quality >= second;
    default:
      return false;
  }
}

export function advanceOrders({ game: { tables }, role }: Turn, fish: Fish): void {
  const kind = kindOf(tables, fish);
  for (const order of fishingOf(role).orders) {
    if (order.state !== TASK_STATE_NONE) continue;
    const targets = numberGroups(tables.row('FishOrderCfg', order.taskId)?.Condition ?? '');
    order.counts = targets.map((target, i) =>
      Math.min(target.at(-1)!, (order.counts[i] ?? 0) + Number(fits(target, kind))),
    );
    if (targets.every((target, i) => order.counts[i] === target.at(-1))) order.state = TASK_STATE_COMPLETED;
  }
}
