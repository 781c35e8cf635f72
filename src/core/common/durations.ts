import { i18nLanguage } from '../language';

/** Texts of durations. Seconds may have a fraction; every field is rounded down. */

export const MINUTE_SECONDS = 60;
export const HOUR_SECONDS = 3600;
export const DAY_SECONDS = 86_400;
/** A day in milliseconds. */
export const DAY_MS = 86_400_000;

/** At least two digits. */
function two(value: number): string {
  return String(value).padStart(2, '0');
}

/** Whole days, and the hours, minutes and seconds beyond them. */
export function splitDuration(seconds: number): { d: number; h: number; m: number; s: number } {
  const whole = Math.max(0, Math.floor(seconds));
  return {
    d: Math.floor(whole / DAY_SECONDS),
    h: Math.floor((whole % DAY_SECONDS) / HOUR_SECONDS),
    m: Math.floor((whole % HOUR_SECONDS) / MINUTE_SECONDS),
    s: whole % MINUTE_SECONDS,
  };
}

/** hh:mm:ss, where the hours may pass 24. */
export function sec2Time(seconds: number): string {
  const { d, h, m, s } = splitDuration(seconds);
  return `${two(d * 24 + h)}:${two(m)}:${two(s)}`;
}

/** hh:mm:ss, optionally without the hours while they are 0. */
export function countdownTime(seconds: number, hideZeroHours = false): string {
  return hideZeroHours && seconds < HOUR_SECONDS ? secToClock2(seconds) : sec2Time(seconds);
}

/** Whole days from one day on, below that hh:mm:ss. */
export function secToClock(seconds: number): string {
  const days = splitDuration(seconds).d;
  if (days >= 365) return '大于1年';
  return days >= 1 ? `${days}${i18nLanguage('txt_day')}` : sec2Time(seconds);
}

/** dd:hh:mm:ss */
export function secToClock1(seconds: number): string {
  const { d, h, m, s } = splitDuration(seconds);
  return [d, h, m, s].map(two).join(':');
}

/** mm:ss within the hour. */
export function secToClock2(seconds: number): string {
  const { m, s } = splitDuration(seconds);
  return `${two(m)}:${two(s)}`;
}

/** Days, hours and minutes from one day on, below that as `secToClock`. */
export function secToClock3(seconds: number): string {
  const { d, h, m } = splitDuration(seconds);
  return seconds > DAY_SECONDS ? `${d}天${h}小时${m}分` : secToClock(seconds);
}

/** d:h:m:s without leading zeros. */
export function secToClock4(seconds: number): string {
  const { d, h, m, s } = splitDuration(seconds);
  return [d, h, m, s].join(':');
}

/** Days and hours from one day on, below that hh:mm:ss. */
export function formatRemainingTime(duration: number, inMilliseconds = false): string {
  const seconds = inMilliseconds ? duration / 1000 : duration;
  const { d, h } = splitDuration(seconds);
  return d >= 1 ? `${d}天${two(h)}小时` : sec2Time(seconds);
}

/** The two largest units; a second one that is 0 is left out. */
export function clockToLeftTimeText(seconds: number): string {
  const { d, h, m } = splitDuration(seconds);
  const fields = [
    [d, 'txt_day'],
    [h, 'txt_hour'],
    [m, 'txt_minute'],
  ] as const;
  const first = fields.findIndex(([value]) => value >= 1);
  if (first < 0) return `${i18nLanguage('txt_lessthan')}1${i18nLanguage('txt_minute')}`;
  return fields
    .slice(first, first + 2)
    .filter(([value]) => value >= 1)
    .map(([value, unit]) => two(value) + i18nLanguage(unit))
    .join('');
}

/** What is left of something valid for `days` days from `start` (milliseconds), at the time `now` (seconds). */
export function validityText(days: number, start: number, now: number): string {
  const left = days * DAY_SECONDS - (now - Math.floor(start / 1000));
  const { d, h, m, s } = splitDuration(left);
  if (d >= 1) return `${two(d)}天${two(h)}小时`;
  if (h >= 1) return `${two(h)}小时${two(m)}分`;
  return left > MINUTE_SECONDS ? `${two(m)}分${two(s)}秒` : '即将过期';
}
