import { DATA_CHANGE, EAcitivityType, ERewardStatus } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { GameMgr } from '../../ui/GameMgr';
import { setTone } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { RedPoint } from '../../ui/redpoint/RedPoint';
import { CountdownText } from '../../ui/widgets/Countdown';
import { PriceTag } from '../../ui/widgets/PriceButton';
import { G_ActivityData } from '../registry/ActivityData';
import { ActivityPage } from '../shared/ActivityPage';
import { RewardSlot } from '../shared/RewardSlot';
import { ESignInStatus, G_FearlessRoadSignInData as signIn } from './FearlessRoadSignInData';
import { showLuxuryOffer } from './LuxuryOffer';
import { ActivitySignCFGUtils, Track } from './passTables';

/** The seven days of the battle pass's sign-in. */
export class FearlessRoadSignIn extends ActivityPage {
  static {
    register(FearlessRoadSignIn, 'FearlessRoadSignIn');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_purchase', this.buyLuxury);
    this.list.CallBack = (dayId: number) => this.onDay(dayId);
  }

  /** Red points and the price of a missed day depend on the player's crystals. */
  protected override follows(kind: DATA_CHANGE): boolean {
    return kind !== DATA_CHANGE.BAG;
  }

  protected refresh(): void {
    const activityId = this.m_activityId;
    const percent = ActivitySignCFGUtils.getCFGValue(activityId);
    showLuxuryOffer(this, percent, ActivitySignCFGUtils.getCFGPrice(activityId), signIn.getLuxuryUnlock());
    this.part('txt_timer', CountdownText).until(G_ActivityData.getActivityEndTime(EAcitivityType.SIGNIN));
    this.part('txt_tips_signin_days', Label).text = String(signIn.getSignInDays());
    this.showRows(ActivitySignCFGUtils.getCFGByActivityId(activityId).map(({ Id }) => ({ Id, activityId })));
  }

  private onDay(dayId: number): void {
    const status = signIn.getSignInIdStatus(dayId);
    const { Id, num } = signIn.makeUpCost;
    if (status === ESignInStatus.SIGNIN_LUXURY && !signIn.getLuxuryUnlock()) this.buyLuxury();
    else if (status !== ESignInStatus.SIGNIN_FIX) void this.ask(() => signIn.requestSignIn(dayId), { key: dayId });
    else {
      const makeUp = async () => GameMgr.Instance.checkItemEnough(Id, num, true) && signIn.requestSignInFix(dayId);
      void this.ask(makeUp, { key: dayId });
    }
  }

  private buyLuxury(): void {
    PayData.Instance.requestPurchaseGood(ActivitySignCFGUtils.getPayGoodId(this.m_activityId));
  }
}

const marks: [name: string, status: ESignInStatus][] = [
  ['btn_signin', ESignInStatus.SIGNIN],
  ['btn_signin_fix', ESignInStatus.SIGNIN_FIX],
  ['btn_signin_2', ESignInStatus.SIGNIN_LUXURY],
  ['root_signed', ESignInStatus.SIGNIN_COMPLETE],
  ['txt_signin_disable', ESignInStatus.SIGNIN_DISABLE],
];

/** One day. `CallBack` gets its row's id at a tap on its button. */
export class FearlessRoadSignInCell extends InfiniteCell {
  static {
    register(FearlessRoadSignInCell, 'FearlessRoadSignInCell');
  }

  private dayId = 0;

  override InitUI(): void {
    for (const name of ['btn_signin', 'btn_signin_fix', 'btn_signin_2']) {
      this.bindTouchEnd(name, () => this.CallBack(this.dayId));
    }
  }

  override UpdateContent({ Id }: { Id: number }): void {
    const day = ActivitySignCFGUtils.getCFGById(Id);
    if (!day) return;
    this.dayId = Id;
    this.part('txt_title', Label).text = day.TaskTitle;
    this.showReward(Track.free, day.Free[0]);
    this.showReward(Track.luxury, day.Luxury[0]);
    const status = signIn.getSignInIdStatus(Id);
    for (const [name, shownFor] of marks) this.part(name).active = status === shownFor;
    const isBought = signIn.getLuxuryUnlock();
    const price = `${GameMgr.Instance.getCurrencyUnit()}${ActivitySignCFGUtils.getCFGPrice(day.ActivityId)}`;
    setTone(this.part('btn_signin_2'), isBought ? 'gold' : 'blue');
    this.part('txt_signin_2', Label).text = isBought ? i18nLanguage('txt_signin_tips_04') : price;
    this.part('btn_signin_fix', PriceTag).show(signIn.makeUpCost);
    for (const name of ['point_signin', 'point_signin_2', 'point_signin_fix']) this.part(name, RedPoint).rdpCheck(Id);
  }

  private showReward(track: Track, item: { Id: number; num: number } | undefined): void {
    const slot = this.part(`root_reward_${track}`, RewardSlot);
    slot.node.active = item !== undefined;
    const status = signIn.getHasSigned(this.dayId, track) ? ERewardStatus.RECIEVED : ERewardStatus.NONE;
    if (item) slot.show(item, status, track === Track.luxury && !signIn.getLuxuryUnlock());
  }
}

/** Where the two rewards of a day are. */
export const signInColumns = { free: -108, luxury: 24 } as const;
