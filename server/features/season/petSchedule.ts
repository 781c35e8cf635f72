import { EGlobalId, EItemId, ESeasonType, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { SECOND } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { refuse, request } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { ownPet, petsOf } from '../pet/state';
import type { Season } from './calendar';
import { showSeason } from './notice';
import { bossesOf, firstSettlement, lastCall, petYield, takePeriods } from './petIncome';
import { joinedSeason, progressOf, requireSeason, seasonState } from './progress';
import { addScore } from './ranks';

const { PET_SCHEDULE } = ESeasonType;
const { ERROR_SEASON_PARAM_ERR, ERROR_SEASON_SCORE_NOT_ENOUGH } = serverproto.ErrorCode;

const scheduleOf = seasonState('petSchedule', turn => ({
  settled: firstSettlement(turn),
  /** Pet ids by position, from 1. */
  lineup: {} as Record<string, number>,
  accScore: 0,
  /** Soul stones spent in the season and not yet exchanged. */
  soulScore: 0,
}));

const bossOf = (turn: Turn, season: Season) => bossesOf(turn, season)[0] ?? refuse();

function settle(turn: Turn, season: Season): void {
  const state = scheduleOf(turn);
  const periods = takePeriods(turn, season, state);
  if (!periods) return;
  const boss = bossOf(turn, season);
  for (const petId of Object.values(state.lineup)) state.accScore += periods * petYield(turn, petId, boss);
  showSeason(turn);
}

function collect(turn: Turn): void {
  const state = scheduleOf(turn);
  addScore(turn, state.accScore);
  state.accScore = 0;
}

/** Turns soul score into the season's, at most `times` times. */
function exchange(turn: Turn, times = Number.POSITIVE_INFINITY): boolean {
  const [cost = 1, score = 0] = numberGroups(turn.game.tables.global(EGlobalId.soulExchange)).flat();
  const state = scheduleOf(turn);
  const possible = Math.min(times, Math.floor(state.soulScore / cost));
  state.soulScore -= possible * cost;
  addScore(turn, possible * score);
  return possible > 0;
}

function takeOff(turn: Turn, leaves: (petId: number) => boolean): void {
  const { lineup } = scheduleOf(turn);
  for (const [position, petId] of Object.entries(lineup)) {
    if (!leaves(petId)) continue;
    delete lineup[position];
    showSeason(turn);
  }
}

/** The pet schedule: pets in front of one boss earn score, which opens further positions and the schedule rewards. */
export const seasonPetSchedule: Feature = {
  unlock: EUnlockId.seasons,

  season: {
    types: [PET_SCHEDULE],
    topScore: 400_000,
    record(turn, _season, { score, rewardLevel, specialLevel, gift }) {
      const { settled, lineup, accScore, soulScore } = scheduleOf(turn);
      const battleList = Object.fromEntries(Object.entries(lineup).map(([position, petId]) => [position, { petId }]));
      const lastRewardTime = settled / SECOND;
      return {
        silver: { totalScore: score, soulScore, accScore, lastRewardTime, battleList, rewardLevel, specialLevel, gift },
      };
    },
    begin: (turn, season) => turn.schedule('petScheduleEnds', turn.role.id, lastCall(season)),
    settle,
  },

  requests: [
    request(CMD.CS_SEASON_SILVER_PET_BATTLE_REQ, CMD.SC_SEASON_SILVER_PET_BATTLE_ACK, (turn, { position, petId }) => {
      const boss = bossOf(turn, requireSeason(turn, PET_SCHEDULE));
      const [, needed = 0] = numberGroups(boss.PositionUnLock)[position - 1] ?? refuse(ERROR_SEASON_PARAM_ERR);
      if (progressOf(turn).score < needed) refuse(ERROR_SEASON_SCORE_NOT_ENOUGH);
      const { lineup } = scheduleOf(turn);
      takeOff(turn, placed => placed === petId);
      if (petId) lineup[position] = ownPet(turn.role, petId).petId;
      else delete lineup[position];
      return showSeason(turn);
    }),

    request(CMD.CS_SEASON_SILVER_GET_PET_SCORE_REQ, CMD.SC_SEASON_SILVER_GET_PET_SCORE_ACK, turn => {
      requireSeason(turn, PET_SCHEDULE);
      if (!scheduleOf(turn).accScore) refuse(ERROR_SEASON_SCORE_NOT_ENOUGH);
      collect(turn);
      return {};
    }),

    request(CMD.CS_SEASON_SILVER_SOUL_EXCHANGE_REQ, CMD.SC_SEASON_SILVER_SOUL_EXCHANGE_ACK, turn => {
      requireSeason(turn, PET_SCHEDULE);
      return exchange(turn, 1) ? {} : refuse(ERROR_SEASON_SCORE_NOT_ENOUGH);
    }),
  ],

  on: {
    spent(turn, itemId, count) {
      if (itemId !== EItemId.petrune || !joinedSeason(turn, PET_SCHEDULE)) return;
      scheduleOf(turn).soulScore += count;
      showSeason(turn);
    },
  },

  conclude(turn) {
    if (joinedSeason(turn, PET_SCHEDULE)) takeOff(turn, petId => !petsOf(turn.role).owned[petId]);
  },

  jobs: {
    petScheduleEnds: {
      run(world, roleId) {
        const turn = world.other(roleId);
        const season = joinedSeason(turn, PET_SCHEDULE);
        if (!season) return;
        settle(turn, season);
        collect(turn);
        exchange(turn);
      },
    },
  },
};
