import { MIDDLE, NO_RACE } from '../../../src/territory/raceRules';
import { calendar } from '../../game/calendar';
import { drawBy } from '../../game/chance';
import type { World } from '../../game/World';
import { players } from '../players';
import { isUnlocked } from '../unlocks';
import { showCarts } from './records';
import { type Cart, growComputerHome, type Home, homes, isRole, secondsOf } from './state';

const SLOTS = 5;
const DRAW_HOURS = [5, 12, 18];
const SPECIAL_SECONDS = 120;
/** Each resource level is this many times as likely as the one below. */
const RARITY = 0.7;

export const cartKey = (home: Home, cart: Cart) => `${home.id}/${cart.resId}`;

export const isIdle = (cart: Cart) => cart.win === NO_RACE;

export function nextDraw({ now }: World): number {
  return Math.min(...DRAW_HOURS.map(hour => calendar.next({ hour }, now)));
}

/** Puts a new cart into a slot. A special one has the home's top level, is the owner's alone and does not last. */
export function drawCart(world: World, home: Home, slot: number, special = false): void {
  const { tables, random } = world.game;
  const former = home.carts[slot];
  if (former) world.cancel('homeCartDue', cartKey(home, former));
  const top = tables.row('HomeLvCfg', home.level)?.LvMax ?? 1;
  const owner = isRole(world, home.id) ? players.role(world, home.id) : undefined;
  const rows = tables
    .rows('HomeGatherCfg')
    .filter(({ ResLv }) => (special ? ResLv === top : ResLv <= top))
    .filter(({ FunUnlock }) => !FunUnlock || (owner && isUnlocked(owner, FunUnlock)));
  const cart: Cart = {
    resId: ++home.lastResId,
    itemId: drawBy(random, rows, ({ ResLv }) => RARITY ** ResLv)?.Id ?? 0,
    crews: [
      { uid: '', workers: 0 },
      { uid: '', workers: 0 },
    ],
    win: NO_RACE,
    positionPer: MIDDLE,
    gatherStart: 0,
    gatherEnd: 0,
    validTime: special ? secondsOf(world) + SPECIAL_SECONDS : 0,
    onlyOwner: special,
  };
  home.carts[slot] = cart;
  if (special) world.schedule('homeCartDue', cartKey(home, cart), cart.validTime * 1000);
  showCarts(world, home);
}

/** Replaces the carts at which nobody pulls. */
export function redraw(world: World, home: Home): void {
  for (let slot = 0; slot < SLOTS; slot++) {
    const cart = home.carts[slot];
    if (!cart || isIdle(cart)) drawCart(world, home, slot);
  }
}

/** A home as it is now: made at the first look, and redrawn if one of the day's times has passed since the last. */
export function homeOf(world: World, id: string): Home {
  const home = homes.edit(world, id);
  if (home.nextDraw > world.now) return home;
  home.nextDraw = nextDraw(world);
  if (!isRole(world, id)) growComputerHome(world, home);
  redraw(world, home);
  return home;
}
