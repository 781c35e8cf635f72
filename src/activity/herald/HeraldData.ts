import { makeData } from '../../core/DataMgr';
import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';

export type HeraldRow = CellsOf<'FunHeraldCfg'>;

/** The functions that are announced ahead. Each pays a reward once, when it is open. */
export class HeraldData extends SingleBase {
  private claimed = new Set<number>();

  get rows(): HeraldRow[] {
    return TableHelper.getAllConfigs('FunHeraldCfg');
  }

  override init(): void {
    super.init();
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_HERALD_CHANGE_NTF, this.onChange, this);
  }

  override clear(): void {
    this.claimed.clear();
  }

  isReceived(id: number): boolean {
    return this.claimed.has(id);
  }

  canClaim({ Id, FunUnloeckID }: HeraldRow): boolean {
    return !this.isReceived(Id) && player.isFunUnlock(FunUnloeckID);
  }

  isHaveReward(): boolean {
    return this.rows.some(row => this.canClaim(row));
  }

  isReceivedAll(): boolean {
    return !this.getFirstUnReceiveCfg();
  }

  getFirstUnReceiveCfg(): HeraldRow | undefined {
    return this.rows.find(({ Id }) => !this.isReceived(Id));
  }

  /** Rejects with a `Refusal`. */
  sendHeraldClaimRewardsReq(heraldClaimId: number): Promise<serverproto.SCHeraldClaimRewardsAck> {
    return request('HERALD_CLAIM_REWARDS', { heraldClaimId });
  }

  /** It also comes after a lost connection, which may have taken a notice with it. */
  private onStartup({ roleHerald }: serverproto.SCStartupInfoNtf): void {
    this.onChange({ data: roleHerald });
  }

  private onChange({ data }: Partial<serverproto.SCHeraldChangeNtf>): void {
    this.claimed = new Set(data?.claimedList.map(({ id }) => id));
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.HERALD_CHANGE);
  }
}

export const G_HeraldData = makeData('HeraldData', HeraldData);
