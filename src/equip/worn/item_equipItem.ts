import { EQUIP_MSG } from '../../core/Enums';
import { build, Clips, type Node, register, Sprite, stopTweens, tween } from '../../engine';
import type { serverproto } from '../../net/schema';
import { item_equip } from '../../ui/items/item_equip';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { EquipData } from '../EquipData';
import { flashFace, pieceFace } from './slotFaces';

/** Size of the icon in its slot. */
const iconScale = 0.9;
const swollen = 1.18;

/** One slot of a grid of worn equipment. A touch shows what the piece can do. */
export class item_equipItem extends UIbase {
  static {
    register(item_equipItem, 'item_equipItem');
  }

  cfg: serverproto.EquipData | undefined;
  private icon: Node | undefined;
  private light: Node | undefined;

  override InitUI(): void {
    this.node.on('touch-start', this.showDetails, this);
    this.on(EQUIP_MSG.SUIT_CHANGE, () => this.init(this.cfg));
  }

  /** Shows a piece, or the empty slot. */
  override init(piece?: serverproto.EquipData): void {
    this.cfg = piece;
    if (piece) this.icon ??= this.node.addChild(pieceFace.create(), 0);
    if (this.icon) this.icon.active = piece !== undefined;
    this.part('empty').active = piece === undefined;
    if (!piece) return;
    const icon = this.icon!.first(item_equip)!;
    // The whole slot takes the touch.
    void icon.init(piece, undefined, false, iconScale);
    // A suit as a whole hides what its single pieces look like.
    icon.part('suitIcon', Sprite).grey = EquipData.Instance.usedSuitId !== 0;
  }

  /** Swells and flashes: a piece was just put on. */
  flash(): void {
    stopTweens(this.node);
    this.light ??= this.node.addChild(build(flashFace()));
    const { light } = this;
    tween(this.node)
      .to(0.1, { scale: swollen })
      .to(0.1, { scale: 1 })
      .call(() => light.get(Clips)!.play());
  }

  private showDetails(): void {
    if (this.cfg) void openUI('UI_Equip_Info', this.cfg);
  }
}
