import { BattleData } from '../../battle/BattleData';
import { serverproto } from '../../net/schema';
import { enterSampleRole } from '../main/sampleRole';

/** For pictures: a role that has beaten three bosses and swept twice today. */
export function sampleLadder(): void {
  enterSampleRole(true);
  const state = { curLevel: 4, swapCount: 4, totalSwapCount: 6, adSwapCount: 2 };
  BattleData.Instance.bossChallengeInfo = new serverproto.SCBossChallengeInfoGetAck(state);
}
