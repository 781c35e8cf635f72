import { OnlinePrizeData } from '../../activity/online_prize/OnlinePrizeData';
import { CARD_MSG, HOME_MSG, ONLINE_MSG, PET_MSG, SHARE_MSG, TALENT_MSG } from '../../core/Enums';
import { type EventId, EventMgr } from '../../core/EventMgr';
import { Helper } from '../../core/Helper';
import { G_TimerData } from '../../core/TimerData';
import { RoleData } from '../../hero/RoleData';
import { CardsData } from '../../mount_card/card/CardsData';
import { TalentData } from '../../partner_talent/talent/TalentData';
import { G_PetData } from '../../pet/PetData';
import { TerritoryData } from '../../territory/TerritoryData';

/** Gives nothing while the feature's data has not arrived. */
type Getter = () => number | undefined;

/** Where one function keeps its free uses. Turns the feature's own change event into `SHARE_MSG.DATA_CHANGE`. */
export class ShareRegisterData {
  constructor(
    readonly funcId: number,
    readonly getFreeFunc?: Getter,
    readonly refreshEvent?: EventId,
    /** When the advert's cool-down ends, in server seconds. */
    readonly getAD_CDFunc?: Getter,
  ) {
    if (refreshEvent === undefined) return;
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(refreshEvent, () => GameEvent.Dispatch(SHARE_MSG.DATA_CHANGE, funcId), this);
  }
}

/** Tells for each `AdvertisementCfg` id how many free uses are left and when its advert may be watched again. */
export class ShareRegister {
  static readonly funcs = new Map<number, ShareRegisterData>();

  static init(): void {
    const { register } = ShareRegister;
    const chest = () => RoleData.Instance.roleChest;
    // The shares of seasons and the opening celebration count with the anvil's adverts.
    for (const id of [501, 601, 602, 603]) {
      register(
        id,
        () => chest().freeReduceTime,
        undefined,
        () => Number(chest().freeCdTime),
      );
    }
    register(10, () => CardsData.Instance.roleCardInfo?.freeSummon, CARD_MSG.CHANGE);
    register(8, () => G_PetData.getPetSummonRefreshFreeCount().left, PET_MSG.ON_PET_REFRESH_SUCCESS);
    register(4, () => TerritoryData.Instance.homeInfo.homeBase?.specialRefresh, HOME_MSG.TERRITORY);
    register(37, () => OnlinePrizeData.Instance.chance, ONLINE_MSG.CHANGE);
    register(50, () => TalentData.roleTalent?.freeCount, TALENT_MSG.CHANGE);
  }

  /** Replaces an earlier registration of the id. */
  static register(funcId: number, getFree?: Getter, refreshEvent?: EventId, getCooldownEnd?: Getter): void {
    const former = ShareRegister.funcs.get(funcId);
    if (former) EventMgr.Instance.GameEvent.UnRegisterAll(former);
    ShareRegister.funcs.set(funcId, new ShareRegisterData(funcId, getFree, refreshEvent, getCooldownEnd));
  }

  static getFuncFreeTime(funcId: number): number {
    return ShareRegister.funcs.get(funcId)?.getFreeFunc?.() || 0;
  }

  static getFuncTotalTime(funcId: number): number {
    return Helper.getConfig('AdvertisementCfg', funcId)?.Count ?? 0;
  }

  /** When the cool-down ends, in server seconds; 0 for a function without one. */
  static getFuncAD_CD(funcId: number): number {
    return ShareRegister.funcs.get(funcId)?.getAD_CDFunc?.() || 0;
  }

  /** Seconds of cool-down left; 0 or less when none is running. */
  static remainADCD(funcId: number): number {
    return ShareRegister.getFuncAD_CD(funcId) - Math.floor((G_TimerData.__time__ ?? 0) / 1000);
  }
}

ShareRegister.init();
