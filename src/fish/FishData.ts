import { supplyBattle } from '../battle/battleSources';
import { strToPair } from '../core/cellText';
import { registerData } from '../core/DataMgr';
import { E_FundType, EGlobalId, EItemId, EItemType, EUnlockId, FISH_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { TableHelper } from '../core/TableHelper';
import { supplyItemType } from '../data/counts';
import { player } from '../data/player';
import { CMD, type serverproto } from '../net/schema';
import { PayData } from '../shop/pay/PayData';
import { E_REDPOINT_TYPE } from '../ui/redpoint/item_redpoint';
import type { BadgeLook } from '../ui/redpoint/showRedPoint';
import { FishLoop } from './FishLoop';

/** Fishing: the record that the server keeps, the requests, and the casting loop. */
export class FishData extends FishLoop {
  static readonly Instance = new FishData();

  /** Questions that the player has not switched off: before a catch that would raise the fight power is broken down, */
  _powerLowTips = true;
  /** and before a fish is replaced by a weaker one and lost. */
  _powerLowTips_auto = true;

  init(): void {
    this.clear();
    this.speedAdd = Number(TableHelper.getGlobalValue(EGlobalId.fishingCardSpeed)) || 1;
    this.rodRes = Number(TableHelper.getGlobalValue(EGlobalId.rodLevelPriceItem));
    this.boxRes = Number(TableHelper.getGlobalValue(EGlobalId.tankLevelPriceItem));
    this.fishSpineTime = TableHelper.getTableRow('GlobalCfg', EGlobalId.fishingAnimationSeconds)?.fishSpineTime ?? [];
    const price = strToPair(`${TableHelper.getGlobalValue(EGlobalId.fishOrdersRefreshPrice) ?? ''}`);
    ({ key: this.refreshRes, val: this.refreshResNum } = price);
    this.identification = undefined;

    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_FISHING_INFO_CHANGE_NTF, this.onChange, this);
  }

  /** Drops the state of the player who signed out, and ends the fishing. */
  clear(): void {
    this.roleFishing = undefined;
    this.endSession();
  }

  /** The badge of the main screen's fishing button. */
  get fishRed(): BadgeLook {
    if (!player.isFunUnlock(EUnlockId.fishing)) return undefined;
    if (this.pendingCatch && this.fishing && this.fishChecked) return E_REDPOINT_TYPE.FISH;
    if (this.haveFinishOrder || this.privilegeReward || PayData.Instance.isFundReceiveReward(E_FundType.fund_fish))
      return true;
    const canFish = this.baitNum(EItemId.bait01) > 0 && !this.autoModeStart;
    return (canFish || this.canRaiseRod || this.canRaiseTank) && 'hint';
  }

  /** Comes again after a lost connection, when windows may be open. */
  private onStartup({ roleFishing }: serverproto.SCStartupInfoNtf): void {
    this.take(roleFishing);
  }

  private onChange({ fishing }: serverproto.SCFishingInfoChangeNtf): void {
    this.take(fishing);
  }

  private take(record: serverproto.RoleFishing | null | undefined): void {
    this.roleFishing = record ?? undefined;
    EventMgr.Instance.GameEvent.Dispatch(FISH_MSG.CHANGE);
  }
}

registerData('FishData', () => FishData.Instance);
supplyBattle({ fishSkills: () => FishData.Instance.fishSkill.map(({ config }) => config.Id) });
supplyItemType({ [EItemType.fish_food]: itemId => FishData.Instance.baitNum(itemId) });
