import { EGlobalId, EUnlockId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { MINUTE } from '../game/calendar';
import { drawGroup } from '../game/chance';
import type { Feature } from '../game/Feature';
import { daily } from '../game/renewing';
import { refuse, request } from '../game/requests';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { give } from './items';

const { ERROR_ONLINE_REWARDS_MAX, ERROR_ONLINE_REWARDS_NOT_TIME } = serverproto.ErrorCode;

const FIRST_WAIT = 3 * MINUTE;
const WAIT = 10 * MINUTE;

const turnsADay = ({ game }: Turn) => game.tables.globalNumber(EGlobalId.onlinePrizeTurnsPerDay);

const todayOf = daily<{ curCnt: number; nextTime: number }>('onlinePrize', (turn, last) => {
  // A player who has the wheel open at five o'clock, or watches the video for it, still gets that turn.
  const isDue = last && last.curCnt < turnsADay(turn) && last.nextTime <= turn.now;
  return { curCnt: 0, nextTime: isDue ? last.nextTime : turn.now + FIRST_WAIT };
});

function show(turn: Turn): void {
  turn.changed(CMD.SC_ONLINE_REWARDS_CHANGE_NTF, () => ({ data: todayOf(turn) }));
}

/** A few turns of a prize wheel each day, with a wait before each. */
export const onlinePrize: Feature = {
  unlock: EUnlockId.onlinePrize,

  requests: [
    request(CMD.CS_ONLINE_REWARD_CLAIM_REQ, CMD.SC_ONLINE_REWARD_CLAIM_ACK, turn => {
      const { tables, random } = turn.game;
      const today = todayOf(turn);
      if (today.curCnt >= turnsADay(turn)) refuse(ERROR_ONLINE_REWARDS_MAX);
      if (turn.now < today.nextTime) refuse(ERROR_ONLINE_REWARDS_NOT_TIME);
      const drops = numberGroups(tables.global(EGlobalId.onlinePrizeDrops)).flat();
      const wheel = tables.row('DropCfg', drops[today.curCnt] ?? 0);
      // The least amount is what the sector shows.
      const [, key = 0, value = 0] = drawGroup(random, numberGroups(wheel?.Drop1 ?? '')) ?? refuse();
      today.curCnt++;
      today.nextTime = turn.now + WAIT;
      show(turn);
      return { reward: give(turn, [{ key, value }]) };
    }),
  ],

  startup: turn => ({ roleOnlineReward: todayOf(turn) }),
  newDay(turn, daysPassed) {
    if (daysPassed) show(turn);
  },
};
