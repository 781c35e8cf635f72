import { type KeyVal, strToKv } from '../../core/cellText';
import { secToClock3 } from '../../core/common/durations';
import { registerData } from '../../core/DataMgr';
import {
  type ANVIL_ACC_TYPE,
  COMMON_MSG,
  DATA_CHANGE,
  EFreeUse,
  EGlobalId,
  EQUIP_Quality,
  EUnlockId,
  ROLE_MSG,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import type { RowOf, TableOf } from '../../core/tables';
import { player } from '../../data/player';
import { RoleData } from '../../hero/RoleData';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { supplyRedPoints } from '../../ui/redpoint/checks';

/** How many qualities in a row the anvil and the automatic mode show. */
export const shownQualities = 9;

/** An item that something takes: its small icon, how many the player has, and how many are needed. */
export interface ItemNeed {
  id: number;
  url: string;
  own: number;
  need: number;
}

/** The weights of the qualities that an anvil level drops, and their sum. */
export interface Probability {
  arr: KeyVal[];
  total: number;
}

/** The anvil, whose level decides the quality of dropped equipment, and its running upgrade. */
export class AnvilDta {
  static readonly Instance = new AnvilDta();

  /** 0 until a role is there. */
  level = 0;
  /** The level before the last rise; 0 until there was one. */
  originLevel = 0;
  uping = false;
  /** Server seconds at which the running upgrade ends. */
  upEndTime = 0;
  /** The row of the present level. */
  item: RowOf<'ChestLvCfg'> | undefined;
  levelTable: TableOf<'ChestLvCfg'> | undefined;
  /** The advert function that shortens the wait. */
  readonly reduceFuncId = EFreeUse.anvilTime;

  init(): void {
    this.levelTable = TableHelper.getTable('ChestLvCfg');
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ROLE_CHEST_NTF, this.onChest, this);
  }

  /** The first level of the next role is no rise. */
  clear(): void {
    this.level = this.originLevel = this.upEndTime = 0;
    this.uping = false;
    this.item = undefined;
  }

  get lv(): number {
    return this.level;
  }

  getUping(): boolean {
    return this.uping;
  }

  getUpEndTime(): number {
    return this.upEndTime;
  }

  /** Seconds until the running upgrade ends. */
  get secondsLeft(): number {
    return this.uping ? Math.max(0, this.upEndTime - TimeMgr.Instance.serverTimeSec) : 0;
  }

  getMaxLevel(): number {
    return this.levelTable?.getLength ?? 0;
  }

  judgeMax(): boolean {
    return this.level === this.getMaxLevel();
  }

  // Costs and times

  /** What the next level costs, also as the text "own/need"; nothing at the top. */
  upNeedItem(): (ItemNeed & { count: string }) | undefined {
    const [cost] = strToKv(this.item?.getNeedItem);
    if (!cost) return undefined;
    const item = itemNeed(cost.key, cost.val);
    return { ...item, count: `${item.own}/${item.need}` };
  }

  /** How long the next upgrade takes for this player. */
  finalyupNeedTime(): string {
    const share = 1 - RoleData.Instance.GetPrivilegeCardATime() / 100;
    return secToClock3(Math.round((this.item?.getNeedTime ?? 0) * share));
  }

  /** The speed-up item, and the seconds that one takes off. */
  getReduceTime(): { key: number; time: number } {
    const [key = 0, time = 0] = `${TableHelper.getGlobalValue(EGlobalId.anvilSpeedUp)}`.split(';').map(Number);
    return { key, time };
  }

  /** The speed-up items that would end the wait. */
  getNeedItem(): ItemNeed {
    const { key, time } = this.getReduceTime();
    return itemNeed(key, Math.ceil(this.secondsLeft / time));
  }

  // Odds

  /** Empty for a level that does not exist. */
  getProbability(level: number): Probability {
    const arr = strToKv(TableHelper.getConfig('ChestLvCfg', level)?.EquipDrop);
    return { arr, total: arr.reduce((sum, { val }) => sum + val, 0) };
  }

  /** Where the shown qualities begin, so that they do not pass the highest. */
  getMinQuality(level = this.level): number {
    return Math.min(this.getProbability(level).arr[0]?.key ?? 1, EQUIP_Quality.quality_22 - shownQualities + 1);
  }

  // Requests; each rejects when the server refuses or no reply comes.

  upgradeAnvil(): Promise<serverproto.SCChestLevelUpAck> {
    return request('CHEST_LEVEL_UP');
  }

  /** `count` is the number of speed-up items, the price in crystals, or 0 for a video. */
  acclerateAnvil(style: ANVIL_ACC_TYPE, count: number): Promise<serverproto.SCChestTimeReduceAck> {
    return request('CHEST_TIME_REDUCE', { style, count });
  }

  // Red points

  judgeShowRedPoint(): boolean {
    if (!player.isFunUnlock(EUnlockId.anvil) || this.judgeMax()) return false;
    if (this.uping) return this.judgeAcc();
    const cost = this.upNeedItem();
    return cost !== undefined && cost.own >= cost.need;
  }

  judgeAcc(): boolean {
    return this.uping && this.getNeedItem().own > 0 && !this.judgeMax();
  }

  // Notices

  private onStartup({ roleChest }: serverproto.SCStartupInfoNtf): void {
    if (roleChest) this.take(roleChest);
  }

  private onChest({ chest }: serverproto.SCRoleChestNtf): void {
    if (chest) this.take(chest);
  }

  private take(chest: serverproto.RoleChest): void {
    const { GameEvent } = EventMgr.Instance;
    if (this.level && chest.level > this.level) {
      this.originLevel = this.level;
      GameEvent.Dispatch(COMMON_MSG.ANVIL_LEVEL_UP, chest.level);
    }
    this.item = TableHelper.createTableRow('ChestLvCfg', chest.level);
    this.item?.bind(chest);
    const end = Number(chest.upEndTime);
    this.uping = end !== 0;
    if (end) this.upEndTime = end;
    this.level = chest.level;
    GameEvent.Dispatch(ROLE_MSG.ANVIL_LEVEL);
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ANVIL);
  }
}

function itemNeed(id: number, need: number): ItemNeed {
  return { id, url: TableHelper.getConfig('ItemCfg', id)?.MiniIcon ?? '', own: player.ownNum(id), need };
}

registerData('AnvilDta', () => AnvilDta.Instance);
supplyRedPoints({ ANVIL: () => AnvilDta.Instance.judgeShowRedPoint() });
