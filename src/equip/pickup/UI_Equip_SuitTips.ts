import { SMALL_PREFEB } from '../../core/Enums';
import { Label, register, Sprite } from '../../engine';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { EquipData } from '../EquipData';
import type { Piece } from '../worn/WornEquipment';
import { item_suit_tips } from './item_suit_tips';

/** The effects of a piece's suit, and which of them the role would reach with that piece on. */
export class UI_Equip_SuitTips extends MiddleWindow {
  static {
    register(UI_Equip_SuitTips, 'UI_Equip_SuitTips');
  }

  override async _beforeOpen(piece: Piece): Promise<void> {
    const equipment = EquipData.Instance;
    const rows = equipment.getSuitInfo(piece.suitId);
    const suit = rows.at(-1)?.config;
    if (!suit) return;
    const count = equipment.suitCountWith(piece);
    this.part('suitName', Label).text = suit.SuitName;
    this.part('suitNum', Label).text = `（${count}/${suit.SuitNum}）`;
    if (suit.SuitIcon) this.part('suitIcon', Sprite).path = equipment.getSuitIcon(suit.SuitIcon);

    const [root, list] = [this.part('root'), this.part('list')];
    root.opacity = 0;
    try {
      if (!(await fillNodeFromPool(SMALL_PREFEB.item_suit_tips, list, rows.length))) return;
      for (const [i, row] of rows.entries()) list.children[i]!.get(item_suit_tips)!.init(row, count);
    } finally {
      root.opacity = 255;
    }
  }
}
