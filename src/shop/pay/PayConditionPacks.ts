import {
  COMMON_MSG,
  ConditionBagType,
  EFreeUse,
  EItemId,
  ETransmitDataKey,
  EUnlockId,
  PayGoodsType,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { rememberPage } from '../../core/pendingRequests';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import type { CellsOf } from '../../core/tables';
import { UserTransmitData } from '../../core/UserTransmitData';
import { player } from '../../data/player';
import { ShareRegister } from '../../guild_social/share/ShareRegister';
import { RoleData } from '../../hero/RoleData';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { openUITeam } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { PayFunds } from './PayFunds';
import { ignoreRefusal } from './PayRecords';

/** An open pack. Times are server milliseconds. */
export interface ConditionBagEntry {
  bagId: number;
  /** 0 while it is not bought. */
  isBuy: number;
  endTime: number;
  /** When its group was last shown. */
  popUpTime: number;
}

type PackRow = CellsOf<'RechargeLimitCfg'>;

/** Milliseconds before an open group comes up again. */
const SHOW_AGAIN_AFTER = 3_600_000;

/** The moment that opens a pack, and its one or two parameters. */
export function triggerOf(pack: PackRow): number[] {
  return String(pack.TriggeringCondition).split(':').map(Number);
}

/** Moments are reported at every hit on the field, so the first row of each is looked up once for each table. */
const firstPacks = new WeakMap<object, Map<number, PackRow>>();

function firstPackOf(type: ConditionBagType): PackRow | undefined {
  const table = TableHelper.getTable('RechargeLimitCfg');
  if (!table) return undefined;
  if (!firstPacks.has(table)) {
    const packs = [...table.table.values()].reverse();
    firstPacks.set(table, new Map(packs.map(({ config }) => [triggerOf(config)[0]!, config])));
  }
  return firstPacks.get(table)!.get(type);
}

function thresholdOf(type: ConditionBagType): number {
  const pack = firstPackOf(type);
  const [, second, third] = pack ? triggerOf(pack) : [];
  return third ?? second ?? -1;
}

const packOf = ({ bagId }: ConditionBagEntry) => TableHelper.getConfig('RechargeLimitCfg', bagId);
const isOpen = () => player.isFunUnlock(EUnlockId.conditionPacks);

/** The part of `PayData` that decides when a condition gift pack is offered. */
export class PayConditionPacks extends PayFunds {
  bagList: ConditionBagEntry[] = [];
  /** Moments that wait until nothing covers the main screen. */
  readonly mainCheckSet = new Set<ConditionBagType>();
  /** The stamina at the last look at the day's spending. */
  LastLabor = -1;
  /** The day's spending has just earned its pack, which is shown until the window closes. */
  IsCanShowLabor = false;
  /** Whether the player is still in the same place as at the last moment that counted. */
  private isStillThere = () => true;

  /** Reports a moment: shows its packs again if they are open, else asks the server for them. */
  checkConditionBag(type: ConditionBagType, arg1 = 0, arg2 = 0): false | undefined {
    if (!isOpen()) return undefined;
    if (!type || !(type in ConditionBagType)) return false;
    if (!this.counts(type, arg1)) return undefined;
    this.isStillThere = rememberPage();
    // Each partner has a group of its own, which the open one of another partner must not hold back.
    const group = type === ConditionBagType.Type_PartnerUnlock ? 0 : this.getExistBigGroupIdByType(type);
    if (group) this.showAgain(group, type);
    else this.sendConditionBagReq(type, arg1, arg2).catch(ignoreRefusal);
    return undefined;
  }

  /** The main screen is in front again. */
  checkMainConditonBag(): void {
    this.isStillThere = rememberPage();
    for (const type of this.mainCheckSet) this.sendConditionBagReq(type).catch(ignoreRefusal);
    this.mainCheckSet.clear();
  }

  /** An offer covers neither the free ways nor what the player has gone to since: it waits for the main screen then. */
  async openConditionGiftPack(type?: ConditionBagType): Promise<void> {
    if (!isOpen() || (!this.isCanOpenConditionGiftPack() && type !== ConditionBagType.Type_DayLabor)) return;
    await TimeMgr.Instance.awaitTime();
    if (!isOpen()) return;
    // They may still be loading.
    const freeWays = UIFramework.instance?.findCachedPage('UI_PropsGetWays')?.stack;
    const interrupts = freeWays || !this.isStillThere();
    if (interrupts) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.AUTO_POP_WIN, 'UI_ConditionGiftPack', type);
    else await openUITeam('UI_ConditionGiftPack', type);
  }

  isCanOpenConditionGiftPack(): boolean {
    return this.bagList.some(({ isBuy }) => !isBuy);
  }

  /** The group of a moment while some of its packs are open, else 0. */
  getExistBigGroupIdByType(type: ConditionBagType): number {
    const group = firstPackOf(type)?.GroupId;
    return group && this.bagList.some(entry => packOf(entry)?.GroupId === group) ? group : 0;
  }

  sendConditionBagReq(conditionId: number, arg1 = 0, arg2 = 0): Promise<serverproto.SCPayConditionBagChangeAck> {
    return request('PAY_CONDITION_BAG_CHANGE', { conditionId, arg1, arg2 });
  }

  updatePayConditionBagPopUpTime(groupId: number): Promise<serverproto.SCPayConditionBagPopUpTimeAck> {
    return request('PAY_CONDITION_BAG_POP_UP_TIME', { groupId });
  }

  /** Takes a pack for which a video was watched. */
  sendAdGiftRewardReq(goodsId: number): Promise<serverproto.SCAdGiftRewardAck> {
    return request('AD_GIFT_REWARD', { goodsId, shopType: PayGoodsType.EPayType_ConditionBag });
  }

  protected rebuildBagList(record: serverproto.ConditionBag | null | undefined): void {
    this.bagList = (record?.bagGroupList ?? []).flatMap(({ popUpTime, bagTypeList }) =>
      bagTypeList
        .filter(({ endTime }) => Number(endTime) > 0)
        .flatMap(({ endTime, bagList }) =>
          bagList.map(({ bagId, isBuy }) => ({ bagId, isBuy, endTime: Number(endTime), popUpTime: Number(popUpTime) })),
        ),
    );
  }

  private counts(type: ConditionBagType, arg: number): boolean {
    switch (type) {
      case ConditionBagType.Type_Labor:
        return lacksStamina() && this.onMainScreen(type);
      case ConditionBagType.Type_SummonCard:
        return RoleData.Instance.runeCard < thresholdOf(type);
      case ConditionBagType.Type_RefPartner:
        return ShareRegister.getFuncFreeTime(EFreeUse.petRefresh) < thresholdOf(type);
      case ConditionBagType.Type_RiderLevelUp:
      case ConditionBagType.Type_RiderStageUp:
      case ConditionBagType.Type_SummonHero:
        return arg < thresholdOf(type);
      case ConditionBagType.Type_LevelUp:
        return this.onMainScreen(type);
      case ConditionBagType.Type_TrainAd:
        return false;
      case ConditionBagType.Type_Power:
        return arg >= thresholdOf(type) && this.onMainScreen(type);
      case ConditionBagType.Type_DayLabor:
        return this.spentEnoughToday();
      default:
        return true;
    }
  }

  /** While the main screen is covered, the moment is kept for later. */
  private onMainScreen(type: ConditionBagType): boolean {
    const uncovered = UIFramework.instance?.isUImain() ?? false;
    if (!uncovered) this.mainCheckSet.add(type);
    return uncovered;
  }

  private showAgain(group: number, type: ConditionBagType): void {
    const now = TimeMgr.Instance.serverTime;
    const due = this.bagList.some(entry => {
      const pack = packOf(entry);
      return pack?.GroupId === group && (!pack.Time || now - entry.popUpTime > SHOW_AGAIN_AFTER);
    });
    if (!due) return;
    this.updatePayConditionBagPopUpTime(group).then(
      () => this.openConditionGiftPack(type),
      error => logger.warn('The gift packs were not shown again', error),
    );
  }

  /** Adds up the stamina spent today in a flag on the server, "day:spent:offered". True once, at the threshold. */
  private spentEnoughToday(): boolean {
    const before = this.LastLabor;
    this.LastLabor = RoleData.Instance.stoneNum;
    const spent = before - this.LastLabor;
    const key = ETransmitDataKey.WATCHED_DAYLABOR;
    if (before < 0 || spent <= 0 || !UserTransmitData.known(key)) return false;
    const today = TimeMgr.Instance.getOpenServerDaysOffset5Clock();
    const save = (total: number, offered: boolean) => {
      UserTransmitData.save(key, [today, total, offered].join(':'));
      return offered;
    };
    const flag = UserTransmitData.get(key);
    if (!flag) return save(spent, false);
    const [day, total, offered] = flag.split(':');
    if (offered === undefined) return false;
    if (Number(day) !== today) return save(0, false);
    const threshold = thresholdOf(ConditionBagType.Type_DayLabor);
    if (Number(total) > threshold || offered === 'true') return false;
    this.IsCanShowLabor = Number(total) + spent >= threshold;
    return save(Number(total) + spent, this.IsCanShowLabor);
  }
}

function lacksStamina(): boolean {
  const { boss, npc } = RoleData.Instance.roleChest;
  return player.ownNum(EItemId.stamina) < (boss?.cost || npc?.cost || 0);
}
