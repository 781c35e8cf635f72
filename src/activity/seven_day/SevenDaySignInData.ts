import { makeData } from '../../core/DataMgr';
import { ERewardStatus, SEVEN_DAY_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { showingRewards } from '../shared/rewards';

/** One reward for each of a new player's first seven days. The server says which can be claimed. */
export class SevenDaySignInData extends SingleBase {
  readonly __signInDays__ = 7;
  private statuses: readonly ERewardStatus[] = [];

  override init(): void {
    super.init();
    const { NetEvent } = EventMgr.Instance;
    const onStartup = ({ roleSevenDay }: serverproto.SCStartupInfoNtf) => this.setData(roleSevenDay?.sevenDay ?? []);
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, onStartup, this);
    NetEvent.Register(CMD.SC_SEVEN_DAY_NTF, ({ sevenDay }: serverproto.SCSevenDayNtf) => this.setData(sevenDay), this);
  }

  override clear(): void {
    this.statuses = [];
  }

  setData(statuses: readonly ERewardStatus[]): void {
    this.statuses = statuses.slice(0, this.__signInDays__);
    EventMgr.Instance.GameEvent.Dispatch(SEVEN_DAY_MSG.EVENT, SEVEN_DAY_MSG.ON_DATA_UPDATE);
  }

  /** Days count from 1. */
  getDayStatus(day: number): ERewardStatus {
    return this.statuses[day - 1] ?? ERewardStatus.NONE;
  }

  /** How many days were claimed. */
  getAllSignInDays(): number {
    return this.statuses.filter(status => status === ERewardStatus.RECIEVED).length;
  }

  getCanSignInDays(): number {
    return this.statuses.filter(status => status === ERewardStatus.CAN_RECIEVE).length;
  }

  /** Claims a day and shows its reward. Rejects with a `Refusal`. */
  requestSignIn(day: number): Promise<serverproto.SCSevenDayRewardAck> {
    return showingRewards(request('SEVEN_DAY_REWARD', { index: day - 1 }));
  }
}

export const G_SevenDaySignInData = makeData('SevenDaySignInData', SevenDaySignInData);
