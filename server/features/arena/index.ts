import { EGlobalId, EItemId, EUnlockId } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { HOUR } from '../../game/calendar';
import { happen } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { fightTickets } from '../../game/fights';
import { message, refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts, give, listOf, multiplied, pay, summed } from '../items';
import { players } from '../players';
import { privilege } from '../privileges';
import { rankEntry } from '../rankings';
import { refill } from '../refills';
import { isUnlocked } from '../unlocks';
import { attackIsDue, awaitAttack, defenceLogs, recordDuel, residentAttacks } from './duels';
import { FIRST_SCORE } from './ladder';
import { briefOf, drawOpponents, keepOpponents, matchRecord, type Opponent, shownOpponents } from './opponents';
import { arenaLadder, DAY_END, settleDay, weekOf } from './scores';
import { capOf, record, show, stateOf } from './tickets';

const { ErrorCode, Privilege, TaskEvent } = serverproto;

const TICKET_TIME = 2 * HOUR;
const MOST_BOUGHT = 99;
const MOST_PLACES = 50;
/** The arena is where riding manuals are earned. */
const Reward = {
  win: listOf({ mountManual: 3, coin: 500 }),
  loss: listOf({ mountManual: 1 }),
  privilege: listOf({ mountManual: 1 }),
};

/** A fight against a player begins with the request for that player's snapshot. */
const fights = fightTickets<string>('arena');

const price = ({ game }: Turn, id: number) => amounts(game.tables.global(id));

function places(turn: Turn, first: number, last: number): Properties<serverproto.SCArenaRankListAck> {
  const all = arenaLadder.during(weekOf(turn.now)).all(turn);
  const own = all.find(({ uid }) => uid === turn.role.id);
  return {
    rankList: all.slice(first - 1, last).map(place => rankEntry(turn, place)),
    selfRank: own?.rank,
    selfScore: own?.score ?? FIRST_SCORE,
  };
}

/** Takes the ticket, moves the scores and pays the fight. */
function finish(turn: Turn, opponent: Opponent, result: number, leastGain = 0) {
  if (!(result in serverproto.ArenaBattleResult)) refuse();
  pay(turn, price(turn, EGlobalId.arenaFightPrice), ErrorCode.ERROR_ARENA_No_Challenge_Count);
  if (!opponent.robot && fights.end(turn) !== opponent.uid) refuse();
  const won = result === serverproto.ArenaBattleResult.Win;
  const state = stateOf(turn.role);
  state.totalCount++;
  if (won) state.winCount++;
  happen(turn, TaskEvent.Arena_Battle);
  const lucky = won && turn.game.random() * 100 < privilege(turn, Privilege.Arena_Extra_Reward);
  const { nickName, headId, headUrl, headFrameId } = briefOf(turn, opponent);
  return {
    ...recordDuel(turn, turn.role.id, opponent, won, leastGain),
    targetName: nickName,
    targetHeadId: headId,
    targetHeadUrl: headUrl,
    targetHeadFrameId: headFrameId,
    rewardList: give(turn, summed([...(won ? Reward.win : Reward.loss), ...(lucky ? Reward.privilege : [])])),
  };
}

/** Ranked duels within a zone. The client fights them and reports who won. */
export const arena: Feature = {
  unlock: EUnlockId.arena,

  requests: [
    message(CMD.CS_ARENA_REQ, turn => {
      keepOpponents(turn);
      awaitAttack(turn, turn.role.id);
      turn.tell(CMD.SC_ARENA_RANK_LIST_ACK, places(turn, 1, 3));
      turn.tell(CMD.SC_ARENA_MATCH_ACK, matchRecord(turn));
    }),

    request(CMD.CS_ARENA_MATCH_REQ, CMD.SC_ARENA_MATCH_ACK, turn => {
      pay(turn, price(turn, EGlobalId.arenaRefreshPrice));
      drawOpponents(turn);
      return matchRecord(turn);
    }),

    request(CMD.CS_ARENA_RANK_LIST_REQ, CMD.SC_ARENA_RANK_LIST_ACK, (turn, { startIdx, endIdx }) => {
      if (startIdx < 1 || endIdx < startIdx || endIdx - startIdx >= MOST_PLACES) refuse();
      return places(turn, startIdx, endIdx);
    }),

    request(CMD.CS_ARENA_BUY_COUNT_REQ, CMD.SC_ARENA_BUY_COUNT_ACK, (turn, { buyCount }) => {
      if (buyCount < 1 || buyCount > MOST_BOUGHT) refuse();
      pay(turn, multiplied(price(turn, EGlobalId.arenaTicketPrice), buyCount), ErrorCode.ERROR_ARENA_RES_NOT_ENOUGH);
      give(turn, [{ key: EItemId.ticket, value: buyCount }]);
      return undefined;
    }),

    request(CMD.CS_PLAYER_FIGHT_INFO_REQ, CMD.SC_PLAYER_FIGHT_INFO_ACK, (turn, { uid }) => {
      fights.begin(turn, String(uid));
      return { fightInfo: players.fight(turn, String(uid)) };
    }),

    request(CMD.CS_ARENA_RESULT_REQ, CMD.SC_ARENA_RESULT_ACK, (turn, { targetUid, fightResult, totalCount }) => {
      if (totalCount && totalCount <= stateOf(turn.role).totalCount) refuse();
      const opponent = shownOpponents(turn).find(({ uid }) => uid === String(targetUid)) ?? refuse();
      const result = finish(turn, opponent, fightResult);
      drawOpponents(turn);
      return result;
    }),

    request(CMD.CS_ARENA_BAT_REPORT_LIST_REQ, CMD.SC_ARENA_BAT_REPORT_LIST_ACK, turn => ({
      report: defenceLogs
        .read(turn, turn.role.id)
        ?.reports.map(report => ({ report, attackInfo: players.brief(turn, report.attackUid) })),
    })),

    request(CMD.CS_ARENA_BAT_REPORT_REVENGE_REQ, CMD.SC_ARENA_BAT_REPORT_REVENGE_ACK, (turn, asked) => {
      const report = defenceLogs
        .read(turn, turn.role.id)
        ?.reports.find(({ battleTime }) => battleTime === Number(asked.report?.battleTime));
      if (!report || report.battleLossScore >= 0) refuse();
      const result = finish(turn, { uid: report.attackUid }, asked.battleResult, -report.battleLossScore);
      if (result.changeScore > 0) report.battleLossScore = result.changeScore;
      return { ...result, report };
    }),
  ],

  commands: {
    // "arenaattack 300": a resident with three times the player's power attacks.
    arenaattack: (turn, [percent = 100]) => residentAttacks(turn, turn.role.id, percent / 100),
  },

  startup: turn => ({ roleArena: record(turn) }),
  shows: { [EItemId.ticket]: show },

  settle(turn) {
    if (!isUnlocked(turn.role, EUnlockId.arena)) return;
    const cap = capOf(turn);
    refill(turn, EItemId.ticket, { every: TICKET_TIME, max: cap });
    if (stateOf(turn.role).cap !== cap) show(turn);
    stateOf(turn.role).cap = cap;
  },

  jobs: {
    arenaDay: { at: DAY_END, run: settleDay },
    arenaAttack: { run: attackIsDue },
  },
};
