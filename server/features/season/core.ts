import { EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import type { Feature } from '../../game/Feature';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts } from '../items';
import { mailUnclaimed } from '../mail';
import { showPrivileges } from '../privileges';
import { isUnlocked, unlock } from '../unlocks';
import { runId, runningSeason, type Season, seasonOfPeriod, seasonOrder, seasonPeriods } from './calendar';
import { seasonGifts } from './gifts';
import { currentSeason, seasonRecord, showSeason } from './notice';
import { joinedSeason, participationOf, requireSeason } from './progress';
import { addScore, rankRequests, settleSeason } from './ranks';
import { gameOf } from './SeasonGame';
import { scheduleRequests, unclaimedRewards } from './schedule';
import { beginTasks, endTasks, renewTasks } from './tasks';

const UNCLAIMED_MAIL = 16;

function enter(turn: Turn, season: Season): void {
  const participation = participationOf(turn.role);
  participation.lastStart = season.start;
  participation.progress = { season, score: 0, claimed: [], specialLevel: 0, bought: {}, states: {} };
  beginTasks(turn, season);
  gameOf(turn, season.type)?.begin?.(turn, season);
  showPrivileges(turn);
  showSeason(turn);
}

function leave(turn: Turn, season: Season): void {
  const leftOver = gameOf(turn, season.type)?.end?.(turn, season) ?? [];
  const unclaimed = [...leftOver, ...unclaimedRewards(turn), ...endTasks(turn, season)];
  mailUnclaimed(turn, unclaimed, UNCLAIMED_MAIL);
  delete participationOf(turn.role).progress;
  showPrivileges(turn);
  showSeason(turn);
}

/** Takes the role out of a season that is over and into the one that runs. */
function followCalendar(turn: Turn): void {
  const participation = participationOf(turn.role);
  const running = runningSeason(turn);
  const joined = joinedSeason(turn);
  // A clock that is put back neither ends a season nor opens an earlier one again.
  if (joined && turn.now >= joined.start && (!running || runId(running) !== runId(joined))) leave(turn, joined);
  const isNew = running && running.start > participation.lastStart;
  if (isNew && !joinedSeason(turn) && isUnlocked(turn.role, EUnlockId.seasons)) enter(turn, running);

  const { seasonId, status } = currentSeason(turn);
  const announced = `${seasonId}/${status}`;
  if (announced !== participation.announced) showSeason(turn);
  participation.announced = announced;

  const season = joinedSeason(turn);
  if (season) gameOf(turn, season.type)?.settle?.(turn, season);
}

/** What all seasons share: calendar, score and ranks, schedule rewards, tasks and gift packs. */
export const seasonCore: Feature = {
  unlock: EUnlockId.seasons,

  requests: [
    ...rankRequests,
    ...scheduleRequests,
    request(CMD.CS_CARD_VERSUS_FIGHT_REQ, CMD.SC_CARD_VERSUS_FIGHT_ACK, turn => {
      const season = requireSeason(turn);
      const game = gameOf(turn, season.type);
      return game?.fight?.(turn, season) ?? refuse(serverproto.ErrorCode.ERROR_SEASON_MODEL_NOT_OPEN);
    }),
  ],

  goods: { [serverproto.PayGoodsType.EPayType_SeasonGift]: seasonGifts },

  commands: {
    /** Ends the running season and begins another: the first of a type (1 to 7), or one by its id. */
    season(turn, [typeOrId = 0]) {
      const { tables } = turn.game;
      const id = seasonOrder(tables).find(id => id === typeOrId || tables.row('SeasonCfg', id)?.Type === typeOrId);
      seasonPeriods.begin(turn, id ?? refuse());
      // A role that is far enough for seasons already has cards.
      for (const id of [EUnlockId.cards, EUnlockId.cardBattles, EUnlockId.seasons]) unlock(turn, id);
      participationOf(turn.role).lastStart = 0;
      followCalendar(turn);
    },
    seasonscore: (turn, [points = 0]) => addScore(turn, points),
  },

  startup: turn => ({ roleSeason: seasonRecord(turn) }),

  settle: followCalendar,

  newDay(turn) {
    const season = joinedSeason(turn);
    if (!season) return;
    mailUnclaimed(turn, renewTasks(turn, season), UNCLAIMED_MAIL);
    // The daily packs are back.
    showSeason(turn);
  },

  privileges(role, tables) {
    const row = tables.row('SeasonCfg', joinedSeason({ role })?.id ?? 0);
    return amounts(row?.Privilege ?? '').map(({ key, value }) => [key, value] as const);
  },

  jobs: seasonPeriods.jobs((world, before) => {
    const over = seasonOfPeriod(world.game.tables, before);
    if (over) settleSeason(world, over);
    for (const roleId of world.onlineRoles()) followCalendar(world.other(roleId));
  }),
};
