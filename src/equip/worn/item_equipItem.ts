import { EQUIP_MSG } from '../../core/Enums';
import { type Node, register, Sprite } from '../../engine';
import type { serverproto } from '../../net/schema';
import { item_equip } from '../../ui/items/item_equip';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { EquipData } from '../EquipData';

/** Size of the icon in its slot. */
const iconScale = 0.9;

/** One slot of a grid of worn equipment. A touch shows what the piece can do. */
export class item_equipItem extends UIbase {
  static {
    register(item_equipItem, 'item_equipItem');
  }

  cfg: serverproto.EquipData | undefined;
  private icon!: Node;

  override InitUI(): void {
    this.icon = this.part('Equip');
    this.icon.active = false;
    this.node.on('touch-start', this.showDetails, this);
    this.on(EQUIP_MSG.SUIT_CHANGE, () => this.init(this.cfg));
  }

  /** Shows a piece, or the empty slot. */
  override init(piece?: serverproto.EquipData): void {
    this.cfg = piece;
    this.icon.active = piece !== undefined;
    this.part('empty').active = piece === undefined;
    if (!piece) return;
    const icon = this.icon.first(item_equip)!;
    // The whole slot takes the touch.
    void icon.init(piece, undefined, false, iconScale);
    // A suit as a whole hides what its single pieces look like.
    icon.part('suitIcon', Sprite).grey = EquipData.Instance.usedSuitId !== 0;
  }

  private showDetails(): void {
    if (this.cfg) void openUI('UI_Equip_Info', this.cfg);
  }
}
