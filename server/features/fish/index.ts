import { EGlobalId, EItemId, EItemType, EUnlockId } from '../../../src/core/Enums';
import { E_FISH_HANDLETYPE, E_FISH_TYPE, E_FISH_UPGRADE_TYPE, hasSeat, replaceable } from '../../../src/fish/fishRules';
import { CMD, serverproto } from '../../../src/net/schema';
import { pick } from '../../game/chance';
import { happen } from '../../game/events';
import type { Feature } from '../../game/Feature';
import type { Role } from '../../game/Role';
import { daily } from '../../game/renewing';
import { refuse, request } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { showBase } from '../base';
import { amounts, give, pay } from '../items';
import { isUnlocked } from '../unlocks';
import { collect, drawCatch } from './catches';
import { advanceOrders, claimOrder, refreshOrders, renewOrders } from './fishOrders';
import {
  DAILY_BAIT,
  type Fish,
  fishAttributes,
  fishingOf,
  kindOf,
  record,
  seatsOf,
  showFishing,
  tankFish,
} from './state';

const { TaskEvent, ErrorCode } = serverproto;
const { Fish_Handle_Type_Abandon, Fish_Handle_Type_Keep, Fish_Handle_Type_Replace } = E_FISH_HANDLETYPE;

/** The role level at which residents begin to fish, and the casts from which their tank is filled. */
const FIRST_CAST = 40;
const RESIDENT_CASTS = 16;

const todayOf = daily('fishingToday', () => ({ begun: false }));

/** Brings the weather, the orders and the bait of the day, from the moment that fishing opens. */
function beginDay(turn: Turn): void {
  if (!isUnlocked(turn.role, EUnlockId.fishing) || todayOf(turn).begun) return;
  todayOf(turn).begun = true;
  const fishing = fishingOf(turn.role);
  fishing.weather = pick(turn.game.random, turn.game.tables.rows('FishWeatherCfg'))?.Id ?? 1;
  renewOrders(turn);
  give(turn, [{ key: EItemId.bait01, value: Math.min(fishing.spentBait, DAILY_BAIT) }]);
  fishing.spentBait = 0;
  showFishing(turn);
}

/** For what changes the role's attributes, too. */
function show(turn: Turn): undefined {
  showBase(turn);
  showFishing(turn);
}

function fitsTank(tables: Tables, role: Role, fish: Fish): boolean {
  const kind = kindOf(tables, fish);
  const kept = tankFish(tables, role).map(other => kindOf(tables, other));
  return kind.Type !== E_FISH_TYPE.type_5 && hasSeat(kept, kind, seatsOf(tables, role, kind.Type));
}

function checkBait({ game }: Turn, itemId: number): void {
  if (!game.tables.find('FishBaitCfg', { ItemId: itemId })) refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
}

function handle(turn: Turn, { handleType, id, targetId, decompose }: serverproto.CSFishingResultHandleReq): void {
  const { tables } = turn.game;
  const fishing = fishingOf(turn.role);
  const { hook, tank } = fishing;
  if (!hook || hook.id !== id) refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
  const breakDown = (fish: Fish) => give(turn, amounts(kindOf(tables, fish).Resolve));
  fishing.hook = null;
  if (handleType === Fish_Handle_Type_Abandon) {
    breakDown(hook);
  } else if (handleType === Fish_Handle_Type_Keep) {
    if (!fitsTank(tables, turn.role, hook)) refuse(ErrorCode.ERROR_BAG_FULL);
    tank.push(hook);
  } else if (handleType === Fish_Handle_Type_Replace) {
    const kept = tankFish(tables, turn.role);
    const candidates = replaceable(kept, kindOf(tables, hook), fish => kindOf(tables, fish));
    const old = candidates.find(fish => fish.id === targetId) ?? refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
    tank[tank.indexOf(old)] = hook;
    if (decompose) breakDown(old);
    else fishing.hook = old;
  } else {
    refuse();
  }
}

/** The row of a level holds the price of the next. */
function upgrade(turn: Turn, type: number): void {
  const { tables } = turn.game;
  const fishing = fishingOf(turn.role);
  if (type === E_FISH_UPGRADE_TYPE.SCENE) {
    pay(turn, amounts(tables.row('FishPondLvCfg', fishing.pondLevel++)?.Exp || refuse()));
  } else if (type === E_FISH_UPGRADE_TYPE.ROD) {
    const value = tables.row('FishRodCfg', fishing.rodLevel++)?.Cost || refuse();
    pay(turn, [{ key: tables.globalNumber(EGlobalId.rodLevelPriceItem), value }]);
  } else if (type === E_FISH_UPGRADE_TYPE.BOX) {
    const value = tables.row('FishBoxCfg', fishing.tankLevel++)?.Cost || refuse();
    pay(turn, [{ key: tables.globalNumber(EGlobalId.tankLevelPriceItem), value }]);
  } else {
    refuse();
  }
}

