import { G_TimerData } from '../../../core/TimerData';
import type { serverproto } from '../../../net/schema';
import { GuildLogType, LOG_LIMIT } from '../guildRules';

export interface LogLine {
  /** Unix seconds. */
  time: number;
  eventType: GuildLogType;
  name_1: string;
  name_2: string;
}

export interface LogDay {
  /** Such as "2025-03-07", in the server's time zone. */
  date: string;
  list: LogLine[];
}

/** The log by days, in the order in which the days first appear. */
export function logDays(records: readonly serverproto.GuildLog[]): LogDay[] {
  const days = new Map<string, LogLine[]>();
  for (const { eventType, opName, beOpName, eventTime } of records.slice(0, LOG_LIMIT)) {
    if (!(eventType in GuildLogType)) continue;
    const time = Math.floor(Number(eventTime) / 1000);
    const { year, month, day } = G_TimerData.convertTimestampToTimeZone(time);
    const date = `${year}-${month}-${day}`;
    const line = { time, eventType, name_1: opName || 'unknown', name_2: beOpName || 'unknown' };
    days.set(date, [...(days.get(date) ?? []), line]);
  }
  return [...days].map(([date, list]) => ({ date, list }));
}
