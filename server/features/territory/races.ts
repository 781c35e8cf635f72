import { EGlobalId } from '../../../src/core/Enums';
import { serverproto } from '../../../src/net/schema';
import {
  efficiency,
  leadingSide,
  NO_RACE,
  OWNER,
  positionAt,
  pullSeconds,
  raisedSteps,
  type Side,
  VISITOR,
} from '../../../src/territory/raceRules';
import { calendar } from '../../game/calendar';
import { happen } from '../../game/events';
import { refuse } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { amounts } from '../items';
import { cartKey, drawCart, homeOf, isIdle } from './carts';
import { showCarts, showProgress, showWorkers } from './records';
import {
  type Cart,
  estateOf,
  gathersToday,
  type Home,
  homes,
  idleWorkers,
  isRole,
  jobsOf,
  type LogEntry,
  secondsOf,
} from './state';

const { ErrorCode, TaskEvent } = serverproto;

const LOG_LENGTH = 50;
const MAX_ENEMIES = 10;
/** An abandoned cart stays this far from the ends: the client offers no race that would take no time. */
const CLEARANCE = 0.1;

const rowOf = ({ game }: World, { itemId }: Cart) =>
  game.tables.row('HomeGatherCfg', itemId) ?? refuse(ErrorCode.ERROR_HOME_IDX_ERR);

function secondsToWin(world: World, cart: Cart, side: Side): number {
  const { tables } = world.game;
  const leader = homes.edit(world, cart.crews[side].uid);
  const level = tables.row('HomeLvCfg', leader.level);
  const steps = tables
    .global(EGlobalId.workerFatigue)
    .split(';')
    .map(step => step.split(':').map(Number))
    .map(([key = 0, val = 0]) => ({ key, val }));
  return pullSeconds({
    baseTime: rowOf(world, cart).Time,
    position: cart.positionPer,
    side,
    workers: cart.crews[side].workers,
    opponents: cart.crews[side === OWNER ? VISITOR : OWNER].workers,
    speed: efficiency(raisedSteps(steps, level?.GatherTimes ?? 0), gathersToday(world, leader)),
    timeOff: level?.TimeOff ?? 0,
  });
}

/** The crews have changed: the race begins anew from where the cart is. */
function restart(world: World, home: Home, cart: Cart): void {
  const now = secondsOf(world);
  const win = leadingSide(cart.crews[OWNER].workers, cart.crews[VISITOR].workers);
  cart.positionPer = positionAt(cart, now);
  cart.win = win;
  showCarts(world, home);
  if (win !== NO_RACE) {
    cart.gatherStart = now;
    cart.gatherEnd = now + Math.max(1, secondsToWin(world, cart, win));
    world.schedule('homeCartDue', cartKey(home, cart), cart.gatherEnd * 1000);
  } else if (cart.validTime) {
    drawCart(world, home, home.carts.indexOf(cart));
  } else {
    cart.positionPer = Math.min(2 - CLEARANCE, Math.max(CLEARANCE, cart.positionPer));
    cart.gatherStart = cart.gatherEnd = 0;
    world.cancel('homeCartDue', cartKey(home, cart));
  }
}

/**
 * A night's rest and a higher level of the home make workers faster, also those who pull already: otherwise those who
 * went out tired would be away for days. None of them loses the speed that they set out with.
 */
export function hurryWorkers(world: World, homeId: string): void {
  const now = secondsOf(world);
  for (const { place, cart } of jobsOf(world, homes.edit(world, homeId))) {
    const side = place === homeId ? OWNER : VISITOR;
    const present = { ...cart, positionPer: positionAt(cart, now) };
    if (cart.win !== side || now + secondsToWin(world, present, side) >= cart.gatherEnd) continue;
    restart(world, homes.edit(world, place), cart);
    showWorkers(
      world,
      cart.crews.map(({ uid }) => uid),
    );
  }
}

function leave(world: World, uid: string, place: Home): void {
  const visitor = homes.edit(world, uid);
  visitor.visiting = visitor.visiting.filter(id => id !== place.id);
}

