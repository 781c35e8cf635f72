import { TableHelper } from '../../core/TableHelper';
import { Label, register } from '../../engine';
import type { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { showCells } from '../../ui/items/cells';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { UIbase } from '../../ui/window/UIbase';
import { FishData } from '../FishData';
import { E_FISH_ORDER_STATE } from '../fishRules';
import { item_fish_order_task } from './item_fish_order_task';
import taskLine from './item_fish_order_task.prefab';

const { TASK_STATE_NONE, TASK_STATE_COMPLETED } = E_FISH_ORDER_STATE;

/** An order: its stars, targets and rewards. */
export class item_fish_order extends UIbase {
  static {
    register(item_fish_order, 'item_fish_order');
  }

  private orderId = 0;

  override _onLoad(): void {
    this.bindTouchEnd('finishNode', this.B_getReward);
  }

  override async init({ id, taskId, state, countList }: serverproto.FishingTaskData): Promise<void> {
    this.orderId = id;
    this.part('finishNode').active = state === TASK_STATE_COMPLETED;
    this.part('getedNode').active = state !== TASK_STATE_NONE && state !== TASK_STATE_COMPLETED;
    const row = TableHelper.getTableRow('FishOrderCfg', taskId);
    if (!row) return;
    this.part('title', Label).text = row.config.Name;
    this.part('stars').children.forEach((star, i) => {
      star.active = i < row.config.Star;
    });
    const lines = showCells(this.part('list_task'), row.tasks.length, taskLine, item_fish_order_task);
    for (const [i, line] of lines.entries())
      line.init(row.tasks[i]!, countList.find(({ key }) => key === i + 1)?.value ?? 0);
    await this.part('list_prize', RewardIcons).show(row.config.Rewards);
  }

  private B_getReward(): void {
    const claim = async () =>
      GameMgr.Instance.showReward((await FishData.Instance.fish_taskReward(this.orderId)).rewardList);
    void this.ask(claim, { refused: 'quiet' });
  }
}
