import { EItemId, EItemType, ESeasonType, EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { SECOND } from '../../../game/calendar';
import { happen } from '../../../game/events';
import type { Feature } from '../../../game/Feature';
import { showBase } from '../../base';
import { give, holding } from '../../items';
import { petsOf } from '../../pet/state';
import { showSeason } from '../notice';
import { incomePeriod, lastCall } from '../petIncome';
import { joinedSeason } from '../progress';
import { addScore } from '../ranks';
import { claimIncome, expeditionRequests, openFreeBosses, settleIncome } from './expedition';
import { handInAll, handInRequests } from './handIn';
import { crusadeOf, currentCrusade, pointsOf, priceRefreshes } from './state';
import { drawRequest, drawRest } from './treasury';

const { ResType, TaskEvent, TaskType } = serverproto;

/** Enough for a second boss or one quick crusade. */
const FIRST_BADGES = 300;

/**
 * The pet crusade: pets on the seats of six bosses bring supplies, supplies are handed in for points, and points pay
 * for the treasury. Supplies and points last for the season; badges are kept for the next crusade.
 */
export const seasonCrusade: Feature = {
  unlock: EUnlockId.seasons,

  season: {
    types: [ESeasonType.PET_BATTLE],
    topScore: 4_000_000,
    taskType: TaskType.SeasonPet,
    record(turn, { id }, { score, task, gift }) {
      const { settled, seats, pending, expedition, usedScore, drawData } = crusadeOf(turn);
      const pet = {
        activityId: id,
        totalScore: score,
        usedScore,
        funcIcon: holding(turn, EItemId.season1_badge),
        nextReward: (settled + incomePeriod(turn)) / SECOND,
        todoReward: pending,
        expedition,
        unlockPosition: Object.fromEntries(Object.entries(seats).map(([bossId, pos]) => [bossId, { pos }])),
        priceRefresh: priceRefreshes.made(turn),
        drawData,
        task,
        gift,
      };
      return { pet };
    },
    begin(turn, season) {
      openFreeBosses(turn, season);
      give(turn, [{ key: EItemId.season1_badge, value: FIRST_BADGES }]);
      turn.schedule('crusadeEnds', turn.role.id, lastCall(season));
    },
    settle: settleIncome,
    end: drawRest,
  },

  requests: [...expeditionRequests, ...handInRequests, drawRequest],

  shows: {
    [EItemId.season1_badge](turn) {
      showBase(turn);
      showSeason(turn);
    },
  },

  holds: {
    [ResType.Res_Season_Pet_Exp_Score]: {
      show: showSeason,
      owned: pointsOf,
      add(turn, _itemId, count) {
        const crusade = currentCrusade(turn.role);
        if (!crusade) return;
        if (count > 0) addScore(turn, count);
        else crusade.usedScore -= count;
      },
    },
    [EItemType.season_supply]: {
      show: showSeason,
      owned: (role, itemId) => currentCrusade(role)?.supplies[itemId] ?? 0,
      add({ role }, itemId, count) {
        const supplies = currentCrusade(role)?.supplies;
        if (supplies) supplies[itemId] = (supplies[itemId] ?? 0) + count;
      },
    },
  },

  on: {
    spent(turn, itemId, count) {
      if (itemId === EItemId.season1_badge) happen(turn, TaskEvent.Season_Pet_Func_Icon, count);
    },
  },

  // A pet that the role lets go frees its seat.
  conclude(turn) {
    const crusade = currentCrusade(turn.role);
    const staying = crusade?.expedition.filter(({ petId }) => petsOf(turn.role).owned[petId]) ?? [];
    if (!crusade || staying.length === crusade.expedition.length) return;
    crusade.expedition = staying;
    showSeason(turn);
  },

  jobs: {
    crusadeEnds: {
      run(world, roleId) {
        const turn = world.other(roleId);
        const season = joinedSeason(turn, ESeasonType.PET_BATTLE);
        if (!season) return;
        settleIncome(turn, season);
        claimIncome(turn);
        handInAll(turn);
      },
    },
  },
};