/** Sends `change` workers of `uid` to a cart of any home, or recalls them when it is negative. */
export function moveWorkers(world: World, uid: string, place: Home, resId: number, change: number): void {
  const own = homeOf(world, uid);
  const cart = place.carts.find(cart => cart.resId === resId) ?? refuse(ErrorCode.ERROR_HOME_IDX_ERR);
  const visits = place.id !== uid;
  const crew = cart.crews[visits ? VISITOR : OWNER];
  if (!change) refuse(ErrorCode.ERROR_HOME_PARAM_ERR);
  if (change < 0) {
    if (isIdle(cart)) refuse(ErrorCode.ERROR_HOME_NOT_LOOT);
    if (crew.uid !== uid) refuse(ErrorCode.ERROR_HOME_ONLY_RECALL_ERR);
    if (-change > crew.workers) refuse(ErrorCode.ERROR_HOME_PARAM_ERR);
  } else {
    if (visits && cart.onlyOwner) refuse(ErrorCode.ERROR_HOME_IS_ONLY);
    // One visitor at a cart, and one cart for each visitor of a home.
    if (crew.uid ? crew.uid !== uid : own.visiting.includes(place.id)) refuse(ErrorCode.ERROR_HOME_ALREADY_LOOT);
    if (crew.workers + change > rowOf(world, cart).PeonNum) refuse(ErrorCode.ERROR_HOME_OVER_MAX);
    if (change > idleWorkers(world, own)) refuse(ErrorCode.ERROR_HOME_GATHER_NOT_ENOUGH);
  }
  if (visits && !crew.uid) own.visiting.push(place.id);
  crew.workers += change;
  crew.uid = crew.workers ? uid : '';
  if (visits && !crew.uid) leave(world, uid, place);
  restart(world, place, cart);
  showWorkers(world, [uid, ...cart.crews.map(({ uid }) => uid)]);
}

function addToLog({ role }: Turn, entry: LogEntry): void {
  const estate = estateOf(role);
  estate.log = [entry, ...estate.log].slice(0, LOG_LENGTH);
}

function reward(turn: Turn, cart: Cart, entry: LogEntry): void {
  const estate = estateOf(turn.role);
  for (const { key, value } of amounts(rowOf(turn, cart).Reward))
    estate.harvest[key] = (estate.harvest[key] ?? 0) + value;
  addToLog(turn, entry);
  happen(turn, TaskEvent.Home_Gather_Res_Count);
  if (entry.owner === entry.gatherer) {
    happen(turn, TaskEvent.Home_Get_Self_Res);
    return;
  }
  happen(turn, TaskEvent.Home_Gather_Other_Res_Count);
  happen(turn, TaskEvent.Home_Get_Other_Res);
  estate.points += turn.game.tables.globalNumber(EGlobalId.wonCartPoints);
  showProgress(turn);
}

function noteRobbery(victim: Turn, entry: LogEntry): void {
  const estate = estateOf(victim.role);
  addToLog(victim, entry);
  estate.enemies = [...new Set([entry.gatherer, ...estate.enemies])].slice(0, MAX_ENEMIES);
}

/** A cart's time has come: its race is won, or it was a special one that nobody wanted. A new cart takes its slot. */
export function finishCart(world: World, key: string): void {
  const [homeId = '', resId] = key.split('/');
  const home = homes.edit(world, homeId);
  const cart = home.carts.find(cart => cart.resId === Number(resId));
  if (!cart) return;
  drawCart(world, home, home.carts.indexOf(cart));
  const winner = cart.crews[cart.win]?.uid;
  if (!winner) return;
  if (cart.crews[VISITOR].uid) leave(world, cart.crews[VISITOR].uid, home);
  const tired = homes.edit(world, winner);
  tired.fatigue = { day: calendar.day(world.now), gathers: gathersToday(world, tired) + 1 };
  const entry = { gatherer: winner, owner: homeId, itemId: cart.itemId, time: secondsOf(world) };
  if (isRole(world, winner)) reward(world.other(winner), cart, entry);
  if (winner !== homeId && isRole(world, homeId)) noteRobbery(world.other(homeId), entry);
  showWorkers(
    world,
    cart.crews.map(({ uid }) => uid),
  );
}
