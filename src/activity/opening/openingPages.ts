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

/** The score of the race is the id of the furthest level cleared. */
function withLevelName({ rank, score, briefInfo }: serverproto.PlayerRankInfo): RankEntry {
  return { rank, briefInfo, score: AdventureData.Instance.getChapterNameById(Number(score), true) };
}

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
    this.showRows(rank.map(withLevelName));
    this.part('root_rank_self').active = Boolean(self);
    if (self) this.part('root_rank_self', item_rank_opening).UpdateContent(withLevelName(self));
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

/** A place of the race; also the player's own, which may be none. */
export class item_rank_opening extends RankCell {
  static {
    register(item_rank_opening, 'item_rank_opening');
  }

  override UpdateContent(entry: RankEntry): void {
    super.UpdateContent(entry);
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
