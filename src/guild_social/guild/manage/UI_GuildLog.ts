import { register } from '../../../engine';
import type { serverproto } from '../../../net/schema';
import { showDayLog } from '../../../ui/lists/DayLog';
import { GuildPopup } from '../GuildPopup';
import { GuildLogType, LOG_LIMIT } from '../guildRules';
import type { LogLine } from './GuildLogCell';

function logLine({ eventType, opName, beOpName, eventTime }: serverproto.GuildLog): LogLine {
  const time = Math.floor(Number(eventTime) / 1000);
  return { time, eventType, name_1: opName || 'unknown', name_2: beOpName || 'unknown' };
}

/** What has happened in the guild, by days. */
export class UI_GuildLog extends GuildPopup {
  static {
    register(UI_GuildLog, 'UI_GuildLog');
  }

  override _onLoad(): void {
    this.onGuildData(this.load);
  }

  override init(): void {
    void this.load();
  }

  private async load(): Promise<void> {
    const records = await this.guilds.requestGuildLogList().catch(() => undefined);
    if (!records || !this.valid || this.pageClosed) return;
    const known = records.slice(0, LOG_LIMIT).filter(({ eventType }) => eventType in GuildLogType);
    showDayLog(this, known.map(logLine));
  }
}
