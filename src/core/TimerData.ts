import { DAY_SECONDS } from './common/durations';
import { makeData } from './DataMgr';
import { COMMON_MSG } from './Enums';
import { EventMgr } from './EventMgr';
import { SingleBase } from './SingleFactory';
import { SC_STARTUP_INFO_NTF, TimeMgr, type Whole } from './TimeMgr';

/** The hour at which the game's days begin. */
const FIRST_HOUR = 5;
/** Milliseconds by which the client's clock may be ahead: requests at the new day must not get the old one. */
const CLOCK_ERROR = 2000;

/** A moment in the server's zone. All but the year have two digits. */
export interface ServerDate {
  year: string;
  month: string;
  day: string;
  hour: string;
  minute: string;
  second: string;
}

/** What the server answers when it is asked for the time. */
export interface ServerClock {
  /** Unix milliseconds. */
  serverTime: Whole;
  /** Seconds that its zone lies east of UTC. */
  timeOffset: number;
}

/** The calendar of the server's zone, where a day ends for everybody at the same moment. */
export class TimerData extends SingleBase {
  /** Asks the server for its clock; nothing when no answer came. Set by the socket client. */
  fetchClock: () => Promise<ServerClock | undefined> = async () => undefined;

  /** The server's time in the last answer. */
  m_time: number | undefined;
  /** Seconds east of UTC. */
  m_timeOffset = 28_800;
  /** When the game's day ends. */
  private today: number | undefined;

  /** Unix milliseconds; absent before the first answer. */
  get __time__(): number | undefined {
    return this.m_time === undefined ? undefined : TimeMgr.Instance.serverTime;
  }

  override init(): void {
    super.init();
    EventMgr.Instance.NetEvent.Register(SC_STARTUP_INFO_NTF, this.onStartup, this);
  }

  override clear(): void {
    super.clear();
    this.m_time = undefined;
    this.today = undefined;
    TimeMgr.Instance.unschedule(this.followDay);
  }

  private onStartup(): void {
    void this.requestServerTime();
    TimeMgr.Instance.unschedule(this.followDay);
    TimeMgr.Instance.schedule(this.followDay, 1);
  }

  private readonly followDay = (): void => {
    const end = this.dayEnd(TimeMgr.Instance.serverTime - CLOCK_ERROR, FIRST_HOUR);
    const isNew = this.today !== undefined && end > this.today;
    this.today = end;
    if (isNew) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.NEW_DAY);
  };

  /** Asks for the server's clock. `callback` is only called when an answer came. */
  async requestServerTime(callback?: () => void): Promise<void> {
    const clock = await this.fetchClock();
    // A refusal tells no time.
    if (!clock || !Number(clock.serverTime)) return;
    this.m_time = Number(clock.serverTime);
    this.m_timeOffset = clock.timeOffset;
    TimeMgr.Instance.serverTime = this.m_time;
    const { year, month, day, hour, minute, second } = this.convertTimestampToTimeZone(this.m_time / 1000);
    console.log('[ServerTime]', this.m_time, `[${year}-${month}-${day} ${hour}:${minute}:${second}]`);
    callback?.();
  }

  /** The calendar date of Unix seconds in the server's zone. */
  convertTimestampToTimeZone(seconds: number): ServerDate {
    const shifted = new Date((seconds + this.m_timeOffset) * 1000);
    const two = (value: number) => String(value).padStart(2, '0');
    return {
      year: String(shifted.getUTCFullYear()),
      month: two(shifted.getUTCMonth() + 1),
      day: two(shifted.getUTCDate()),
      hour: two(shifted.getUTCHours()),
      minute: two(shifted.getUTCMinutes()),
      second: two(shifted.getUTCSeconds()),
    };
  }

  /** Whether two times in milliseconds fall on one day of the server; without a second one, whether the first is today. */
  checkSameDay(a: number, b?: number): boolean {
    const other = b || this.__time__;
    if (other === undefined) return false;
    return this.dayEnd(a) === this.dayEnd(other);
  }

  /** When the server's day that holds a time ends, if days begin at `hour` of its zone. Both in Unix milliseconds. */
  dayEnd(time: number, hour = 0): number {
    const shift = this.m_timeOffset - hour * 3600;
    return ((Math.floor((time / 1000 + shift) / DAY_SECONDS) + 1) * DAY_SECONDS - shift) * 1000;
  }
}

export const G_TimerData = makeData('TimerData', TimerData);
