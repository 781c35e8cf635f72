import { register } from '../../engine';
import { serverproto } from '../../net/schema';
import { order } from '../../shop/ShopWindow';
import { GameMgr } from '../../ui/GameMgr';
import { ActivityPage } from '../shared/ActivityPage';
import { ActivityTaskPage } from '../shared/ActivityTaskCell';
import { type GiftEntry, giftEntries } from '../shared/GiftCell';
import { claimableTasks, orderedTasks } from '../shared/rewards';
import { G_ActivityLuckData as luck } from './ActivityLuckData';

/** The daily tasks. A tap on one claims all that are done. */
export class luck_task extends ActivityTaskPage {
  static {
    register(luck_task, 'luck_task');
  }

  protected get taskType(): serverproto.TaskType {
    return luck.taskType;
  }

  protected tasks(): { Id: number }[] {
    return orderedTasks(luck.getTaskIds() ?? [], this.taskType);
  }

  protected override claimedWith(): number[] {
    return claimableTasks(luck.getTaskIds() ?? [], this.taskType);
  }
}

/** Dice for free, for crystals and for money. */
export class luck_gift extends ActivityPage {
  static {
    register(luck_gift, 'luck_gift');
  }

  protected override readonly startsAtTop = true;

  override InitUI(): void {
    this.list.CallBack = (gift: GiftEntry) => this.buy(gift);
  }

  protected refresh(): void {
    this.showRows(giftEntries(this.m_activityId, id => luck.getGiftLeft(id)));
  }

  private buy({ configId, cost }: GiftEntry): void {
    if (cost && !GameMgr.Instance.checkItemEnough(cost.Id, cost.num, true)) return;
    void order(this, configId, serverproto.PayGoodsType.EPayType_OperaActivityGift, { refused: 'quiet' });
  }
}
