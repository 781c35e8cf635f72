import { registerData } from '../core/DataMgr';
import { BAG_MSG, COMMON_MSG, DATA_CHANGE, type EItemType, ItemUseType } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { logger } from '../core/Logger';
import { TableHelper } from '../core/TableHelper';
import { itemTypes } from '../data/counts';
import { supplyPlayer } from '../data/player';
import type { EquipRecord, Row_EquipCfg, Row_ItemCfg } from '../data/rows/items';
import { RoleData } from '../hero/RoleData';
import { request } from '../net/request';
import { CMD, type serverproto } from '../net/schema';
import { showFailure } from '../ui/feedback/failure';
import { GameMgr } from '../ui/GameMgr';
import { itemLooks } from '../ui/items/itemLooks';
import { supplyRedPoints } from '../ui/redpoint/checks';

/** The role's bag, and the one answer to how many of anything the player owns. */
export class BagData {
  static readonly Instance = new BagData();

  /** Every stack in the order in which the bag shows it; absent until a role is there. */
  items: Row_ItemCfg[] | undefined;

  init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ITEM_CHANGE_NTF, this.onItemChange, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.items = undefined;
  }

  // Stacks

  find(stackId: number): Row_ItemCfg | undefined {
    return this.items?.find(({ id }) => id === stackId);
  }

  findIdx(stackId: number): number {
    return this.items?.findIndex(({ id }) => id === stackId) ?? -1;
  }

  /** The first stack of an item, other than a given one. */
  findConfig(itemId: number, otherThan?: number): Row_ItemCfg | undefined {
    return this.items?.find(item => item.config.Id === itemId && item.id !== otherThan);
  }

  /** Best quality first, then by class and item, larger stacks first. */
  sortItems(): void {
    this.items?.sort(
      (a, b) =>
        b.config.Quality - a.config.Quality ||
        a.config.ResType - b.config.ResType ||
        a.config.Id - b.config.Id ||
        (b.num ?? 0) - (a.num ?? 0),
    );
  }

  add(record: serverproto.ItemData, announce = false): void {
    const item = this.createRow(record);
    if (!item) return;
    this.items ??= [];
    this.items.push(item);
    this.sortItems();
    if (announce) EventMgr.Instance.GameEvent.Dispatch(BAG_MSG.BAG_ADD, item);
  }

  /** Takes the new state of one stack. Windows that hold its row see the new count. */
  update(record: serverproto.ItemData): void {
    const item = this.find(record.id);
    if (!item) this.add(record, true);
    else if (record.num === 0) this.remove(record.id);
    else {
      item.bind(record);
      this.sortItems();
    }
  }

  remove(stackId: number): void {
    const index = this.findIdx(stackId);
    if (index >= 0) this.items!.splice(index, 1);
  }

  /** A row for one stack; nothing, and a line in the log, for an item that the tables don't know. */
  createRow(record: serverproto.ItemData): Row_ItemCfg | undefined {
    const row = TableHelper.createTableRow('ItemCfg', record.configId);
    if (row) row.bind(record);
    else logger.error(`The bag holds the unknown item ${record.configId}`);
    return row;
  }

  createEquipRow(record: EquipRecord): Row_EquipCfg | undefined {
    const row = TableHelper.createTableRow('EquipCfg', record.configId);
    row?.bind(record);
    return row;
  }

  // Counts

  /** How many of an item the player owns, whatever feature keeps the count. */
  ownNum(itemId: number): number {
    const config = TableHelper.getConfig('ItemCfg', itemId);
    if (!config) return 0;
    const currency = RoleData.Instance.getCurrency(itemId);
    if (currency >= 0) return currency;
    const count = itemTypes[config.ResType as EItemType];
    if (count) return count(itemId) ?? 0;
    return (this.items ?? []).reduce((sum, item) => (item.config.Id === itemId ? sum + (item.num ?? 0) : sum), 0);
  }

  // Requests

  /**
   * Uses `count` of a stack. Of a box with a choice, `choices` maps each chosen option, counted from 0, to its count.
   * Rejects when the server refuses or no answer comes.
   */
  useItem(
    item: Row_ItemCfg,
    count: number,
    choices: Readonly<Record<number, number>> = {},
  ): Promise<serverproto.SCUseItemAck> {
    const itemId = Number(item.id);
    const chosen = Object.entries(choices);
    const uses =
      chosen.length > 0
        ? chosen
            .filter(([, itemNum]) => itemNum)
            .map(([option, itemNum]) => ({ itemId, itemIdxList: [Number(option)], itemNum }))
        : [{ itemId, itemNum: count }];
    return request('USE_ITEM', { item: uses });
  }

  /** Breaks down all surplus copies of a head or frame and shows what they became. */
  async requestItemResolve(item: Row_ItemCfg, done?: (success: boolean) => void): Promise<void> {
    try {
      const { rewardList } = await request('HEAD_ITEM_RESOLVE', { itemId: item.config.Id });
      GameMgr.Instance.showReward(rewardList);
    } catch (error) {
      showFailure(error);
      done?.(false);
      return;
    }
    done?.(true);
  }

  // Looks

  getBgUrl = itemLooks.getBgUrl;
  getBorderUrl = itemLooks.getBorderUrl;
  getEffect = itemLooks.getEffect;

  // Red points

  /** Whether something can be done with a stack. */
  isRowRed(item: Row_ItemCfg): boolean {
    const { NeedRP, NeedLevel } = item.config;
    if (NeedRP === '1') return true;
    if (NeedLevel && RoleData.Instance.rolebase.baseLevel >= NeedLevel) return true;
    return item.useType === ItemUseType.piece && item.composeNum > 0 && (item.num ?? 0) >= item.composeNum;
  }

  isHaveBagRed(): boolean {
    return this.items?.some(item => this.isRowRed(item)) ?? false;
  }

  // Notices

  /** It comes again after a lost connection. Open popups hold the rows of their stacks, so what is still there keeps its row. */
  private onStartup({ roleBag }: serverproto.SCStartupInfoNtf): void {
    const itemList = roleBag?.itemList ?? [];
    const kept = new Set(itemList.map(({ id }) => id));
    this.items = this.items?.filter(({ id }) => kept.has(id as number)) ?? [];
    this.onItemChange({ itemList });
  }

  private onItemChange({ itemList }: Pick<serverproto.SCItemChangeNtf, 'itemList'>): void {
    const { GameEvent } = EventMgr.Instance;
    for (const record of itemList) this.update(record);
    GameEvent.Dispatch(BAG_MSG.BAG_REFRESH);
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.BAG);
  }
}

registerData('BagData', () => BagData.Instance);
supplyPlayer({ ownNum: itemId => BagData.Instance.ownNum(itemId) });
supplyRedPoints({ BAG: () => BagData.Instance.isHaveBagRed() });
