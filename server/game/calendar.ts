export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
export const WEEK = 7 * DAY;

/** How far the server's time zone lies east of UTC. */
export const ZONE_OFFSET = 8 * HOUR;
const RESET_HOUR = 5;
const DAY_SHIFT = ZONE_OFFSET - RESET_HOUR * HOUR;
/** 1 January 1970 was a Thursday. */
const FIRST_WEEKDAY = 4;

/** A time of day in the server's time zone: daily, or weekly with a `weekday` (0 is Sunday). */
export interface TimeOfDay {
  hour: number;
  minute?: number;
  weekday?: number;
}

/** Days, weeks and months of the game. They begin at five o'clock, weeks on Monday. All times are milliseconds. */
export const calendar = {
  day: (time: number): number => Math.floor((time + DAY_SHIFT) / DAY),

  week: (time: number): number => Math.floor((calendar.day(time) + FIRST_WEEKDAY - 1) / 7),

  month(time: number): number {
    const date = new Date(time + DAY_SHIFT);
    return date.getUTCFullYear() * 12 + date.getUTCMonth();
  },

  /** When the day with this number begins. */
  dayStart: (day: number): number => day * DAY - DAY_SHIFT,

  /** When the day, the week and the month of a time began, and when the next day and week do. */
  thisDay: (time: number): number => calendar.dayStart(calendar.day(time)),

  thisWeek: (time: number): number => calendar.nextWeek(time) - WEEK,

  thisMonth: (time: number): number => Date.UTC(1970, calendar.month(time) - 1970 * 12) - DAY_SHIFT,

  nextDay: (time: number): number => calendar.dayStart(calendar.day(time) + 1),

  nextWeek: (time: number): number => calendar.next({ hour: RESET_HOUR, weekday: 1 }, time),

  /** The first such time that is later than `after`. */
  next({ hour, minute = 0, weekday }: TimeOfDay, after: number): number {
    const period = weekday === undefined ? DAY : WEEK;
    const first = ((weekday ?? FIRST_WEEKDAY) - FIRST_WEEKDAY) * DAY + hour * HOUR + minute * MINUTE - ZONE_OFFSET;
    return first + (Math.floor((after - first) / period) + 1) * period;
  },

  /** The last midnight up to a time. */
  midnight: (time: number): number => calendar.next({ hour: 0 }, time) - DAY,

  /** The day of a zone, from 1. As in the client, these days change at midnight. */
  zoneDay: (openTime: number, time: number): number =>
    Math.max(1, (calendar.midnight(time) - calendar.midnight(openTime)) / DAY + 1),
};
