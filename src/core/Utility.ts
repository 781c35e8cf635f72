import { assets, game, host, type Node, type Picture } from '../engine';
import { DAY_MS } from './common/durations';
import { randmonNum } from './common/values';
import { logger } from './Logger';

/** For each power of a thousand. */
const units = ['', 'k', 'm', 'b', 't', 'A', 'B', 'C', 'D', 'E', 'F'];

function midnight(time: number): Date {
  const date = new Date(time);
  date.setHours(0, 0, 0, 0);
  return date;
}

/** Questions about the device, and small general functions. */
export class Utility {
  /** False only when there is surely no network. Never fails. */
  static async getNetworkStatus(): Promise<boolean> {
    try {
      return await host().isOnline();
    } catch {
      return true;
    }
  }

  /** Whether the device runs at 60 frames a second unless the player chooses otherwise. Never fails. */
  static async isHighFrameRate(): Promise<boolean> {
    if (host().platform !== 'wechat') return true;
    try {
      const { system, benchmarkLevel = 0 } = await host().device();
      return !system.toLowerCase().includes('android') || benchmarkLevel > 20;
    } catch {
      return false;
    }
  }

  /** 999, 1k, 1.23k, 2.50m: cut after two decimals, never rounded. */
  static Converter(value: number): string {
    let power = 0;
    while (value >= 1000 ** (power + 1)) power++;
    const parts = power ? 100 : 1;
    const amount = Math.floor(value / (1000 ** power / parts)) / parts;
    return `${Number.isInteger(amount) ? amount : amount.toFixed(2)}${units[power]}`;
  }

  /** Reports how long a page took to open; `startTime` is the game's clock before it. */
  static logOpenUITime(page: string | { name: string }, startTime: number): void {
    const elapsed = Math.floor(game.time - startTime);
    const color = elapsed < 300 ? 'green' : elapsed < 600 ? '#FFEB00' : 'red';
    logger.log(`%c${typeof page === 'string' ? page : page.name}:${elapsed}ms`, `color: ${color}`);
  }

  static RandomRangeInt = randmonNum;

  /** Shuffles the list itself. */
  static ArrayRandValue<T>(list: T[]): T[] {
    for (let i = 1; i < list.length; i++) {
      const j = randmonNum(0, i);
      [list[i], list[j]] = [list[j]!, list[i]!];
    }
    return list;
  }

  /** Local midnight of the day of a time in milliseconds. */
  static TimeFormat(time: number): Date {
    return midnight(time);
  }

  /** Milliseconds of the device's clock. */
  static TimeStamp(): number {
    return host().wallClock();
  }

  /** Fills up with zeros on the left to as many digits as `width` has: 10 stands for two. */
  static FormatZeroPad(value: number, width = 10): string {
    return String(value).padStart(String(width).length, '0');
  }

  /** Follows child names separated by "/". */
  static FindChildByPath(node: Node, path: string): Node | null {
    return node.child(path);
  }

  /** Whether today is a later day than that of a time in milliseconds. */
  static IsTomorrow(time: number): boolean {
    // Rounded, since the days around a change of the clocks are an hour shorter or longer.
    return Math.round((midnight(host().wallClock()).getTime() - midnight(time).getTime()) / DAY_MS) >= 1;
  }

  /** Whether a sign-in at that time (0 for never) was today. */
  static IsTodaySigIn(time: number): boolean {
    return time !== 0 && !Utility.IsTomorrow(time);
  }

  /** Calls back with an image from anywhere on the web, or with nothing when it cannot be had. */
  static LoadUrlTexture(url: string, callback: (picture?: Picture) => void): void {
    assets.remotePicture(url).then(callback, () => callback());
  }
}
