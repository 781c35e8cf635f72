import { EGlobalId } from '../../../../src/core/Enums';
import { CMD, serverproto } from '../../../../src/net/schema';
import { BATCH_SIZES } from '../../../../src/season/pets/petYield';
import { SECOND } from '../../../game/calendar';
import { happen } from '../../../game/events';
import { type Request, refuse, request } from '../../../game/requests';
import type { Turn } from '../../../game/Turn';
import { type Amount, amounts, give, multiplied, pay, summed } from '../../items';
import { ownPet } from '../../pet/state';
import type { Season } from '../calendar';
import { showSeason } from '../notice';
import { bossesOf, incomePeriod, petYield, takePeriods } from '../petIncome';
import { crusadeOf, requireCrusade } from './state';

const { TaskEvent } = serverproto;
const { ERROR_SEASON_PARAM_ERR, ERROR_SEASON_ALREADY_GET } = serverproto.ErrorCode;

type Boss = ReturnType<typeof bossesOf>[number];

function bossOf(turn: Turn, bossId: number): Boss {
  return bossesOf(turn, requireCrusade(turn)).find(({ Id }) => Id === bossId) ?? refuse(ERROR_SEASON_PARAM_ERR);
}

/** A boss opens together with its free seats. */
function openBoss(turn: Turn, { Id, PositionUnLock }: Boss): void {
  crusadeOf(turn).seats[Id] = amounts(PositionUnLock).flatMap(({ key }, seat) => (key ? [] : seat));
  showSeason(turn);
}

export function openFreeBosses(turn: Turn, season: Season): void {
  for (const boss of bossesOf(turn, season)) if (!amounts(boss.BossUnLock)[0]?.key) openBoss(turn, boss);
}

/** The supplies that all pets bring in one period. */
function income(turn: Turn): Amount[] {
  return summed(
    crusadeOf(turn).expedition.map(({ bossId, petId }) => {
      const boss = bossOf(turn, bossId);
      return { key: boss.Item, value: petYield(turn, petId, boss) };
    }),
  );
}

export function settleIncome(turn: Turn, season: Season): void {
  const crusade = crusadeOf(turn);
  const periods = takePeriods(turn, season, crusade);
  if (!periods) return;
  for (const { key, value } of multiplied(income(turn), periods)) {
    if (value) crusade.pending[key] = (crusade.pending[key] ?? 0) + value;
  }
  showSeason(turn);
}

export function claimIncome(turn: Turn): Amount[] {
  const crusade = crusadeOf(turn);
  const pending = Object.entries(crusade.pending).map(([key, value]) => ({ key: Number(key), value }));
  crusade.pending = {};
  return give(turn, pending);
}

/** Bosses, seats and their income. */
export const expeditionRequests: Request[] = [
  request(CMD.CS_RO_SEASON_PET_BOSS_UNLOCK_REQ, CMD.SC_RO_SEASON_PET_BOSS_UNLOCK_ACK, (turn, { bossId }) => {
    const boss = bossOf(turn, bossId);
    if (crusadeOf(turn).seats[bossId]) refuse(ERROR_SEASON_ALREADY_GET);
    pay(turn, amounts(boss.BossUnLock));
    openBoss(turn, boss);
    happen(turn, TaskEvent.Season_Pet_Boss_Unlock);
    return {};
  }),

  request(CMD.CS_RO_SEASON_PET_POS_UNLOCK_REQ, CMD.SC_RO_SEASON_PET_POS_UNLOCK_ACK, (turn, { bossId, pos }) => {
    const cost = amounts(bossOf(turn, bossId).PositionUnLock)[pos];
    const seats = crusadeOf(turn).seats[bossId];
    if (!cost || !seats) return refuse(ERROR_SEASON_PARAM_ERR);
    if (seats.includes(pos)) refuse(ERROR_SEASON_ALREADY_GET);
    pay(turn, [cost]);
    seats.push(pos);
    happen(turn, TaskEvent.Season_Pet_Pos_Unlock);
    return showSeason(turn);
  }),

  request(CMD.CS_RO_SEASON_PET_EXPEDITION_REQ, CMD.SC_RO_SEASON_PET_EXPEDITION_ACK, (turn, message) => {
    const { bossId, pos, petId } = message;
    requireCrusade(turn);
    const { seats, expedition } = crusadeOf(turn);
    if (!seats[bossId]?.includes(pos)) refuse(ERROR_SEASON_PARAM_ERR);
    const seated = expedition.find(entry => entry.bossId === bossId && entry.position === pos);
    if (message.expedition) {
      ownPet(turn.role, petId);
      if (seated || expedition.some(entry => entry.petId === petId)) refuse(ERROR_SEASON_PARAM_ERR);
      expedition.push({ bossId, position: pos, petId });
    } else {
      if (!seated || seated.petId !== petId) refuse(ERROR_SEASON_PARAM_ERR);
      expedition.splice(expedition.indexOf(seated), 1);
    }
    return showSeason(turn);
  }),

  request(CMD.CS_RO_SEASON_PET_REWARD_DRAW_REQ, CMD.SC_RO_SEASON_PET_REWARD_DRAW_ACK, turn => {
    requireCrusade(turn);
    const totalReward = claimIncome(turn);
    return totalReward.length ? { totalReward } : refuse(ERROR_SEASON_ALREADY_GET);
  }),

  request(CMD.CS_RO_SEASON_PET_REWARD_BUY_REQ, CMD.SC_RO_SEASON_PET_REWARD_BUY_ACK, (turn, { count }) => {
    const { tables } = turn.game;
    requireCrusade(turn);
    if (!BATCH_SIZES.includes(count) || !crusadeOf(turn).expedition.length) refuse(ERROR_SEASON_PARAM_ERR);
    pay(turn, multiplied(amounts(tables.global(EGlobalId.quickExpeditionPrice)), count));
    const seconds = tables.globalNumber(EGlobalId.quickExpeditionSeconds);
    const periods = Math.floor((seconds * SECOND) / incomePeriod(turn));
    happen(turn, TaskEvent.Season_Pet_Reward_Buy, count);
    return { reward: give(turn, multiplied(income(turn), periods * count)) };
  }),
];
