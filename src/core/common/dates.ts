import { host } from '../../engine';

/** The device's calendar. Unix times are in seconds unless the name tells otherwise. */

export interface Ydhms {
  Y: number;
  /** 1 to 12. */
  M: number;
  D: number;
  h: number;
  m: number;
  s: number;
}

export function getYdhms(time: number): Ydhms {
  const date = new Date(time * 1000);
  return {
    Y: date.getFullYear(),
    M: date.getMonth() + 1,
    D: date.getDate(),
    h: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
  };
}

function join(fields: number[], separator: string): string {
  return fields.map(field => String(field).padStart(2, '0')).join(separator);
}

/** hh:mm:ss */
export function clockTime(time: number): string {
  const { h, m, s } = getYdhms(time);
  return join([h, m, s], ':');
}

/** YYYY-MM-DD hh:mm:ss */
export function dayClockTime(time: number): string {
  const { Y, M, D } = getYdhms(time);
  return `${join([Y, M, D], '-')} ${clockTime(time)}`;
}

/** The time of a text as `dayClockTime` writes it; NaN for any other. */
export function strtotime(text: string): number {
  const fields = /^(\d{4})-(\d{1,2})-(\d{1,2}) (\d{1,2}):(\d{1,2}):(\d{1,2})$/.exec(text.trim())?.slice(1).map(Number);
  if (!fields) return Number.NaN;
  const [Y, M, D, h, m, s] = fields as [number, number, number, number, number, number];
  const date = new Date(Y, M - 1, D, h, m, s);
  const exists = date.getMonth() === M - 1 && date.getDate() === D && h < 24 && m < 60 && s < 60;
  return exists ? Math.floor(date.getTime() / 1000) : Number.NaN;
}

export function isSameDay(a: number, b: number): boolean {
  return dayClockTime(a).slice(0, 10) === dayClockTime(b).slice(0, 10);
}

/** Whole Unix seconds of the device's clock. */
export function getUnixTimeStamp(date?: Date): number {
  return Math.floor((date?.getTime() ?? host().wallClock()) / 1000);
}

/** The same in milliseconds; the part below a second is dropped. */
export function getUnixTimeStampBig(date?: Date): number {
  return getUnixTimeStamp(date) * 1000;
}

/** Tells a Unix time in milliseconds from one in seconds. */
export function isMilliseconds(time: number): boolean {
  return time > 1e12;
}
