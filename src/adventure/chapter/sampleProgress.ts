import { EventMgr } from '../../core/EventMgr';
import { CMD, serverproto } from '../../net/schema';
import { enterSampleRole } from '../main/sampleRole';

/** For pictures: a role that has passed a level and claimed some chapter rewards. */
export function sampleProgress(levelId: number, rewardList: number[]): void {
  enterSampleRole(true);
  const notice = new serverproto.SCRoleRiskBattleNtf({ riskBattle: { levelId, rewardList } });
  EventMgr.Instance.NetEvent.Dispatch(CMD.SC_ROLE_RISK_BATTLE_NTF, notice);
}
