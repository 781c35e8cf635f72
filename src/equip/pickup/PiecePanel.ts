import { permillage } from '../../core/common/numbers';
import { attrName } from '../../data/access/attributes';
import { Label, register, Sprite } from '../../engine';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { EquipData } from '../EquipData';
import { baseAttributes } from '../power';
import type { Piece } from '../worn/WornEquipment';

/** Additional attributes that a panel has rows for. */
export const additionalRows = 2;

/** One of the two panels of the pick-up popup: a piece's name, attributes and suit on the frame of its quality. */
export class PiecePanel extends GuiWindow {
  static {
    register(PiecePanel, 'PiecePanel');
  }

  /** The worn piece, without marks. */
  show(piece: Piece): void {
    this.fill(piece, () => 0);
  }

  /** A new piece, with marks for what it has more, less or anew. In a free slot all of it is a gain. */
  compare(piece: Piece, worn: Piece | undefined): void {
    const equipment = EquipData.Instance;
    const diff = worn && equipment.diffAttr(worn, piece);
    const known = worn && equipment.GetAddAttrs(worn);
    this.fill(piece, id => (diff ? (diff.get(id) ?? 0) : 1));
    [...equipment.GetAddAttrs(piece).keys()].slice(0, additionalRows).forEach((id, i) => {
      if (known?.get(id)) return;
      this.showArrow(`add_${i}`, 0);
      this.part(`add_${i}_isNew`).active = true;
    });
    this.part('suit_isNew').active = worn?.suitId !== piece.suitId;
  }

  private fill(piece: Piece, change: (attribute: number) => number): void {
    const equipment = EquipData.Instance;
    this.node.get(Sprite)!.path = equipment.getBgBorderUrl(piece.quality);
    const name = this.part('name', Label);
    name.text = `[${equipment.getQualityLabel(piece.quality)}]${equipment.getConfig(piece)?.Name ?? ''}`;
    name.color = equipment.getQualityColor(piece.quality);

    const base = equipment.GetBaseAttrs(piece);
    baseAttributes.forEach(({ flat }, i) => {
      this.part(`base_${i}_num`, Label).text = String(base.get(flat) ?? 0);
      this.showArrow(`base_${i}`, change(flat));
    });

    const additional = [...equipment.GetAddAttrs(piece)];
    for (let i = 0; i < additionalRows; i++) {
      const attribute = additional[i];
      this.part(`add_${i}`).active = attribute !== undefined;
      if (!attribute) continue;
      const [id, value] = attribute;
      this.part(`add_${i}_title`, Label).text = attrName(id);
      this.part(`add_${i}_num`, Label).text = permillage(value, 1000) ?? '';
      this.part(`add_${i}_desc`, Label).text = equipment.GetAttrDesc(id) ?? '';
      this.part(`add_${i}_isNew`).active = false;
      this.showArrow(`add_${i}`, change(id));
    }

    const suit = equipment.getSuitInfo(piece.suitId).at(-1)?.config;
    this.part('suit').active = suit !== undefined;
    this.part('suit_isNew').active = false;
    if (!suit) return;
    this.part('suit_title', Label).text = suit.SuitName;
    this.part('suit_num', Label).text = `(${equipment.suitCountWith(piece)}/${suit.SuitNum})`;
  }

  private showArrow(row: string, change: number): void {
    this.part(`${row}_up`).active = change > 0;
    this.part(`${row}_down`).active = change < 0;
  }
}
