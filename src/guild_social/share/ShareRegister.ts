import { COMMON_MSG, DATA_CHANGE, EFreeUse, SHARE_MSG } from '../../core/Enums';
import { type EventId, EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { G_TimerData } from '../../core/TimerData';
import { RoleData } from '../../hero/RoleData';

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

/**
 * Tells for each `AdvertisementCfg` id how many free uses are left and when its advert may be watched again.
 * Each feature registers its own ids at the end of its data object's module.
 */
export class ShareRegister {
  static readonly funcs = new Map<number, ShareRegisterData>();

  static init(): void {
    const { register } = ShareRegister;
    const chest = () => RoleData.Instance.roleChest;
    // The shares of seasons and the opening celebration count with the anvil's adverts.
    const ids = [EFreeUse.anvilTime, EFreeUse.petSeason, EFreeUse.celebration, EFreeUse.cardSeason];
    for (const id of ids) {
      register(
        id,
        () => chest().freeReduceTime,
        undefined,
        () => Number(chest().freeCdTime),
      );
    }
    const { GameEvent } = EventMgr.Instance;
    const onChange = (kind: DATA_CHANGE) => {
      if (kind === DATA_CHANGE.ROLE_CHEST) for (const id of ids) GameEvent.Dispatch(SHARE_MSG.DATA_CHANGE, id);
    };
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, onChange, ShareRegister);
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
    return TableHelper.getConfig('AdvertisementCfg', funcId)?.Count ?? 0;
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
