import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import type { Turn } from '../../game/Turn';
import { announcedSeason, runId } from './calendar';
import { purchases } from './giftLimits';
import { participationOf } from './progress';
import { gameOf } from './SeasonGame';
import { taskGroups } from './tasks';

const { SeasonStatus_Starting, SeasonStatus_To_Start } = serverproto.SeasonStatus;

export function currentSeason(turn: Turn): Properties<serverproto.SeasonBase> {
  const season = announcedSeason(turn);
  if (!season) return {};
  return {
    seasonId: runId(season),
    activityId: season.id,
    activityType: season.type,
    status: season.start <= turn.now ? SeasonStatus_Starting : SeasonStatus_To_Start,
    startTime: Math.floor(season.start / 1000),
    endTime: Math.floor(season.end / 1000),
  };
}

/** Always whole: the client drops what a notice leaves out. */
export function seasonRecord(turn: Turn): Properties<serverproto.RoleSeasonData> {
  const curSeason = currentSeason(turn);
  const { progress } = participationOf(turn.role);
  if (!progress) return { curSeason };
  const { season, score, claimed, specialLevel } = progress;
  const shared = {
    score,
    specialLevel,
    rewardLevel: Object.fromEntries(claimed.map(id => [id, true])),
    gift: { buy: purchases(turn) },
    task: taskGroups(turn, season),
  };
  return { curSeason, ...gameOf(turn, season.type)?.record(turn, season, shared) };
}

/** Something of the role's season has changed. */
export function showSeason(turn: Turn): undefined {
  turn.changed(CMD.SC_ROLE_SEASON_NTF, () => seasonRecord(turn));
}
