import { EGlobalId, EItemId, ESeasonType } from '../../../src/core/Enums';
import { talentAttack } from '../../../src/data/access/talentAttack';
import { serverproto } from '../../../src/net/schema';
import { randomInt, shuffled } from '../../game/chance';
import type { Feature } from '../../game/Feature';
import { refuse } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { type Amount, give, pay } from '../items';
import { PIECES_A_DRAW, talentsOf } from '../talent/books';
import { byQuality, drawDrop, restoreTickets } from './fights';
import { showSeason } from './notice';
import { joinedSeason, seasonState } from './progress';
import { addScore } from './ranks';

const { SEASON6, SEASON7 } = ESeasonType;

const TICKET = EItemId.seasonTalentBattle;
const TICKET_LIMIT = 10;
const SCORE = serverproto.ResType.Res_SeasonTalentScore;
const MAX_STRIKERS = 5;

const trainingOf = seasonState('talentBattle', () => ({
  nextRecoverTime: 0,
  usedTalentId: {} as Record<number, boolean>,
}));

const qualityOf = (turn: Turn, bookId: number) => turn.game.tables.row('ItemCfg', bookId)?.Quality ?? 0;

const restore = (turn: Turn) => restoreTickets(turn, trainingOf(turn), TICKET, TICKET_LIMIT);

function attack(turn: Turn): { fightReward: Amount[] } {
  const { tables, random } = turn.game;
  const { usedTalentId } = trainingOf(turn);
  const unused = Object.values(talentsOf(turn.role).books).filter(({ bookId }) => !usedTalentId[bookId]);
  if (!unused.length) refuse(serverproto.ErrorCode.ERROR_SEASON_TALENT_NOT_ENOUGH);
  pay(turn, [{ key: TICKET, value: 1 }]);
  restore(turn);

  const growth = tables.globalNumber(EGlobalId.talentBattleAttackPerLevel);
  let damage = 0;
  for (const { bookId, bookLevel } of shuffled(random, unused).slice(0, randomInt(random, 1, MAX_STRIKERS))) {
    usedTalentId[bookId] = true;
    damage += talentAttack(byQuality(turn, EGlobalId.talentBattleAttack, qualityOf(turn, bookId)), growth, bookLevel);
  }
  showSeason(turn);
  const prizes = drawDrop(turn, tables.global(EGlobalId.talentBattleDrop));
  return { fightReward: give(turn, [{ key: SCORE, value: damage }, ...prizes]) };
}

/** The training seasons, in which each talent strikes a dummy once. */
export const seasonTalentBattle: Feature = {
  season: {
    types: [SEASON6, SEASON7],
    topScore: 90_000,
    record: (turn, _season, { task: _task, ...shared }) => ({ talent: { ...trainingOf(turn), ...shared } }),
    settle: restore,
    fight: attack,
  },

  receives: {
    [SCORE](turn, points) {
      if (joinedSeason(turn, SEASON6, SEASON7)) addScore(turn, points);
    },
  },

  on: {
    gained(turn, itemId, pieces) {
      const book = joinedSeason(turn, SEASON6, SEASON7) && turn.game.tables.row('TalentCfg', itemId);
      if (!book) return;
      const quality = qualityOf(turn, itemId);
      const forPieces = (byQuality(turn, EGlobalId.seasonPieceDrawScores, quality) * pieces) / PIECES_A_DRAW;
      // Only a new book has no pieces beside it now.
      const isWhole = pieces === book.Num || !talentsOf(turn.role).books[itemId]!.pieces;
      addScore(turn, isWhole ? byQuality(turn, EGlobalId.seasonWholeDrawScores, quality) : forPieces);
    },
  },
};
