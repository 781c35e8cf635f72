import { register } from '../../../engine';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { GuildPopup } from '../GuildPopup';
import { GuildLogCell } from './GuildLogCell';
import { type LogDay, logDays } from './logDays';

/** What has happened in the guild, by days. */
export class UI_GuildLog extends GuildPopup {
  static {
    register(UI_GuildLog, 'UI_GuildLog');
  }

  override init(): void {
    this.part('root_empty').active = this.part('root_list').active = false;
    void this.load();
  }

  private async load(): Promise<void> {
    const records = await this.guilds.requestGuildLogList().catch(() => []);
    if (this.valid && !this.pageClosed) this.showDays(logDays(records));
  }

  private showDays(days: readonly LogDay[]): void {
    // Lines may wrap, so each day is measured once on a cell that nobody sees.
    const template = this.part('template', GuildLogCell);
    const heights = days.map(day => {
      template.UpdateContent(day);
      return template.GetCellSize();
    });
    this.part('root_empty').active = days.length === 0;
    this.part('root_list').active = days.length > 0;
    this.part('root_list', InfiniteList).Init({
      GetCellNumber: () => days.length,
      GetCellSize: index => heights[index]!,
      GetCellData: index => days[index],
    });
  }
}
