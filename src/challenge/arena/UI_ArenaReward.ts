import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, Toggle } from '../../engine';
import type { RankRewardRow } from '../../guild_social/rank/rankCells';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { MiddleWindow } from '../../ui/window/MiddleWindow';

/** What the arena's ranks get each day and each week. */
export class UI_ArenaReward extends MiddleWindow {
  static {
    register(UI_ArenaReward, 'UI_ArenaReward');
  }

  override _onLoad(): void {
    for (const name of ['daily', 'week']) this.part(name, Toggle).turned = on => on && this.fill(name === 'week');
  }

  override init(): void {
    this.part('daily', Toggle).setSilently(true);
    this.part('week', Toggle).setSilently(false);
    this.fill(false);
  }

  private fill(weekly: boolean): void {
    const bands = TableHelper.getAllRows('ArenaCfg')
      .filter(({ config }) => config.DayReward && config.WeekReward)
      .map(({ config }): RankRewardRow => {
        const [start = 0, end = start] = String(config.ArenaLevelScore).split(';').map(Number);
        return { config: { Rank: { start, end }, Reward: weekly ? config.WeekReward : config.DayReward } };
      });
    this.part('scrollView', InfiniteList).setRows(bands, true);
    this.part('lb_tip', Label).text = i18nLanguage(weekly ? 'txt_Arena_week_award' : 'txt_Arena_day_award');
  }
}
