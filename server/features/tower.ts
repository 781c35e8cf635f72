import { BuffChoice, slotsOn, sweepTarget } from '../../src/challenge/tower/towerRules';
import { EUnlockId } from '../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../src/net/schema';
import { calendar } from '../game/calendar';
import { drawBy, pick } from '../game/chance';
import type { Feature } from '../game/Feature';
import { fightTickets } from '../game/fights';
import { part } from '../game/Role';
import { daily } from '../game/renewing';
import { refuse, request } from '../game/requests';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { type Amount, amounts, give, summed } from './items';
import { unlockLevel } from './players';
import { rankEntry, ranking } from './rankings';

const { ErrorCode, TaskEvent } = serverproto;

/** Hero buffs from this id on are those of the tower's days. */
const FIRST_DAY_BUFF = 11001;
const RANKS_SHOWN = 100;
/** How often a choice offers a level more for a buff that is held. */
const RAISE_CHANCE = 0.5;

interface Run {
  /** The floor to clear next. */
  floor: number;
  /** `TowerBuffCfg` ids with their levels. A buff's slot is its place here, from 1. */
  buffs: { id: number; level: number }[];
  /** The floor whose choice is open, with its `TowerBuffCfg` ids; later choices wait behind it. */
  choiceFloor: number;
  offers: number[];
}

const bestOf = part('tower', () => ({ floor: 0 }));
const runOf = daily<Run>('towerRun', () => ({ floor: 1, buffs: [], choiceFloor: 0, offers: [] }));
const fights = fightTickets<number>('tower');

/** Residents get about as high as their levels carry them. Levels count for less once the adventure is over. */
const board = ranking('tower', ({ game }, { level, luck }) => {
  if (level < unlockLevel(game.tables, EUnlockId.tower)) return 0;
  const floor = (Math.min(level, 160) + Math.max(0, level - 160) / 3) * (0.9 + 0.3 * luck);
  return Math.min(floor, game.tables.rows('TowerCfg').length);
});

function record(turn: Turn): Properties<serverproto.RoleTower> {
  const { tables } = turn.game;
  const { floor, buffs, choiceFloor, offers } = runOf(turn);
  const kindOf = (id: number) => {
    const row = tables.row('TowerBuffCfg', id);
    return { buffQuality: row?.BuffQuality, buffType: row?.BuffType };
  };
  const dayBuffs = tables.rows('HeroBuffCfg').filter(({ Id }) => Id >= FIRST_DAY_BUFF);
  return {
    curTowerLevel: floor,
    maxTowerLevel: bestOf(turn.role).floor,
    selectBuff: {
      towerLevel: offers.length ? choiceFloor : 0,
      selectList: offers.map((cfgId, index) => ({
        index,
        cfgId,
        buffId: tables.row('TowerBuffCfg', cfgId)?.BuffAttributePack,
        ...kindOf(cfgId),
      })),
    },
    buffList: buffs.map(({ id, level }, i) => ({ buffCfgId: id, buffLv: level, slotId: i + 1, ...kindOf(id) })),
    dayBuff: dayBuffs[calendar.day(turn.now) % dayBuffs.length]?.Id,
    nextRefreshTime: calendar.nextDay(turn.now),
  };
}

/** Opens the choice of the next cleared floor that has one, unless one is open. The top floor's would be of no use. */
function drawOffers(turn: Turn): void {
  const { tables, random } = turn.game;
  const run = runOf(turn);
  if (run.offers.length || !tables.row('TowerCfg', run.floor)) return;
  const row = tables.rows('TowerCfg').find(({ Id, BuffLevel }) => BuffLevel && Id > run.choiceFloor && Id < run.floor);
  if (!row) return;
  const draw = (weights: readonly (readonly number[])[]) => drawBy(random, weights, ([, weight = 0]) => weight)?.[0];
  const raisable = run.buffs.filter(({ id, level }) => level < (tables.row('TowerBuffCfg', id)?.BuffLevelMax ?? 0));
  const raised = random() < RAISE_CHANCE ? pick(random, raisable) : undefined;
  run.choiceFloor = row.Id;
  run.offers = raised ? [raised.id] : [];
  for (const qualities of [row.QualityRandom1, row.QualityRandom2, row.QualityRandom3].slice(run.offers.length)) {
    const offered = run.offers.map(id => tables.row('TowerBuffCfg', id)?.BuffType);
    const BuffType = draw(numberGroups(row.BuffRandom).filter(([type]) => !offered.includes(type)));
    const buff = tables.find('TowerBuffCfg', { BuffType, BuffQuality: draw(numberGroups(qualities)) });
    if (buff) run.offers.push(buff.Id);
  }
}

function setBest(turn: Turn, floor: number): void {
  bestOf(turn.role).floor = floor;
  if (floor) board.set(turn, turn.role.id, floor);
  else board.remove(turn, turn.role.id);
}

