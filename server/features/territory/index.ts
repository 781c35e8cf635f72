import { EFreeUse, EGlobalId, EItemId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { RefreshStyle, refreshPrice, workerPrice } from '../../../src/territory/raceRules';
import { calendar, DAY } from '../../game/calendar';
import { pick } from '../../game/chance';
import { happen, timesOf } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { alwaysOpen, message, refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts, give, pay } from '../items';
import { players, residentsOf } from '../players';
import { videoUse } from '../share';
import { isUnlocked } from '../unlocks';
import { drawCart, homeOf, isIdle, nextDraw, redraw } from './carts';
import { claimTier, tiers } from './goldmine';
import { alertOwner, defend, drawNearby, exploreLists, maybeRaid, settle } from './neighbours';
import { finishCart, hurryWorkers, moveWorkers } from './races';
import { goldmineRecord, homeRecord, jobRecords, logRecord, showHome, showProgress, topicOf } from './records';
import { estateOf, type Home, homes, maxWorkers, refreshes, robotOf, secondsOf } from './state';

const { ErrorCode, TaskEvent } = serverproto;

/** Clients renew their watch every five seconds. */
const WATCH_SECONDS = 15;
const EXPLORE_COOLDOWN_SECONDS = 300;

const ownHome = (turn: Turn) => homeOf(turn, turn.role.id);

/** The role's own home, or that of a robot or of somebody in the zone who has a territory. */
function reachableHome(turn: Turn, id: string): Home {
  if (id === turn.role.id) return ownHome(turn);
  const owner = !robotOf(turn, id) && players.exists(turn, id) ? players.role(turn, id) : undefined;
  const hasHome = owner?.zone === turn.zone && (players.isResident(turn, id) || isUnlocked(owner, EUnlockId.territory));
  if (!isUnlocked(turn.role, EUnlockId.territory) || !(hasHome || robotOf(turn, id)))
    refuse(ErrorCode.ERROR_HOME_NOT_EXIST);
  return homeOf(turn, id);
}

function refresh(turn: Turn, style: number): undefined {
  const { tables, random } = turn.game;
  const home = ownHome(turn);
  const idle = home.carts.flatMap((cart, slot) => (isIdle(cart) ? [slot] : []));
  if (!idle.length) refuse();
  if (style === RefreshStyle.ad) {
    videoUse(turn, EFreeUse.cartRefresh);
    // A special cart that still waits keeps its slot while there is another.
    const plain = idle.filter(slot => !home.carts[slot]!.onlyOwner);
    for (const slot of plain) drawCart(turn, home, slot);
    drawCart(turn, home, pick(random, plain.length ? plain : idle)!, true);
  } else if (style === RefreshStyle.normal) {
    const made = refreshes.made(turn);
    if (made >= tables.globalNumber(EGlobalId.cartRefreshesPerDay)) refuse();
    pay(turn, amounts(refreshPrice(tables.global(EGlobalId.cartRefreshPrices).split(';'), made)));
    refreshes.count(turn);
    redraw(turn, home);
  } else {
    refuse(ErrorCode.ERROR_HOME_PARAM_ERR);
  }
  showHome(turn);
}

/** Changes the level or workers of the role's own home. */
function improve(turn: Turn, change: (home: Home) => unknown): undefined {
  change(ownHome(turn));
  showHome(turn);
  showProgress(turn);
}

function hire(turn: Turn, home: Home, count: number): void {
  home.workers += count;
  happen(turn, TaskEvent.Home_Gather_Count, count);
}

/** Homes with their carts, the races for them, and the gold mine. */
export const territory: Feature = {
  unlock: EUnlockId.territory,

  requests: [
    alwaysOpen(
      request(CMD.CS_ROLE_HOME_INFO_REQ, CMD.SC_ROLE_HOME_INFO_ACK, (turn, { uid }) => {
        if (isUnlocked(turn.role, EUnlockId.territory)) settle(turn);
        return homeRecord(turn, reachableHome(turn, String(uid)));
      }),
    ),

    message(CMD.CS_ROLE_HOME_WATCH_REQ, (turn, { target }) => {
      turn.watch(topicOf(reachableHome(turn, String(target)).id), WATCH_SECONDS);
    }),

    message(CMD.CS_ROLE_HOME_UN_WATCH_REQ, (turn, { target }) => turn.watch(topicOf(String(target)), 0)),

    request(
      CMD.CS_ROLE_HOME_GATHER_RES_REQ,
      CMD.SC_ROLE_HOME_GATHER_RES_ACK,
      (turn, { target, resId, gatherCount }) => {
        const place = reachableHome(turn, String(target));
        moveWorkers(turn, turn.role.id, place, resId, gatherCount);
        if (gatherCount > 0) alertOwner(turn, place, resId);
      },
    ),

    request(CMD.CS_ROLE_HOME_GATHER_ITEM_REQ, CMD.SC_ROLE_HOME_GATHER_ITEM_ACK, turn => {
      const estate = estateOf(turn.role);
      const gatherItem = estate.harvest;
      estate.harvest = {};
      give(
        turn,
        Object.entries(gatherItem).map(([key, value]) => ({ key: Number(key), value })),
      );
      showHome(turn);
      return { gatherItem };
    }),

    request(CMD.CS_ROLE_HOME_GATHER_INFO_REQ, CMD.SC_ROLE_HOME_GATHER_INFO_ACK, turn => ({
      homeGather: { gatherAction: jobRecords(turn, ownHome(turn)) },
    })),

    request(CMD.CS_ROLE_HOME_RES_REFRESH_REQ, CMD.SC_ROLE_HOME_RES_REFRESH_ACK, (turn, { style }) =>
      refresh(turn, style),
    ),

    request(CMD.CS_ROLE_HOME_EXPLORE_REQ, CMD.SC_ROLE_HOME_EXPLORE_ACK, exploreLists),

    request(CMD.CS_ROLE_HOME_EXPLORE_REFRESH_REQ, CMD.SC_ROLE_HOME_EXPLORE_REFRESH_ACK, turn => {
      const estate = estateOf(turn.role);
      if (estate.exploreCd > secondsOf(turn)) refuse();
      estate.exploreCd = secondsOf(turn) + EXPLORE_COOLDOWN_SECONDS;
      drawNearby(turn);
      showHome(turn);
      return exploreLists(turn);
    }),

    request(CMD.CS_ROLE_HOME_GATHER_RECORD_REQ, CMD.SC_ROLE_HOME_GATHER_RECORD_ACK, turn => ({
      data: estateOf(turn.role).log.map(entry => logRecord(turn, entry)),
    })),

    request(CMD.CS_ROLE_HOME_LEVEL_UP_REQ, CMD.SC_ROLE_HOME_LEVEL_UP_ACK, turn =>
      improve(turn, home => {
        const { tables } = turn.game;
        if (!tables.row('HomeLvCfg', home.level + 1)) refuse();
        pay(turn, amounts(tables.row('HomeLvCfg', home.level++)!.Cost));
        hurryWorkers(turn, home.id);
      }),
    ),

    request(CMD.CS_ROLE_HOME_BUY_GATHER_REQ, CMD.SC_ROLE_HOME_BUY_GATHER_ACK, turn =>
      improve(turn, home => {
        if (home.workers >= maxWorkers(turn)) refuse(ErrorCode.ERROR_HOME_OVER_MAX);
        const prices = amounts(turn.game.tables.global(EGlobalId.workerPrices));
        pay(turn, [workerPrice(prices, home.workers)]);
        hire(turn, home, 1);
      }),
    ),

    claimTier,
  ],

  goods: { [serverproto.PayGoodsType.EPayType_Cornucopia]: tiers },
  shows: { [EItemId.homematerials]: showHome },
  startup: ({ role }) => ({ roleHome: goldmineRecord(role) }),
  // Tasks ask for the workers owned, the first one included.
  measures: { [TaskEvent.Home_Gather_Count]: role => 1 + timesOf(role, TaskEvent.Home_Gather_Count) },
  newDay: showHome,
  live: maybeRaid,

  jobs: {
    homeCartDue: { run: finishCart },
    homeDefence: { run: defend, mayRefuse: true },
    homeWorkersRested: { at: { hour: 5 }, keys: homes.keys, run: hurryWorkers },
    // Other homes are redrawn when somebody next looks at them. An owner's client does not look, but waits to be told.
    homesRedrawn: {
      at: nextDraw,
      catchUp: DAY,
      run(world) {
        for (const uid of world.connectedRoles()) if (homes.read(world, uid)) homeOf(world, uid);
      },
    },
  },

  commands: {
    cornucopia(turn, [points = 0]) {
      estateOf(turn.role).points += points;
      showProgress(turn);
    },
    homelevel: (turn, [level = 1]) =>
      improve(turn, home => {
        home.level = turn.game.tables.row('HomeLvCfg', level)?.Id ?? refuse();
      }),
    /** Only upwards: workers may be out. */
    homeworkers: (turn, [workers = 1]) =>
      improve(turn, home => {
        hire(turn, home, Math.max(0, Math.min(workers, maxWorkers(turn)) - home.workers));
      }),
    homefatigue: (turn, [gathers = 0]) =>
      improve(turn, home => {
        home.fatigue = { day: calendar.day(turn.now), gathers };
      }),
    /** A resident comes to the cart in a slot, counted from 0. */
    homeraid(turn, [slot = 0, workers = 1]) {
      const home = ownHome(turn);
      const raider = residentsOf(turn)[slot] ?? refuse();
      moveWorkers(turn, raider.uid, home, home.carts[slot]?.resId ?? 0, workers);
    },
  },
};
