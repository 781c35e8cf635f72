import { App } from '../../core/App';
import { registerData } from '../../core/DataMgr';
import { EFreeUse, EGlobalId, EUnlockId, ONLINE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { player } from '../../data/player';
import { ShareRegister } from '../../guild_social/share/ShareRegister';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';

/** The turns of the prize wheel that are left, and when the next one is due. */
export class OnlinePrizeData {
  static readonly Instance = new OnlinePrizeData();

  max = 0;
  /** The `DropCfg` row of each claim's wheel. */
  rewardIds: number[] = [];
  roleRewards: serverproto.RoleOnlineRewards | undefined;

  init(): void {
    this.max = Number(TableHelper.getGlobalValue(EGlobalId.onlinePrizeTurnsPerDay));
    this.rewardIds = String(TableHelper.getGlobalValue(EGlobalId.onlinePrizeDrops)).split(':').map(Number);
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.UnRegisterAll(this);
    GameEvent.UnRegisterAll(this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ONLINE_REWARDS_CHANGE_NTF, this.onChange, this);
  }

  clear(): void {
    this.roleRewards = undefined;
  }

  /** Claims left. */
  get chance(): number {
    return this.roleRewards ? Math.max(0, this.max - this.roleRewards.curCnt) : 0;
  }

  /** Server milliseconds. */
  get next_time(): number {
    return Number(this.roleRewards?.nextTime ?? 0);
  }

  getCanGet(): boolean {
    if (App.instance.isAudit || !this.chance || TimeMgr.Instance.serverTime < this.next_time) return false;
    return player.isFunUnlock(EUnlockId.onlinePrize);
  }

  /** Item and count of each sector of the next claim's wheel. */
  getNowRewards(): { key: number; val: number }[] {
    const id = this.rewardIds[this.roleRewards?.curCnt ?? 0];
    const sectors = id ? TableHelper.getConfig('DropCfg', id)?.Drop1.split(';') : undefined;
    return (sectors ?? []).map(sector => {
      const [, key = 0, val = 0] = sector.split(':').map(Number);
      return { key, val };
    });
  }

  /** Rejects with a `Refusal`. */
  getPrize(): Promise<serverproto.SCOnlineRewardClaimAck> {
    return request('ONLINE_REWARD_CLAIM');
  }

  private onStartup({ roleOnlineReward }: serverproto.SCStartupInfoNtf): void {
    this.onChange({ data: roleOnlineReward });
  }

  private onChange({ data }: Pick<serverproto.SCOnlineRewardsChangeNtf, 'data'>): void {
    this.roleRewards = data ?? undefined;
    EventMgr.Instance.GameEvent.Dispatch(ONLINE_MSG.CHANGE);
  }
}

registerData('OnlinePrizeData', () => OnlinePrizeData.Instance);
ShareRegister.register(EFreeUse.onlinePrize, () => OnlinePrizeData.Instance.chance, ONLINE_MSG.CHANGE);
