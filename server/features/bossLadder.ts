import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Game';
import { part } from '../game/Role';
import { alwaysOpen, refuse, request } from '../game/requests';
import type { Turn } from '../game/Turn';
import { growth } from './growth';
import { amounts, give, pay } from './items';
import { count } from './tasks';

const { ErrorCode, ReqStyle, TaskEvent } = serverproto;

/** The function that opens the ladder. */
const BOSS_CHALLENGE = 5;
const SWEEPS_A_DAY = 6;
const VIDEO_SWEEPS_A_DAY = 2;

interface Ladder {
  /** The boss to fight next. All before it are beaten. */
  next: number;
  fighting: boolean;
  sweeps: number;
  videoSweeps: number;
  /** The day that the sweeps are about. */
  day: number;
}

const ladderOf = part<Ladder>('bossLadder', () => ({ next: 1, fighting: false, sweeps: 0, videoSweeps: 0, day: 0 }));

/** A sweep pays what the last beaten boss gives. The first of a day is free, the others cost ever more. */
function sweep(turn: Turn, isVideo: boolean) {
  const state = ladderOf(turn.role);
  const row = turn.game.tables.row('BossLvCfg', state.next - 1);
  // The client takes the number of videos from refusals, too.
  const refused = { error: ErrorCode.ERROR_CHALLENGE_TIME_LIMIT, adSwapCount: state.videoSweeps };
  if (!row || !(isVideo ? state.videoSweeps : state.sweeps)) return refused;
  if (isVideo) {
    state.videoSweeps--;
  } else {
    const prices = amounts(row.SwapCost);
    const price = prices[SWEEPS_A_DAY - state.sweeps] ?? prices.at(-1);
    if (price) pay(turn, [price]);
    state.sweeps--;
  }
  count(turn, TaskEvent.Boss_Challenge);
  const itemList = give(turn, amounts(row.SwapReward));
  return { swapCount: state.sweeps, adSwapCount: state.videoSweeps, itemList };
}

/** Bosses that are fought one after the other, each from a job stage on. */
export const bossLadder: Feature = {
  unlock: BOSS_CHALLENGE,

  requests: [
    alwaysOpen(
      request(CMD.CS_BOSS_CHALLENGE_INFO_GET_REQ, CMD.SC_BOSS_CHALLENGE_INFO_GET_ACK, ({ role }) => {
        const { next, sweeps, videoSweeps } = ladderOf(role);
        return { curLevel: next, swapCount: sweeps, totalSwapCount: SWEEPS_A_DAY, adSwapCount: videoSweeps };
      }),
    ),

    request(CMD.CS_BOSS_CHALLENGE_REQ, CMD.SC_BOSS_CHALLENGE_ACK, turn => {
      const state = ladderOf(turn.role);
      const row = turn.game.tables.row('BossLvCfg', state.next) ?? refuse();
      if (growth(turn.role).jobStage < row.TransferStage) refuse(ErrorCode.ERROR_ROLE_LEVEL_NOT_ENOUGH);
      state.fighting = true;
      count(turn, TaskEvent.Boss_Battle_Count);
      return undefined;
    }),

    request(CMD.CS_BOSS_CHALLENGE_REWARD_REQ, CMD.SC_BOSS_CHALLENGE_REWARD_ACK, (turn, { battleResult }) => {
      const state = ladderOf(turn.role);
      if (!state.fighting) refuse();
      state.fighting = false;
      if (!battleResult) return { curLevel: state.next };
      const reward = turn.game.tables.row('BossLvCfg', state.next++)!.LevelReward;
      return { curLevel: state.next, itemList: give(turn, amounts(reward)) };
    }),

    request(CMD.CS_BOSS_SWAP_REQ, CMD.SC_BOSS_SWAP_ACK, (turn, { style }) => sweep(turn, style === ReqStyle.StyleAd)),
  ],

  settle(turn) {
    const state = ladderOf(turn.role);
    const today = turn.game.clock.day(turn.now);
    if (state.day === today) return;
    Object.assign(state, { day: today, sweeps: SWEEPS_A_DAY, videoSweeps: VIDEO_SWEEPS_A_DAY });
    turn.changed(CMD.SC_BOSS_INFO_CHANGE_NTF, () => ({
      leftSwapCount: state.sweeps,
      totalSwapCount: SWEEPS_A_DAY,
    }));
  },
};
