import { ESeasonType } from '../../../src/core/Enums';
import { CMD } from '../../../src/net/schema';
import { rankTypes } from '../../../src/season/core/rankTypes';
import { type Request, refuse, requestBy } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { type Ranking, ranking, rankPage, settleRanks } from '../rankings';
import { SEASON_LENGTH, type Season } from './calendar';
import { showSeason } from './notice';
import { progressOf, requireSeason } from './progress';
import { gameOf } from './SeasonGame';

const PAGE_SIZE = 20;
const RANK_MAIL = 17;
/** The records carry scores in 32 bits. */
const MAX_SCORE = 2 ** 31 - 1;
/** The share of their final score that residents have from the first minute. */
const HEAD_START = 0.04;

const boards = new Map(
  Object.values(ESeasonType)
    .filter(type => typeof type === 'number')
    .map(type => [
      type,
      ranking(`season${type}`, (world, { number, luck }, start) => {
        const elapsed = Math.min(1, Math.max(HEAD_START, (world.now - start) / SEASON_LENGTH));
        const zeal = 0.75 * 0.93 ** number + 0.25 * (1 - number / world.game.residentCount) ** 3;
        return (gameOf(world, type)?.topScore ?? 0) * elapsed * zeal * (0.75 + 0.25 * luck);
      }),
    ]),
);

function boardOf({ type, start }: Season): Ranking {
  return boards.get(type)!.during(start);
}

/** Raises the role's score in its season, which counts for the ranking and the schedule rewards. */
export function addScore(turn: Turn, points: number): void {
  if (points <= 0) return;
  const progress = progressOf(turn);
  progress.score = Math.min(MAX_SCORE, progress.score + Math.floor(points));
  boardOf(progress.season).set(turn, turn.role.id, progress.score);
  showSeason(turn);
}

/** Mails the rank rewards of a season that is over. */
export function settleSeason(world: World, season: Season): void {
  const tiers = world.game.tables.rows('SeasonPetRankCfg').filter(({ SeasonId }) => SeasonId === season.id);
  settleRanks(world, boardOf(season), tiers, RANK_MAIL, [season.id]);
  boardOf(season).clear(world);
}

export const rankRequests: Request[] = [...new Set(Object.values(rankTypes))].map(style =>
  requestBy(CMD.CS_PLAYER_RANK_REQ, CMD.SC_PLAYER_RANK_ACK, 'style', style, (turn, { page }) => {
    const season = requireSeason(turn);
    if (rankTypes[season.type] !== style) refuse();
    return { style, ...rankPage(turn, boardOf(season), page, PAGE_SIZE) };
  }),
);
