import { AdventureData } from '../../adventure/chapter/AdventureData';
import type { CellsOf } from '../../core/tables';
import { Label, register, Toggle } from '../../engine';
import { RankCell, type RankEntry, showPlace } from '../../guild_social/rank/rankCells';
import { serverproto } from '../../net/schema';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { ActivityCFGUtils } from '../registry/ActivityCFGUtils';
import { ActivityPage } from '../shared/ActivityPage';
import { ActivityTaskPage } from '../shared/ActivityTaskCell';
import { G_ActivityOpeningData as race } from './ActivityOpeningData';

/** The ranking as it was when the window opened, or the table of its rewards. */
export class Opening_rank_content extends ActivityPage {
  static {
    register(Opening_rank_content, 'Opening_rank_content');
  }

  private toggled: (rewards: boolean) => void = () => {};

  override InitUI(): void {
    for (const name of ['toggle_rank', 'toggle_reward']) this.part(name, Toggle).turned = () => this.showChosen();
  }

  /** `toggled` hears whether the rewards show. */
  override async Show(activityId: number, toggled: (rewards: boolean) => void): Promise<void> {
    this.toggled = toggled;
    await super.Show(activityId);
    this.showChosen();
  }

  protected refresh(): void {
    const { rank = [], self } = race.rankObj ?? {};
    this.showRows(rank);
    this.part('root_rank_self').active = Boolean(self);
    if (self) this.part('root_rank_self', item_rank_opening).UpdateContent(self);
  }

  private showChosen(): void {
    const rewards = this.part('toggle_reward', Toggle).checked;
    this.part('root_rank').active = !rewards;
    this.part('root_reward').active = rewards;
    if (rewards) {
      this.part('list_reward', InfiniteList).setRows(ActivityCFGUtils.getActivityRankRewardArray(this.m_activityId));
    }
    this.toggled(rewards);
  }
}

/** A player with the furthest level that he has cleared. */
export class item_rank_opening extends RankCell {
  static {
    register(item_rank_opening, 'item_rank_opening');
  }

  override UpdateContent(entry: Omit<RankEntry, 'score'> & { score?: unknown }): void {
    super.UpdateContent({ ...entry, score: AdventureData.Instance.getChapterNameById(Number(entry.score), true) });
    if (!entry.rank) this.part('txt_rank', Label).text = '-';
  }
}

/** What a band of places gets. */
export class item_reward_opening extends InfiniteCell {
  static {
    register(item_reward_opening, 'item_reward_opening');
  }

  override UpdateContent({ Rank, RankReward }: CellsOf<'ActivityRankCfg'>): void {
    // A band is no number, and so gets no medal.
    showPlace(this, Number(Rank), Rank.replace(';', '~'));
    void this.part('root_reward', RewardIcons).show(RankReward);
  }
}

/** The levels to clear during the race. */
export class Opening_task_content extends ActivityTaskPage {
  static {
    register(Opening_task_content, 'Opening_task_content');
  }

  protected readonly taskType = serverproto.TaskType.ServerOpening;

  protected tasks(): { Id: number }[] {
    return race.getTaskList();
  }
}