/** A debug command that sets a field to the id of a row. */
const setTo =
  (
    field: 'pondLevel' | 'rodLevel' | 'tankLevel' | 'weather',
    table: 'FishPondLvCfg' | 'FishRodCfg' | 'FishBoxCfg' | 'FishWeatherCfg',
  ) =>
  (turn: Turn, [id = 1]: number[]) => {
    fishingOf(turn.role)[field] = turn.game.tables.row(table, id)?.Id ?? refuse();
    show(turn);
  };

/** Casts, the tank, the collection, the upgrades and the orders. */
export const fishing: Feature = {
  unlock: EUnlockId.fishing,

  requests: [
    request(CMD.CS_FISHING_REQ, CMD.SC_FISHING_ACK, (turn, { baitId }) => {
      const { tables, random } = turn.game;
      const state = fishingOf(turn.role);
      if (state.hook) refuse();
      checkBait(turn, baitId);
      pay(turn, [{ key: baitId, value: 1 }]);
      if (baitId === EItemId.bait01) state.spentBait++;
      const fish = drawCatch(tables, random, turn.role, baitId);
      state.hook = fish;
      collect(tables, turn.role, fish);
      advanceOrders(turn, fish);
      happen(turn, TaskEvent.Fishing_Count);
      happen(turn, TaskEvent.Fishing_Count_No_Acc);
      show(turn);
      return { id: fish.id };
    }),

    request(CMD.CS_FISHING_RESULT_HANDLE_REQ, CMD.SC_FISHING_RESULT_HANDLE_ACK, (turn, message) => {
      handle(turn, message);
      return show(turn);
    }),

    request(CMD.CS_FISHING_UPGRADE_REQ, CMD.SC_FISHING_UPGRADE_ACK, (turn, { upgradeType }) => {
      upgrade(turn, upgradeType);
      show(turn);
      return { upgradeType };
    }),

    request(CMD.CS_FISHING_BAIT_SELECT_REQ, CMD.SC_FISHING_BAIT_SELECT_ACK, (turn, { baitCfgId }) => {
      checkBait(turn, baitCfgId);
      fishingOf(turn.role).bait = baitCfgId;
      showFishing(turn);
      return undefined;
    }),

    request(CMD.CS_FISHING_TASK_REFRESH_REQ, CMD.SC_FISHING_TASK_REFRESH_ACK, turn => {
      refreshOrders(turn);
      showFishing(turn);
      return undefined;
    }),

    request(CMD.CS_FISHING_TASK_REWARD_REQ, CMD.SC_FISHING_TASK_REWARD_ACK, (turn, { taskIdx }) => {
      showFishing(turn);
      return { rewardList: claimOrder(turn, taskIdx) };
    }),
  ],

  commands: {
    pondlevel: setTo('pondLevel', 'FishPondLvCfg'),
    rodlevel: setTo('rodLevel', 'FishRodCfg'),
    tanklevel: setTo('tankLevel', 'FishBoxCfg'),
    weather: setTo('weather', 'FishWeatherCfg'),
    /** Adds a `FishItemCfg` row and a level to the catches that come next; a third number 1 makes it mutate. */
    nextcatch({ game, role }, [cfgId = 0, level = 1, mutation = 0]) {
      if (!game.tables.row('FishItemCfg', cfgId) || !game.tables.row('FishPondLvCfg', level)) refuse();
      fishingOf(role).planted.push([cfgId, level, mutation]);
    },
  },

  holds: { [EItemType.fish_food]: { show: showFishing } },
  settle(turn) {
    const fishing = fishingOf(turn.role);
    // A catch that has left the tables could not be handled, and would block the next cast.
    if (fishing.hook && !turn.game.tables.row('FishItemCfg', fishing.hook.cfgId)) fishing.hook = null;
    beginDay(turn);
  },
  conclude: beginDay,
  startup: turn => ({ roleFishing: record(turn) }),
  attributes: (role, tables) => fishAttributes(role, tables).map(({ key, value }) => [key, value] as const),
  fight(role, { game }) {
    return { fishSkillList: tankFish(game.tables, role).flatMap(({ skillList }) => skillList) };
  },

  resident(role, { tables, level, random }) {
    if (level < FIRST_CAST) return;
    const state = fishingOf(role);
    const practice = (level - FIRST_CAST) * (0.6 + 0.4 * random());
    const reached = (share: number, rows: readonly object[]) => Math.min(rows.length, 1 + Math.floor(practice * share));
    state.pondLevel = reached(0.6, tables.rows('FishPondLvCfg'));
    state.rodLevel = reached(0.3, tables.rows('FishRodCfg'));
    state.tankLevel = reached(0.15, tables.rows('FishBoxCfg'));
    for (let cast = 0; cast < RESIDENT_CASTS; cast++) {
      const fish = drawCatch(tables, random, role, EItemId.bait01);
      collect(tables, role, fish);
      if (fitsTank(tables, role, fish)) state.tank.push(fish);
    }
  },
};
