import { ESeasonType } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { type Request, refuse, request } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give } from '../items';
import { showSeason } from './notice';
import { progressOf, requireSeason } from './progress';

const { ERROR_SEASON_PARAM_ERR, ERROR_SEASON_ALREADY_GET, ERROR_SEASON_SCORE_NOT_ENOUGH } = serverproto.ErrorCode;
const { GOBLIN, PET_SCHEDULE, SEASON5, SEASON6, SEASON7 } = ESeasonType;

function rowsOf(turn: Turn) {
  const { id } = progressOf(turn).season;
  return turn.game.tables.rows('SeasonScheduleCfg').filter(({ SeasonId }) => SeasonId === id);
}

const limitOf = ({ Limit }: { Limit: string }) => numberGroups(Limit)[0]?.[1] ?? 0;

function claimRow(turn: Turn, types: ESeasonType[], rowId: number): { rewardList: Amount[] } {
  requireSeason(turn, ...types);
  const progress = progressOf(turn);
  const row = rowsOf(turn).find(({ Id }) => Id === rowId) ?? refuse(ERROR_SEASON_PARAM_ERR);
  if (progress.claimed.includes(rowId)) refuse(ERROR_SEASON_ALREADY_GET);
  if (progress.score < limitOf(row)) refuse(ERROR_SEASON_SCORE_NOT_ENOUGH);
  progress.claimed.push(rowId);
  showSeason(turn);
  return { rewardList: give(turn, amounts(row.Reward)) };
}

/** Chests open in order, each once all rows of its tab are claimed. */
function claimChest(turn: Turn, types: ESeasonType[]): { rewardList: Amount[] } {
  requireSeason(turn, ...types);
  const progress = progressOf(turn);
  const rows = rowsOf(turn);
  const { Tab } = rows.find(({ Id }) => Id > progress.specialLevel) ?? refuse(ERROR_SEASON_ALREADY_GET);
  const tab = rows.filter(row => row.Tab === Tab);
  if (tab.some(({ Id }) => !progress.claimed.includes(Id))) refuse(ERROR_SEASON_SCORE_NOT_ENOUGH);
  const last = tab.at(-1)!;
  progress.specialLevel = last.Id;
  showSeason(turn);
  return { rewardList: give(turn, amounts(last.SpecialReward)) };
}

/** The rewards and chests that the score has reached and the role has not claimed. */
export function unclaimedRewards(turn: Turn): Amount[] {
  const { score, claimed, specialLevel } = progressOf(turn);
  return rowsOf(turn)
    .filter(row => score >= limitOf(row))
    .flatMap(({ Id, Reward, SpecialReward }) => [
      ...(claimed.includes(Id) ? [] : amounts(Reward)),
      ...(Id <= specialLevel ? [] : amounts(SpecialReward)),
    ]);
}

const silver = [PET_SCHEDULE, SEASON5, SEASON6, SEASON7];

/** The goblin season has the same rules under messages of its own. */
export const scheduleRequests: Request[] = [
  request(CMD.CS_SEASON_SILVER_GET_SCORE_REWARD_REQ, CMD.SC_SEASON_SILVER_GET_SCORE_REWARD_ACK, (turn, { level }) =>
    claimRow(turn, silver, level),
  ),
  request(CMD.CS_SEASON_SILVER_GET_BOSS_REWARD_REQ, CMD.SC_SEASON_SILVER_GET_BOSS_REWARD_ACK, turn =>
    claimChest(turn, silver),
  ),
  request(CMD.CS_SEASON_SPAR_GET_SCORE_REWARD_REQ, CMD.SC_SEASON_SPAR_GET_SCORE_REWARD_ACK, (turn, { level }) =>
    claimRow(turn, [GOBLIN], level),
  ),
  request(CMD.CS_SEASON_SPAR_GET_BOSS_REWARD_REQ, CMD.SC_SEASON_SPAR_GET_BOSS_REWARD_ACK, turn =>
    claimChest(turn, [GOBLIN]),
  ),
];