/** Clears the floors below `next` and pays them. */
function climbTo(turn: Turn, next: number) {
  const climb = runOf(turn);
  const rewards: Amount[] = [];
  for (; climb.floor < next; climb.floor++) {
    const { LevelReward, FirstReward } = floorRow(turn, climb.floor);
    rewards.push(...amounts(LevelReward));
    if (climb.floor <= bestOf(turn.role).floor) continue;
    rewards.push(...amounts(FirstReward));
    setBest(turn, climb.floor);
  }
  drawOffers(turn);
  return { rewardList: give(turn, summed(rewards)), roleTower: record(turn) };
}

function floorRow({ game }: Turn, floor: number) {
  return game.tables.row('TowerCfg', floor) ?? refuse(ErrorCode.ERROR_CLIMBING_TOWER_CONFIG_NOT_FOUND);
}

function currentFloor(turn: Turn, floor: number) {
  if (floor !== runOf(turn).floor) refuse(ErrorCode.ERROR_CLIMBING_TOWER_NOT_CUR_TOWER);
  return floorRow(turn, floor);
}

/** Sweeps up to where the record allows it. */
function sweep(turn: Turn) {
  return climbTo(turn, sweepTarget(runOf(turn).floor, bestOf(turn.role).floor) ?? refuse());
}

function choose(turn: Turn, { opType, buffIndex, targetSlot }: serverproto.CSClimbingTowerBuffSelectReq): void {
  const { tables } = turn.game;
  const { buffs, offers, floor } = runOf(turn);
  if (opType === BuffChoice.giveUp) return;
  const { Id: id, BuffLevelMax } = tables.row('TowerBuffCfg', offers[buffIndex] ?? 0) ?? refuse();
  const held = buffs.find(buff => buff.id === id);
  if (opType === BuffChoice.replace && !held && buffs[targetSlot - 1]) buffs[targetSlot - 1] = { id, level: 1 };
  else if (opType !== BuffChoice.take) refuse();
  else if (held) held.level = Math.min(BuffLevelMax, held.level + 1);
  else if (buffs.length < slotsOn(tables.row('TowerCfg', floor))) buffs.push({ id, level: 1 });
  else refuse();
}

/** A climb that begins anew every day. The client fights each floor and reports those that it has won. */
export const tower: Feature = {
  unlock: EUnlockId.tower,

  requests: [
    request(CMD.CS_CLIMBING_TOWER_INFO_REQ, CMD.SC_CLIMBING_TOWER_INFO_ACK, turn => ({ tower: record(turn) })),

    request(CMD.CS_CLIMBING_TOWER_BEGIN_REQ, CMD.SC_CLIMBING_TOWER_BEGIN_ACK, (turn, { towerLevel }) => {
      if (!currentFloor(turn, towerLevel).EnemyID) refuse();
      fights.begin(turn, towerLevel);
      return undefined;
    }),

    request(CMD.CS_CLIMBING_TOWER_END_REQ, CMD.SC_CLIMBING_TOWER_END_ACK, (turn, { towerLevel }) => {
      const error = ErrorCode.ERROR_CLIMBING_TOWER_OUT_OF_TIME;
      if (currentFloor(turn, towerLevel).EnemyID && fights.end(turn, { error }) !== towerLevel) refuse(error);
      return climbTo(turn, towerLevel + 1);
    }),

    request(CMD.CS_CLIMBING_TOWER_SWAP_REQ, CMD.SC_CLIMBING_TOWER_SWAP_ACK, sweep),

    request(CMD.CS_CLIMBING_TOWER_BUFF_SELECT_REQ, CMD.SC_CLIMBING_TOWER_BUFF_SELECT_ACK, (turn, asked) => {
      const run = runOf(turn);
      if (!run.offers.length || asked.towerLevel !== run.choiceFloor) {
        refuse(ErrorCode.ERROR_CLIMBING_TOWER_NOT_CUR_TOWER);
      }
      choose(turn, asked);
      run.offers = [];
      drawOffers(turn);
      return { roleTower: record(turn) };
    }),

    request(CMD.CS_CLIMBING_TOWER_RANK_REQ, CMD.SC_CLIMBING_TOWER_RANK_ACK, turn => {
      const own = board.placeOf(turn, turn.role.id);
      const rank = board.page(turn, 1, RANKS_SHOWN).map(place => rankEntry(turn, place));
      return { rank, self: own && rankEntry(turn, own) };
    }),
  ],

  commands: {
    // "towerlevel 39 60": the current floor and the highest one cleared. Choices of the floors below are passed over.
    towerlevel(turn, [floor = 1, best = floor - 1]) {
      const top = turn.game.tables.rows('TowerCfg').length;
      if (floor < 1 || floor > top + 1 || best > top) refuse();
      Object.assign(runOf(turn), { floor, choiceFloor: floor - 1, offers: [] });
      setBest(turn, Math.max(best, floor - 1));
    },
  },

  startup: turn => ({ roleTower: record(turn) }),
  measures: { [TaskEvent.Tower_Level_Id]: role => bestOf(role).floor },
};
