import { ERewardStatus, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { part } from '../../game/Role';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts, give } from '../items';

const { ERROR_SEVEN_DAY_PARAM_ERR, ERROR_ACTIVITIES_HAS_REWARD, ERROR_ACTIVITIES_NOT_CUR_DAY_REWARD } =
  serverproto.ErrorCode;

/** `days` holds the status of each day reached so far; `lastDay` is the game's day that was counted last. */
const stateOf = part('sevenDays', () => ({ days: [] as ERewardStatus[], lastDay: 0 }));

function record({ role, game }: Turn) {
  return { sevenDay: game.tables.rows('SevendayCfg').map((_, day) => stateOf(role).days[day] ?? ERewardStatus.NONE) };
}

/** The day's first work on a role may be somebody else's, or a job from last night: only the player's own counts. */
function countDay(turn: Turn): void {
  if (!turn.isOnline(turn.role.id)) return;
  const state = stateOf(turn.role);
  const day = calendar.day(turn.now);
  if (day <= state.lastDay || state.days.length >= turn.game.tables.rows('SevendayCfg').length) return;
  state.lastDay = day;
  state.days.push(ERewardStatus.CAN_RECIEVE);
  turn.changed(CMD.SC_SEVEN_DAY_NTF, () => record(turn));
}

/** A reward for each of the first seven days on which the player is in the game. They need not follow one another. */
export const sevenDays: Feature = {
  unlock: EUnlockId.signIn,
  requests: [
    request(CMD.CS_SEVEN_DAY_REWARD_REQ, CMD.SC_SEVEN_DAY_REWARD_ACK, (turn, { index }) => {
      const { Reward } = turn.game.tables.row('SevendayCfg', index + 1) ?? refuse(ERROR_SEVEN_DAY_PARAM_ERR);
      const { days } = stateOf(turn.role);
      if (index >= days.length) refuse(ERROR_ACTIVITIES_NOT_CUR_DAY_REWARD);
      if (days[index] === ERewardStatus.RECIEVED) refuse(ERROR_ACTIVITIES_HAS_REWARD);
      days[index] = ERewardStatus.RECIEVED;
      turn.changed(CMD.SC_SEVEN_DAY_NTF, () => record(turn));
      return { rewardList: give(turn, amounts(Reward)) };
    }),
  ],

  startup: turn => ({ roleSevenDay: record(turn) }),

  settle: countDay,
};
