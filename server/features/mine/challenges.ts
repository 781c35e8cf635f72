import { EGlobalId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import { happen } from '../../game/events';
import { fightTickets } from '../../game/fights';
import { type Request, refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts, give, pay } from '../items';
import { players } from '../players';
import { creditedMap, holdingOf, noteChallenge, occupy, timeLeft } from './holdings';
import { holderOf, ownPosition, positionRecord, positionRow } from './positions';
import { isLocked, minerOf, showRole, todayOf } from './state';

const { ErrorCode, TaskEvent } = serverproto;

/** `defender` is a player's uid or a guard's `RobotCfg` id. */
const tickets = fightTickets<{ day: number; position: number; defender: string; isGuard: boolean }>('mine');

/** The free ones go first. */
function spendChallenge(turn: Turn): void {
  const today = todayOf(turn);
  if (today.freeLeft > 0) today.freeLeft--;
  else minerOf(turn.role).boughtLeft--;
  showRole(turn);
}

/**
 * Takes a free position or begins a fight. Where neither can be done, the reply only shows the position and costs
 * nothing: the client tells the player why.
 */
const challenge = request(
  CMD.CS_BATTLE_STORM_CHALLENGE_REQ,
  CMD.SC_BATTLE_STORM_CHALLENGE_ACK,
  (turn, { posIdx, targetUid }) => {
    const { role, game, now } = turn;
    const map = creditedMap(turn);
    const position = posIdx || holdingOf(map, String(targetUid))?.position;
    if (!position) return {};
    const row = positionRow(game.tables, position);
    if (isLocked(map, row) || !timeLeft(turn, map, role.id)) refuse();
    const challengePosData = positionRecord(turn, map, row);
    const holder = holderOf(map, row);
    if (holdingOf(map, role.id)?.position === position || (holder?.protectedUntil ?? 0) > now) {
      return { challengePosData };
    }
    if (holder || row.Robot) {
      if (!todayOf(turn).freeLeft && !minerOf(role).boughtLeft) refuse(ErrorCode.ERROR_AOI_BOSS_CHALLENGE_NUM_LIMIT);
      const day = calendar.day(now);
      tickets.begin(turn, { day, position, defender: holder?.uid ?? String(row.Robot), isGuard: !holder });
      return { challengePosData, fightInfo: holder && players.fight(turn, holder.uid) };
    }
    // Looking for somebody in the ruin does not move the player there.
    if (posIdx) {
      occupy(turn, map, role.id, position);
      turn.afterReply(CMD.SC_BATTLE_STORM_DATA_CHANG_NTF, ownPosition(turn, map));
    }
    return { challengePosData };
  },
);

const result = request(
  CMD.CS_BATTLE_STORM_CHALLENGE_RESULT_REQ,
  CMD.SC_BATTLE_STORM_CHALLENGE_RESULT_ACK,
  (turn, { posIdx, posUid, battleResult: won }) => {
    const { role, game, now } = turn;
    const { day, position, defender, isGuard } = tickets.end(turn);
    if (position !== posIdx || defender !== String(posUid)) refuse();
    // Spent only now: leaving the game before the fight costs nothing. A fight of another day takes none of
    // today's, and one that was begun before an update has no day: its challenge was spent at the beginning.
    if (day === calendar.day(now)) spendChallenge(turn);
    happen(turn, TaskEvent.BS_Challenge_Count);
    const map = creditedMap(turn);
    const row = positionRow(game.tables, position);
    const holder = holderOf(map, row);
    // Somebody else has won the position in the meantime, or the week has ended and closed it.
    if (won && ((holder && holder.uid !== defender) || isLocked(map, row))) {
      refuse(ErrorCode.ERROR_BATTLE_STORM_TARGET_NOT_FOUNT);
    }
    if (!isGuard && holder?.uid === defender) noteChallenge(turn, defender, role.id, won);
    if (!won) return {};
    occupy(turn, map, role.id, position);
    happen(turn, TaskEvent.BS_Challenge_Succ);
    turn.changed(CMD.SC_BATTLE_STORM_DATA_CHANG_NTF, () => ownPosition(turn, map));
    return { rewardList: give(turn, amounts(row.Reward)) };
  },
);

const buy = request(CMD.CS_BATTLE_STORM_BUY_CHALLENGE_COUNT_REQ, CMD.SC_BATTLE_STORM_BUY_CHALLENGE_COUNT_ACK, turn => {
  const today = todayOf(turn);
  const prices = amounts(turn.game.tables.global(EGlobalId.mineChallengePrices));
  pay(turn, [prices[today.bought] ?? prices.at(-1)!]);
  today.bought++;
  minerOf(turn.role).boughtLeft++;
  showRole(turn);
  return {};
});

export const challengeRequests: Request[] = [challenge, result, buy];
