import type { TaskEntry } from '../../adventure/TaskData';
import { claimTasks } from '../../adventure/task/claimTasks';
import { EAcitivityType, TASK_STATE } from '../../core/Enums';
import { register } from '../../engine';
import { serverproto } from '../../net/schema';
import { order } from '../../shop/ShopWindow';
import { ActivityCFGUtils } from '../registry/ActivityCFGUtils';
import { G_ActivityData } from '../registry/ActivityData';
import { ActivityPage } from '../shared/ActivityPage';
import { type GiftEntry, giftEntries } from '../shared/GiftCell';
import { CardCallTab, G_ActivityCardCallData as cardCall } from './ActivityCardCallData';

/** The tasks of a call. A tap on one claims all that are done on the page. */
export class ActivityCardCallTask extends ActivityPage {
  static {
    register(ActivityCardCallTask, 'ActivityCardCallTask');
  }

  protected override readonly startsAtTop = true;
  protected readonly tab: CardCallTab = CardCallTab.tasks;

  protected get type(): EAcitivityType {
    return ActivityCFGUtils.getCFGActivityType(this.m_activityId) ?? EAcitivityType.CARD_CALL_NEW;
  }

  override InitUI(): void {
    this.list.CallBack = (action: 'rewards' | 'goto') => (action === 'goto' ? this.closeWindow() : this.claim());
  }

  protected rows(): TaskEntry[] {
    return cardCall.getTaskList(this.type, cardCall.getActivityTaskIdByTab(this.type, this.m_activityId, this.tab));
  }

  protected refresh(): void {
    this.showRows(this.rows());
  }

  private claim(): void {
    const ids = cardCall.getClaimableTaskIds(this.type, this.m_activityId, this.tab);
    void this.ask(() => claimTasks(ids, cardCall.getTaskType(this.type)), { refused: 'quiet' });
  }
}

/** The ladder of summons, whose milestones are tasks. */
export class ActivityCardCallProgress extends ActivityCardCallTask {
  static {
    register(ActivityCardCallProgress, 'ActivityCardCallProgress');
  }

  protected override readonly tab = CardCallTab.ladder;

  protected override rows(): (TaskEntry & { count: number })[] {
    const count = cardCall.getCardCallCount(this.type, this.m_activityId);
    return super
      .rows()
      .sort((a, b) => a.Id - b.Id)
      .map(row => ({ ...row, count }));
  }

  /** The first milestone that is not claimed: one that waits, else the next to reach. */
  protected override firstRow(): number {
    return this.rows().findIndex(({ taskData }) => taskData.state !== TASK_STATE.TASK_STATE_REWARD);
  }
}

/** The gifts of the hero call. */
export class ActivityCardCallGift extends ActivityPage {
  static {
    register(ActivityCardCallGift, 'ActivityCardCallGift');
  }

  protected override readonly startsAtTop = true;

  override InitUI(): void {
    const shop = serverproto.PayGoodsType.EPayType_NewActivityGift;
    this.list.CallBack = ({ configId }: GiftEntry) => order(this, configId, shop, { refused: 'quiet' });
  }

  protected refresh(): void {
    const leftOf = (id: number) => G_ActivityData.getGiftIdBuyLeftNum(EAcitivityType.CARD_CALL_NEW, id);
    this.showRows(giftEntries(this.m_activityId, leftOf));
  }
}
