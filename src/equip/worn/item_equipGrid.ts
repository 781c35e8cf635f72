import { EQUIP_MSG } from '../../core/Enums';
import { register } from '../../engine';
import type { serverproto } from '../../net/schema';
import { UIbase } from '../../ui/window/UIbase';
import { EquipData } from '../EquipData';
import { item_equipItem } from './item_equipItem';

/** The twelve slots of worn equipment on the main screen. */
export class item_equipGrid extends UIbase {
  static {
    register(item_equipGrid, 'item_equipGrid');
  }

  static override Instance: item_equipGrid | undefined;

  /** By the slot's number as text. */
  equipNodes = new Map<string, item_equipItem>();

  override _onLoad(): void {
    for (const cell of this.node.all(item_equipItem)) this.equipNodes.set(cell.node.name, cell);
    this.on(EQUIP_MSG.START, this.showAll);
  }

  /** The cells load after their grid. */
  override start(): void {
    this.showAll();
  }

  showAll(): void {
    for (const [slot, cell] of this.equipNodes) cell.init(EquipData.Instance.FindEquipByType(Number(slot)));
  }

  show(piece: serverproto.EquipData): void {
    this.equipNodes.get(`${piece.equipType}`)?.init(piece);
  }

  /** Shows a piece that was just put on. */
  wear(piece: serverproto.EquipData): void {
    this.show(piece);
    this.equipNodes.get(`${piece.equipType}`)?.flash();
  }
}
