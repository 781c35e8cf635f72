import { strToKv } from '../../core/cellText';
import { clamp } from '../../core/common/numbers';
import { makeData } from '../../core/DataMgr';
import { ADVENTURE_AFK_MSG, EGlobalId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { SingleBase } from '../../core/SingleFactory';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { showFailure } from '../../ui/feedback/failure';
import { GameMgr } from '../../ui/GameMgr';

/** What the role gathers while time passes: bounty chests, and treasure for the time itself. Only notices change it. */
export class AdventureAFKData extends SingleBase {
  private m_box_count = 0;
  private m_box_count_limit = 0;
  /** Server seconds. */
  private m_box_next_get_time = 0;
  /** Server seconds; 0 while no idle time counts. */
  private m_idle_begin_time = 0;
  private m_idle_speedUp_left_num = 0;
  /** Of several buttons that claim the same the first one counts. */
  private claiming = false;

  override init(): void {
    super.init();
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_HANGING_BOX_NTF, this.onRecord, this);
  }

  override clear(): void {
    super.clear();
    this.claiming = false;
    this.take(new serverproto.RoleHanging());
  }

  getBoxNum(): { num: number; limit: number } {
    return { num: this.m_box_count, limit: this.m_box_count_limit };
  }

  getBoxNumNextRefreshTime(): number {
    return this.m_box_next_get_time;
  }

  getBoxNumNextRefreshTimeLeftTime(): number {
    return Math.max(0, this.m_box_next_get_time - TimeMgr.Instance.serverTimeSec);
  }

  /** In seconds. */
  getIdleTotalTime(): { time: number; limit: number } {
    const limit = Number(TableHelper.getGlobalValue(EGlobalId.maxIdleSeconds));
    const begun = this.m_idle_begin_time;
    return { time: begun && clamp(TimeMgr.Instance.serverTimeSec - begun, 0, limit), limit };
  }

  /** The rates of the levels are written for this many minutes; less idle time is not worth a claim. */
  get rateMinutes(): number {
    return Number(TableHelper.getGlobalValue(EGlobalId.idleRateMinutes));
  }

  getFastIdleLeftNum(): number {
    return this.m_idle_speedUp_left_num;
  }

  getFastIdleCost(): { Id: number; num: number } {
    const costs = strToKv(TableHelper.getGlobalValue(EGlobalId.fastIdlePrices));
    const used = Number(TableHelper.getGlobalValue(EGlobalId.fastIdlesPerDay)) - this.m_idle_speedUp_left_num;
    const { key, val } = costs[used] ?? costs.at(-1)!;
    return { Id: key, num: val };
  }

  /**
   * Claims the chests, the treasure or both (`HangingRewardTyp`), and shows the rewards or the refusal. Does nothing while
   * something is being claimed.
   */
  requestGetReward(typ: number, done?: (success: boolean) => void): Promise<boolean> {
    return this.claim(() => request('HANGING_REWARD', { typ }), done);
  }

  /** Buys an hour of treasure. */
  requestSpeedUpIdleReward(done?: (success: boolean) => void): Promise<boolean> {
    return this.claim(() => request('HANGING_FIND_SPD_UP'), done);
  }

  private async claim(
    ask: () => Promise<{ rewardList: serverproto.KeyValueType[] }>,
    done?: (success: boolean) => void,
  ): Promise<boolean> {
    if (this.claiming) return false;
    this.claiming = true;
    const granted = await ask().catch(showFailure);
    this.claiming = false;
    if (granted?.rewardList.length) GameMgr.Instance.showReward(granted.rewardList);
    done?.(Boolean(granted));
    if (granted) announce();
    return Boolean(granted);
  }

  private onStartup({ roleHanging }: serverproto.SCStartupInfoNtf): void {
    this.onRecord(roleHanging ?? new serverproto.RoleHanging());
  }

  private onRecord(record: serverproto.RoleHanging): void {
    logger.log('[AdventureAFKData]', record);
    this.take(record);
    announce();
  }

  private take(record: serverproto.RoleHanging): void {
    this.m_box_count = record.boxCount;
    this.m_box_count_limit = record.maxBoxCount;
    this.m_box_next_get_time = Number(record.nextGetTime);
    this.m_idle_begin_time = Number(record.findBeginTime);
    this.m_idle_speedUp_left_num = record.findCount;
  }
}

function announce(): void {
  EventMgr.Instance.GameEvent.Dispatch(ADVENTURE_AFK_MSG.EVENT, ADVENTURE_AFK_MSG.ON_DATA_UPDATE);
}

export const G_AdventureAFKData = makeData('AdventureAFKData', AdventureAFKData);
