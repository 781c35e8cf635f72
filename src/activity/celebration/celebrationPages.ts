import { TaskData } from '../../adventure/TaskData';
import { DATA_CHANGE } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, register } from '../../engine';
import { serverproto } from '../../net/schema';
import { item_tools } from '../../ui/items/item_tools';
import { setTone } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { openUI } from '../../ui/page/opening';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { ActivityPage } from '../shared/ActivityPage';
import { ActivityTaskPage } from '../shared/ActivityTaskCell';
import { inGroups } from '../shared/rewards';
import { G_CelebrationData as celebration, type ExchangeRow, needOf } from './CelebrationData';

/** The goods for points, the sold-out ones last. */
export class celebration_exchange extends ActivityPage {
  static {
    register(celebration_exchange, 'celebration_exchange');
  }

  /** The points to pay with lie in the bag. */
  protected override follows(kind: DATA_CHANGE): boolean {
    return super.follows(kind) || kind === DATA_CHANGE.BAG;
  }

  protected refresh(): void {
    this.showRows(inGroups(celebration.goods, row => celebration.getLeftNum(row) > 0, [true, false]));
  }
}

export class item_celebration_exchange extends InfiniteCell {
  static {
    register(item_celebration_exchange, 'item_celebration_exchange');
  }

  private exchangeId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_exchange', () => openUI('UI_CelebrationBuyConfim', this.exchangeId));
  }

  override UpdateContent(row: ExchangeRow): void {
    const price = needOf(row);
    if (row.Id !== this.exchangeId) {
      this.part('originItem', item_tools).init(undefined, price.Id, price.num, true, 0.75);
      void this.part('targetItem', RewardIcons).show(row.RewardItem);
    }
    this.exchangeId = row.Id;
    const left = celebration.getLeftNum(row);
    Object.assign(this.part('lb_limitNum', Label), { text: String(left), color: left ? '#00A95F' : '#ff0000' });
    this.part('btn_exchange').active = left > 0;
    setTone(this.part('btn_exchange'), player.ownNum(price.Id) >= price.num ? 'gold' : 'blue');
    this.part('sell').active = !left;
  }
}

/** The tasks that bring points. */
export class celebration_task extends ActivityTaskPage {
  static {
    register(celebration_task, 'celebration_task');
  }

  protected readonly taskType = serverproto.TaskType.ServerOpening;

  protected tasks(): { Id: number }[] {
    return celebration.getTaskList();
  }

  /** All that is done of the type, which includes the tasks of the opening race. */
  protected override claimedWith(): number[] {
    return TaskData.Instance.sameTypeTaskIds(this.taskType);
  }
}
