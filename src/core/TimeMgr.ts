import { Component, game, Node, register } from '../engine';
import { DAY_MS } from './common/durations';
import { EventMgr } from './EventMgr';
import { logger } from './Logger';

/** Id of the notice with which the server pushes a role after a login. */
export const SC_STARTUP_INFO_NTF = 6011;

/** A number, or the exact 64-bit value of a server message. */
export type Whole = number | { toString(): string };

interface StartupTimes {
  serverTime: Whole;
  createTime: Whole;
  serviceStartTime: Whole;
}

const hour = 3_600_000;

/**
 * The server's clock, held as its distance from the game's own clock, and waits for everyone.
 * Its node stays for the whole run, so timers on `Instance` outlive any window.
 */
export class TimeMgr extends Component {
  static {
    register(this, 'TimeMgr');
  }

  private static instance: TimeMgr | undefined;

  /** Milliseconds that the server's clock is ahead of the game's. */
  private _diffTime = 0;

  /** Unix seconds at which the game server opened; 0 until a role is there. */
  serviceStartTime = 0;

  /** Unix milliseconds at which the role was made; absent until a role is there. */
  createTime: number | undefined;

  /** The clock of the main scene, or one of its own where there is no scene. */
  static get Instance(): TimeMgr {
    if (!TimeMgr.instance?.valid) {
      const node = new Node('TimeMgr');
      game.keep(node);
      return node.add(TimeMgr);
    }
    return TimeMgr.instance;
  }

  override onLoad(): void {
    TimeMgr.instance = this;
    EventMgr.Instance.NetEvent.Register(SC_STARTUP_INFO_NTF, this.onStartup, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.NetEvent.UnRegisterAll(this);
  }

  /** Unix milliseconds. */
  get serverTime(): number {
    return game.time + this._diffTime;
  }

  set serverTime(value: Whole) {
    this._diffTime = Number(value) - game.time;
  }

  /** Whole Unix seconds. */
  get serverTimeSec(): number {
    return Math.floor(this.serverTime / 1000);
  }

  onStartup(notice: StartupTimes): void {
    this.serverTime = notice.serverTime;
    this.createTime = Number(notice.createTime);
    this.serviceStartTime = Math.floor(Number(notice.serviceStartTime) / 1000);
    logger.log('serverTime', this.serverTime);
    logger.log('serviceStartTime', this.serviceStartTime);
  }

  /** Waits for a time in seconds: 0 until the next frame, less than 0 not at all. */
  awaitTime(seconds = 0): Promise<void> {
    if (seconds < 0) return Promise.resolve();
    return new Promise(resolve => this.scheduleOnce(resolve, seconds));
  }

  /** Days since the server opened, the first being 1. They change at midnight, `timeOffset` seconds east of UTC. */
  getOpenServerDays(timeOffset: number): number {
    return this.getOpenServerDaysOffset5Clock(-timeOffset / 3600);
  }

  /** The same with days that begin at this hour of UTC. */
  getOpenServerDaysOffset5Clock(hours = 5): number {
    const dayOf = (time: number) => Math.floor((time - hours * hour) / DAY_MS);
    return Math.max(dayOf(this.serverTime) - dayOf(this.serviceStartTime * 1000), 0) + 1;
  }
}

/** Seconds until a server time in milliseconds; 0 when it has passed. */
export const secondsUntil = (time: Whole = 0): number =>
  Math.max(0, (Number(time) - TimeMgr.Instance.serverTime) / 1000);
