import { i18nLanguage } from '../../../core/language';
import { escapeText, prefab, register } from '../../../engine';
import { colors } from '../../../ui/kit';
import { DayLogCell, DayLogItem, DayLogLine, type TimedLine } from '../../../ui/lists/DayLog';
import type { GuildLogType } from '../guildRules';

export interface LogLine extends TimedLine {
  eventType: GuildLogType;
  name_1: string;
  name_2: string;
}

const highlighted = (name: string) => `<color=${colors.green}>${escapeText(name)}</color>`;

/** One event of the log with its time. */
export class GuildLogItem extends DayLogItem<LogLine> {
  static {
    register(GuildLogItem, 'GuildLogItem');
  }

  protected describe({ eventType, name_1, name_2 }: LogLine): string {
    return i18nLanguage(`Guild_Log_${eventType}`, { name_1: highlighted(name_1), name_2: highlighted(name_2) });
  }
}

const lineLayout = prefab(() => <DayLogLine name="guild_log_item" use={GuildLogItem} />);

/** The events of one day. */
export class GuildLogCell extends DayLogCell {
  static {
    register(GuildLogCell, 'GuildLogCell');
  }

  protected readonly lineLayout = lineLayout;
}
