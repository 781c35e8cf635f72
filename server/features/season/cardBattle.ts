import { EGlobalId, EItemId, ESeasonType, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import {
  type BattleCard,
  fullHitPoints,
  LINEUP_SLOTS,
  scoreOf,
  simulateFight,
} from '../../../src/season/card_battle/cardBattleRules';
import type { Feature } from '../../game/Feature';
import { refuse, request } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { cardsOf } from '../cards/collection';
import { type Amount, amounts, give, pay } from '../items';
import type { Season } from './calendar';
import { byQuality, drawDrop, restoreTickets } from './fights';
import { showSeason } from './notice';
import { joinedSeason, requireSeason, seasonState } from './progress';
import { addScore } from './ranks';

const { ErrorCode } = serverproto;
const { CARD_BATTLE, SEASON5 } = ESeasonType;

const tokenGlobals = ({ type }: Season) =>
  type === SEASON5
    ? { price: EGlobalId.endlessBossPrice, tokens: EGlobalId.maxEndlessBossTokens }
    : { price: EGlobalId.cardBattlePrice, tokens: EGlobalId.maxCardBattleTokens };

const bossOf = (turn: Turn, season: Season, round: number) =>
  turn.game.tables.find('SeasonCardCfg', { SeasonId: season.id, Round: round });

const battleOf = seasonState('cardBattle', (turn, season) => ({
  round: 1,
  bossHp: bossOf(turn, season, 1)?.BossHp ?? 0,
  nextRecoverTime: 0,
  lineup: Array<number>(LINEUP_SLOTS).fill(0),
  /** Of the cards that have struck. */
  cardInfo: {} as Record<number, { Hp: number; HpMax: number }>,
}));

/** Refuses a card that the role does not own or that is spent. */
function livingCard(turn: Turn, id: number): { hp: number; hpMax: number } {
  const { tables } = turn.game;
  const card = cardsOf(turn.role).owned[id] ?? refuse(ErrorCode.ERROR_SEASON_CARD_NOT_EXIST);
  const info = battleOf(turn).cardInfo[id];
  if (info) return info.Hp > 0 ? { hp: info.Hp, hpMax: info.HpMax } : refuse(ErrorCode.ERROR_SEASON_CARD_DEAD);
  const ratios = {
    level: tables.globalNumber(EGlobalId.cardBattleHitPointsPerLevel),
    stage: tables.globalNumber(EGlobalId.cardBattleHitPointsPerStage),
  };
  const base = byQuality(turn, EGlobalId.cardBattleHitPoints, tables.row('CardCfg', id)?.Quality || 1);
  const hp = fullHitPoints(base, card, ratios);
  return { hp, hpMax: hp };
}

function restoreTokens(turn: Turn, season: Season): void {
  const [limit] = amounts(turn.game.tables.global(tokenGlobals(season).tokens));
  if (limit) restoreTickets(turn, battleOf(turn), limit.key, limit.value);
}

function fight(turn: Turn, season: Season): { fightReward: Amount[]; defeatReward: Amount[] } {
  const { tables } = turn.game;
  const battle = battleOf(turn);
  const boss = bossOf(turn, season, battle.round) ?? refuse(ErrorCode.ERROR_SEASON_CARD_BOSS_NOT_EXIST);
  if (!battle.lineup.some(Boolean)) refuse(ErrorCode.ERROR_SEASON_CARD_LINEUP_NUM);
  pay(turn, amounts(tables.global(tokenGlobals(season).price)));
  restoreTokens(turn, season);

  const doubled = numberGroups(tables.row('SeasonCardWeakCfg', boss.WeaknessId)?.DoubleDmg ?? '').flat();
  const cards = battle.lineup
    .filter(Boolean)
    .map((id): BattleCard => ({ id, ...livingCard(turn, id), damageUp: doubled.includes(id) }));
  const report = simulateFight(cards, battle.bossHp);
  for (const { damage, bossHp } of report.round) {
    battle.bossHp = bossHp;
    // Half a point counts as a whole one, so that a card which survives the replay is not spent.
    for (const { id, hp, hpMax } of damage) battle.cardInfo[id] = { Hp: Math.ceil(hp), HpMax: hpMax };
  }
  battle.lineup = battle.lineup.map(id => (battle.cardInfo[id]?.Hp === 0 ? 0 : id));

  const hasFallen = battle.bossHp <= 0;
  if (hasFallen) battle.bossHp = bossOf(turn, season, ++battle.round)?.BossHp ?? 0;
  showSeason(turn);
  const [hp = 1, score = 1] = numberGroups(tables.global(EGlobalId.cardBattleScore)).flat();
  const points = { key: EItemId.seasonCardBattleScore, value: scoreOf(report, { hp, score }) };
  return {
    fightReward: give(turn, [points, ...drawDrop(turn, boss.BattleDrop)]),
    defeatReward: hasFallen ? give(turn, amounts(boss.DefeatReward)) : [],
  };
}

/** Both card battles: against a chain of bosses, and against one endless boss with schedule rewards. */
export const seasonCardBattle: Feature = {
  unlock: EUnlockId.seasons,

  season: {
    types: [CARD_BATTLE, SEASON5],
    topScore: 60_000,
    taskType: serverproto.TaskType.SeasonCardVersus,
    record(turn, { type }, { task, rewardLevel, specialLevel, ...shared }) {
      const battle = { ...battleOf(turn), ...shared };
      return type === SEASON5
        ? { medusa: { ...battle, rewardLevel, specialLevel } }
        : { cardVersus: { ...battle, task } };
    },
    settle: restoreTokens,
    fight,
  },

  requests: [
    request(CMD.CS_CARD_VERSUS_SET_LINEUP_REQ, CMD.SC_CARD_VERSUS_SET_LINEUP_ACK, (turn, { lineup }) => {
      requireSeason(turn, CARD_BATTLE, SEASON5);
      const cards = lineup.filter(Boolean);
      if (lineup.length !== LINEUP_SLOTS || new Set(cards).size < cards.length)
        refuse(ErrorCode.ERROR_SEASON_CARD_LINEUP_NUM);
      for (const id of cards) livingCard(turn, id);
      battleOf(turn).lineup = [...lineup];
      return showSeason(turn);
    }),
  ],

  receives: {
    [EItemId.seasonCardBattleScore](turn, points) {
      if (joinedSeason(turn, CARD_BATTLE, SEASON5)) addScore(turn, points);
    },
  },

  on: {
    cardDrawn(turn, quality, pieces) {
      if (!joinedSeason(turn, CARD_BATTLE, SEASON5)) return;
      const scores = pieces === 1 ? EGlobalId.seasonPieceDrawScores : EGlobalId.seasonWholeDrawScores;
      addScore(turn, byQuality(turn, scores, quality));
    },
  },
};
