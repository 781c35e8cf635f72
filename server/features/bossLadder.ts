import { EFreeUse, EItemId, EUnlockId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { happen } from '../game/events';
import type { Feature } from '../game/Feature';
import { dailyUses } from '../game/limits';
import { part } from '../game/Role';
import { alwaysOpen, Refusal, refuse, request } from '../game/requests';
import type { Turn } from '../game/Turn';
import { growth } from './growth';
import { amounts, give, pay, summed } from './items';
import { privilege } from './privileges';
import { videosLeft, videoUse } from './share';

const { ErrorCode, Privilege, ReqStyle, TaskEvent } = serverproto;

const SWEEPS_A_DAY = 6;

interface Ladder {
  /** The boss to fight next. All before it are beaten. */
  next: number;
  fighting: boolean;
  /** The sweeps a day that the client knows of. */
  shownTotal: number;
}

const ladderOf = part<Ladder>('bossLadder', () => ({ next: 1, fighting: false, shownTotal: 0 }));
const sweeps = dailyUses('bossLadderSweeps');

const sweepsADay = (turn: Turn) => SWEEPS_A_DAY + privilege(turn, Privilege.Boss_Battle_Sweep_Count);
const sweepsLeft = (turn: Turn) => Math.max(0, sweepsADay(turn) - sweeps.made(turn));

function showSweeps(turn: Turn): void {
  ladderOf(turn.role).shownTotal = sweepsADay(turn);
  turn.changed(CMD.SC_BOSS_INFO_CHANGE_NTF, () => ({
    leftSwapCount: sweepsLeft(turn),
    totalSwapCount: sweepsADay(turn),
  }));
}

/** A sweep pays what the last beaten boss gives. The first of a day is free, the others cost ever more. */
function sweep(turn: Turn, isVideo: boolean) {
  const row = turn.game.tables.row('BossLvCfg', ladderOf(turn.role).next - 1);
  try {
    if (!row || !(isVideo ? videosLeft(turn, EFreeUse.bossSweep) : sweepsLeft(turn))) {
      refuse(ErrorCode.ERROR_CHALLENGE_TIME_LIMIT);
    }
    if (isVideo) {
      videoUse(turn, EFreeUse.bossSweep);
    } else {
      const prices = amounts(row.SwapCost);
      const price = prices[sweeps.made(turn)] ?? prices.at(-1);
      if (price) pay(turn, [price]);
      sweeps.count(turn);
    }
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    // The client takes the number of videos from refusals, too.
    return { error: error.code, adSwapCount: videosLeft(turn, EFreeUse.bossSweep) };
  }
  happen(turn, TaskEvent.Boss_Challenge);
  // Players who have beaten the boss of their rank have no other to challenge until they are promoted.
  happen(turn, TaskEvent.Boss_Battle_Count);
  const stamina = { key: EItemId.stamina, value: privilege(turn, Privilege.Boss_Extra_Reward) };
  const itemList = give(turn, summed([...amounts(row.SwapReward), stamina]));
  return { swapCount: sweepsLeft(turn), adSwapCount: videosLeft(turn, EFreeUse.bossSweep), itemList };
}

/** Bosses that are fought one after the other, each from a job stage on. */
export const bossLadder: Feature = {
  unlock: EUnlockId.bossChallenge,

  requests: [
    alwaysOpen(
      request(CMD.CS_BOSS_CHALLENGE_INFO_GET_REQ, CMD.SC_BOSS_CHALLENGE_INFO_GET_ACK, turn => ({
        curLevel: ladderOf(turn.role).next,
        swapCount: sweepsLeft(turn),
        totalSwapCount: sweepsADay(turn),
        adSwapCount: videosLeft(turn, EFreeUse.bossSweep),
      })),
    ),

    request(CMD.CS_BOSS_CHALLENGE_REQ, CMD.SC_BOSS_CHALLENGE_ACK, turn => {
      const state = ladderOf(turn.role);
      const row = turn.game.tables.row('BossLvCfg', state.next) ?? refuse();
      if (growth(turn.role).jobStage < row.TransferStage) refuse(ErrorCode.ERROR_ROLE_LEVEL_NOT_ENOUGH);
      state.fighting = true;
      happen(turn, TaskEvent.Boss_Battle_Count);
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

  newDay: showSweeps,

  settle(turn) {
    if (ladderOf(turn.role).shownTotal !== sweepsADay(turn)) showSweeps(turn);
  },
};
