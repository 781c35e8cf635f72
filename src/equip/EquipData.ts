import type { EquipAutoMode } from '../core/autoMode';
import { registerData } from '../core/DataMgr';
import { COMMON_MSG, EQUIP_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { Helper } from '../core/Helper';
import type { CellsOf, RowOf } from '../core/tables';
import { AttributeCFGUtils } from '../data/access/attributes';
import type { EquipRecord } from '../data/rows/items';
import { CMD, type serverproto } from '../net/schema';
import { isEquipId } from '../ui/items/equipId';
import { equipLooks } from '../ui/items/equipLooks';
import { createEquipRow } from '../ui/items/equipRows';

/** One piece of equipment as the server keeps it. */
type Piece = serverproto.EquipData;

/** The equipment that the role wears, and its suits. */
export class EquipData {
  private static instance: EquipData | undefined;

  static get Instance(): EquipData {
    EquipData.instance ??= new EquipData();
    return EquipData.instance;
  }

  /** At most one piece for each slot. */
  equips: Piece[] = [];
  suitData = new Map<number, serverproto.SuitData>();
  /** 0 while no suit is worn. */
  usedSuitId = 0;

  /** The automatic mode runs. Only the main screen switches it. */
  autoModeStart = false;
  /** What the player has chosen for it; there from the login on. */
  autoMode!: EquipAutoMode;
  /** Questions that the player has not switched off: before a piece that would raise the fight power is broken down, */
  _powerLowTips = true;
  /** and before one is replaced by a weaker one. */
  _powerLowTips_auto = true;
  /** The player has switched off the question before a suit is worn. */
  suitWearConfirm = false;

  // Looks of the qualities and names of the slots
  getBgUrl = equipLooks.getBgUrl;
  getBorderUrl = equipLooks.getBorderUrl;
  getBgBorderUrl = equipLooks.getBgBorderUrl;
  getQualityLabel = equipLooks.getQualityLabel;
  getQualityColor = equipLooks.getQualityColor;
  getQualityStar = equipLooks.getQualityStar;
  lightQuality = equipLooks.lightQuality;
  getEffect = equipLooks.getEffect;
  getAnvilInfo = equipLooks.getAnvilInfo;
  getAnvilMaxInfo = equipLooks.getAnvilMaxInfo;
  getEquipType = equipLooks.getEquipType;

  isEquipId = isEquipId;
  createRow = createEquipRow;

  init(): void {
    this.clear();
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_EQUIP_CHANGE_NTF, this.equipChange, this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_EQUIP_NTF, this.equipStart, this);
    GameEvent.Register(COMMON_MSG.CLEAR_DATA, this.clear, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.equips = [];
    this.suitData.clear();
    this.usedSuitId = 0;
    this.autoModeStart = false;
    this.suitWearConfirm = false;
  }

  /** The piece in a slot (`EQUIP_POSITION`). */
  FindEquipByType(slot: number): Piece | undefined {
    return this.equips.find(({ equipType }) => equipType === slot);
  }

  getConfig({ configId }: EquipRecord): CellsOf<'EquipCfg'> | undefined {
    return Helper.getConfig('EquipCfg', configId);
  }

  getIconUrl(piece: EquipRecord, config = this.getConfig(piece)): string {
    return config?.Icon ?? '';
  }

  /** The base attributes of a piece by their ids. */
  GetBaseAttrs({ attrList }: EquipRecord): Map<number, number> {
    return new Map(attrList.map(({ key, value }) => [key, value]));
  }

  /** Its additional attributes. */
  GetAddAttrs({ exAttrList }: EquipRecord): Map<number, number> {
    return new Map(exAttrList.map(({ key, value }) => [key, value]));
  }

  /** What an attribute does; nothing for one that no table has. */
  GetAttrDesc(id: number): string | undefined {
    const row = AttributeCFGUtils.getCFGAttribute(id);
    return row && (row.Des || '未知属性');
  }

  /** The effects of a suit, one row for each number of pieces that brings one. */
  getSuitInfo(suitId: number): RowOf<'SuitCfg'>[] {
    return Helper.getTable('SuitCfg')?.getSuitsById(suitId) ?? [];
  }

  /** The slots in which the role wears pieces of a suit. */
  getSuitIds(suitId: number): number[] {
    return this.equips.filter(piece => piece.suitId === suitId).map(({ equipType }) => equipType);
  }

  getSuitIcon(name: string): string {
    return `Suit/${name}`;
  }

  private equipStart({ roleEquipInfo }: serverproto.SCStartupInfoEquipNtf): void {
    this.suitData.clear();
    this.equips = pieces(roleEquipInfo?.equipSlotList);
    this.takeSuits(roleEquipInfo?.suitData);
    this.usedSuitId = roleEquipInfo?.usedSuitId ?? 0;
    EventMgr.Instance.GameEvent.Dispatch(EQUIP_MSG.START);
  }

  private equipChange({ equipList, suitData, usedSuitId }: serverproto.SCEquipChangeNtf): void {
    this.equips = pieces(equipList);
    this.takeSuits(suitData);
    const changed = usedSuitId !== this.usedSuitId || suitData.length > 0;
    this.usedSuitId = usedSuitId;
    if (changed) EventMgr.Instance.GameEvent.Dispatch(EQUIP_MSG.SUIT_CHANGE);
  }

  /** The server names only the suits that changed. */
  private takeSuits(suits: readonly serverproto.SuitData[] = []): void {
    for (const suit of suits) this.suitData.set(suit.suitId, suit);
  }
}

function pieces(slots: readonly serverproto.EquipSlotData[] = []): Piece[] {
  return slots.flatMap(({ equip }) => equip ?? []);
}

registerData('EquipData', () => EquipData.Instance);
