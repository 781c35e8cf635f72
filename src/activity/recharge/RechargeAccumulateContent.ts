import { EAcitivityType, ERewardStatus } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { CountdownText } from '../../ui/widgets/Countdown';
import { G_ActivityData } from '../registry/ActivityData';
import { ActivityPage } from '../shared/ActivityPage';
import { RewardSlot } from '../shared/RewardSlot';
import { inGroups } from '../shared/rewards';
import { G_RecgargeAccumulateData } from './RecgargeAccumulateData';
import { G_RecgargeAccumulateDayData } from './RecgargeAccumulateDayData';
import type { Tier } from './RechargeAccumulateItem';
import { ActivityDayRechargeCFGUtils, ActivityNumRechargeCFGUtils, type RechargeCFGUtils } from './rechargeRewards';

const { CAN_RECIEVE, NONE, RECIEVED } = ERewardStatus;

interface Ladder {
  type: EAcitivityType;
  rows: RechargeCFGUtils;
  /** Yuan or days. */
  total(): number;
  status(rowId: number): ERewardStatus;
}

/** The page of the amount ladder: the total, the free daily reward and the tiers. */
export class RechargeAccumulateContent extends ActivityPage {
  static {
    register(RechargeAccumulateContent, 'RechargeAccumulateContent');
  }

  protected readonly ladder: Ladder = {
    type: EAcitivityType.RECHARGE_ACCUMULATE,
    rows: ActivityNumRechargeCFGUtils,
    total: () => G_RecgargeAccumulateData.getTotalQuota(),
    status: id => G_RecgargeAccumulateData.getTotalQuotaRewardStatus(id),
  };

  protected title(num: number): string {
    return i18nLanguage('txt_accumulate_tips_04', { num });
  }

  override InitUI(): void {
    const claimDaily = () => this.claim(this.ladder.rows.getCFGDayRewardId(this.m_activityId));
    this.bindTouchEnd('btn_rewards', claimDaily);
    this.part('daily_reward', RewardSlot).CallBack = claimDaily;
    this.list.CallBack = (id: number) => this.claim(id);
  }

  protected refresh(): void {
    const { ladder, m_activityId } = this;
    this.part('txt_timer', CountdownText).until(G_ActivityData.getActivityEndTime(ladder.type));
    this.part('txt_recharge_num', Label).text = String(ladder.total());
    this.showDailyReward();
    const tiers = ladder.rows.getCFGByActivityId(m_activityId).map(({ Id, Reward }): Tier => {
      const need = ladder.rows.threshold(Id);
      return { Id, title: this.title(need), rewards: Reward, need, total: ladder.total(), status: ladder.status(Id) };
    });
    this.showRows(inGroups(tiers, ({ status }) => status, [CAN_RECIEVE, NONE, RECIEVED]));
  }

  private showDailyReward(): void {
    const { ladder, m_activityId } = this;
    const [item] = ladder.rows.getCFGDayReward(m_activityId) ?? [];
    this.part('root_daily').active = item !== undefined;
    if (!item) return;
    const status = ladder.status(ladder.rows.getCFGDayRewardId(m_activityId)!);
    this.part('daily_reward', RewardSlot).show(item, status);
    this.part('btn_rewards').active = status !== RECIEVED;
    this.part('root_reward_complete').active = status === RECIEVED;
  }

  private claim(rowId: number | undefined): void {
    if (!rowId) return;
    const claim = () => G_ActivityData.requestOperationActivityReward(this.m_activityId, this.ladder.type, rowId);
    void this.ask(claim, { key: rowId });
  }
}

/** The same for the days with a recharge. */
export class RechargeAccumulateDayContent extends RechargeAccumulateContent {
  static {
    register(RechargeAccumulateDayContent, 'RechargeAccumulateDayContent');
  }

  protected override readonly ladder: Ladder = {
    type: EAcitivityType.RECHARGE_ACCUMULATE_DAY,
    rows: ActivityDayRechargeCFGUtils,
    total: () => G_RecgargeAccumulateDayData.getTotalDay(),
    status: id => G_RecgargeAccumulateDayData.getTotalDayRewardStatus(id),
  };

  protected override title(day: number): string {
    return i18nLanguage('txt_accumulate_tips_05', { day });
  }
}
