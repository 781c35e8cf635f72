import { makeData } from '../../core/DataMgr';
import { EAcitivityType, EGlobalId } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { player } from '../../data/player';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { strongest, supplyRedPoints, type Waiting } from '../../ui/redpoint/checks';
import { G_ActivityData } from '../registry/ActivityData';
import { supplyActivity } from '../registry/receivers';
import { showingRewards } from '../shared/rewards';
import { ActivitySignCFGUtils, Track } from './passTables';

export enum ESignInStatus {
  NONE = 0,
  /** Today's row, not signed yet. */
  SIGNIN = 1,
  /** A missed day. */
  SIGNIN_FIX = 2,
  /** Signed, with the luxury reward still open. */
  SIGNIN_LUXURY = 3,
  SIGNIN_COMPLETE = 4,
  /** A day to come. */
  SIGNIN_DISABLE = 5,
}

/** The sign-in of the battle pass. Its requests show their rewards, and reject with a `Refusal`. */
export class FearlessRoadSignInData extends SingleBase {
  private m_data: serverproto.RoleBPSignInData | undefined;

  get makeUpCost(): { Id: number; num: number } {
    return GlobalCFGUtils.get(EGlobalId.battlePassMissedDayPrice);
  }

  override clear(): void {
    this.m_data = undefined;
  }

  setData(record: serverproto.RoleBPSignInData | undefined): void {
    this.m_data = record;
  }

  getLuxuryUnlock(): boolean {
    return this.m_data?.isLuxy ?? false;
  }

  getCurDay(): number {
    return this.m_data?.curDay ?? 0;
  }

  getSignInDays(): number {
    return this.m_data?.dayFreeAwardIds.length ?? 0;
  }

  getHasSigned(id: number, track: Track): boolean {
    return this.m_data?.[track === Track.free ? 'dayFreeAwardIds' : 'dayLuxyAwardIds'].includes(id) ?? false;
  }

  getSignInIdStatus(id: number): ESignInStatus {
    const day = ActivitySignCFGUtils.getCFGById(id)?.Day ?? 0;
    const today = this.getCurDay();
    const luxury = this.getHasSigned(id, Track.luxury);
    if (day > today) return ESignInStatus.SIGNIN_DISABLE;
    if (this.getHasSigned(id, Track.free)) return luxury ? ESignInStatus.SIGNIN_COMPLETE : ESignInStatus.SIGNIN_LUXURY;
    if (day === today) return ESignInStatus.SIGNIN;
    return luxury ? ESignInStatus.NONE : ESignInStatus.SIGNIN_FIX;
  }

  /** A day that was missed costs something; a luxury reward waits once those were bought. */
  rdpCheckSignInItem(id: number): Waiting {
    const status = this.getSignInIdStatus(id);
    if (status === ESignInStatus.SIGNIN_LUXURY) return this.getLuxuryUnlock();
    if (status !== ESignInStatus.SIGNIN_FIX) return status === ESignInStatus.SIGNIN;
    return player.ownNum(this.makeUpCost.Id) >= this.makeUpCost.num && 'hint';
  }

  rdpCheckSignIn(): Waiting {
    return strongest(this.dayIds().map(id => this.rdpCheckSignInItem(id)));
  }

  /** The first day with something to do. */
  getCurrentSignInEnabledId(): number | undefined {
    return this.dayIds().find(
      id => this.getSignInIdStatus(id) === ESignInStatus.SIGNIN_LUXURY || this.rdpCheckSignInItem(id),
    );
  }

  /** For today's row, and for the luxury reward of a day that was signed before the purchase. */
  requestSignIn(SignId: number): Promise<serverproto.SCBattlePassSignDayClaimAck> {
    return showingRewards(request('BATTLE_PASS_SIGN_DAY_CLAIM', { SignId }));
  }

  requestSignInFix(SignId: number): Promise<serverproto.SCBattlePassSignHistoryClaimAck> {
    return showingRewards(request('BATTLE_PASS_SIGN_HISTORY_CLAIM', { SignId }));
  }

  private dayIds(): number[] {
    const activityId = G_ActivityData.getActivityIdByType(EAcitivityType.SIGNIN);
    return ActivitySignCFGUtils.getCFGByActivityId(activityId).map(({ Id }) => Id);
  }
}

export const G_FearlessRoadSignInData = makeData('FearlessRoadSignInData', FearlessRoadSignInData);

supplyActivity({ [EAcitivityType.SIGNIN]: record => G_FearlessRoadSignInData.setData(record) });
supplyRedPoints({
  ACTIVITY_SIGNIN: () => G_FearlessRoadSignInData.rdpCheckSignIn(),
  ACTIVITY_SIGNIN_ITEM: (id: number) => G_FearlessRoadSignInData.rdpCheckSignInItem(id),
});
