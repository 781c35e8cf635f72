import { EAcitivityType } from '../../core/Enums';
import { Label, register } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { CountdownText } from '../../ui/widgets/Countdown';
import { G_ActivityData, PassOrder } from '../registry/ActivityData';
import { ActivityPage } from '../shared/ActivityPage';
import { G_FearlessRoadPassData } from './FearlessRoadPassData';
import { showLuxuryOffer } from './LuxuryOffer';
import { ActivityPassCFGUtils } from './passTables';

/** The levels of the month pass with their free and luxury rewards. */
export class FearlessRoadPassMonth extends ActivityPage {
  static {
    register(FearlessRoadPassMonth, 'FearlessRoadPassMonth');
  }

  protected override readonly startsAtTop = true;
  protected readonly m_activityType: EAcitivityType = EAcitivityType.PASS_MONTH;
  protected readonly orderType: PassOrder = PassOrder.month;

  override InitUI(): void {
    this.bindTouchEnd('btn_purchase', () =>
      PayData.Instance.requestPurchaseGood(ActivityPassCFGUtils.getPayGoodId(this.m_activityId)),
    );
    this.list.CallBack = () => this.ask(() => G_FearlessRoadPassData.requestGetReward(this.orderType));
  }

  protected refresh(): void {
    const activityId = this.m_activityId;
    const bought = G_FearlessRoadPassData.getLuxuryUnlock(activityId);
    showLuxuryOffer(
      this,
      ActivityPassCFGUtils.getCFGValue(activityId),
      ActivityPassCFGUtils.getCFGPrice(activityId),
      bought,
    );
    this.part('txt_timer', CountdownText).until(G_ActivityData.getActivityEndTime(this.m_activityType));
    this.part('txt_points', Label).text = String(G_FearlessRoadPassData.getPoint(activityId));
    this.showRows(ActivityPassCFGUtils.getCFGByActivityId(activityId).map(({ Id }) => ({ Id, activityId })));
  }

  protected override firstRow(): number {
    const claimable = G_FearlessRoadPassData.getCurrentRewardEnabledId(this.m_activityType);
    return ActivityPassCFGUtils.getCFGIdIndex(this.m_activityId, claimable);
  }
}

export class FearlessRoadPassWeek extends FearlessRoadPassMonth {
  static {
    register(FearlessRoadPassWeek, 'FearlessRoadPassWeek');
  }

  protected override readonly m_activityType = EAcitivityType.PASS_WEEK;
  protected override readonly orderType = PassOrder.week;
}
