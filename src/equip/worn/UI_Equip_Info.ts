import { permillage } from '../../core/common/numbers';
import { attrName } from '../../data/access/attributes';
import type { EquipRecord } from '../../data/rows/items';
import { Label, RichText, register, Sprite } from '../../engine';
import { item_equip } from '../../ui/items/item_equip';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { EquipData } from '../EquipData';
import { baseAttributes } from '../power';
import { effectLine } from '../suits/effectText';

const mostAdditional = 2;

const reached = '#00ab65';

/** What a piece of equipment gives, with the effects of its suit. */
export class UI_Equip_Info extends MiddleWindow {
  static {
    register(UI_Equip_Info, 'UI_Equip_Info');
  }

  override init(piece: EquipRecord): void {
    const equipment = EquipData.Instance;
    const row = equipment.createRow(piece.configId, piece);
    void this.part('item_equip', item_equip).init(piece, row);
    this.part('equip_bg', Sprite).path = equipment.getBgBorderUrl(piece.quality);
    this.part('type', Label).text = equipment.getEquipType(piece.equipType);
    const name = this.part('name', Label);
    name.text = row?.config.Name ?? '';
    name.color = equipment.getQualityColor(piece.quality);

    const base = equipment.GetBaseAttrs(piece);
    baseAttributes.forEach(({ flat }, i) => {
      this.part(`base_${i}`, Label).text = String(base.get(flat) ?? 0);
    });

    const additional = [...equipment.GetAddAttrs(piece)];
    this.part('add_list').active = additional.length > 0;
    for (let i = 0; i < mostAdditional; i++) {
      const attribute = additional[i];
      this.part(`add_${i}`).active = attribute !== undefined;
      if (!attribute) continue;
      const [id, value] = attribute;
      this.part(`title_${i}`, Label).text = attrName(id);
      this.part(`num_${i}`, Label).text = permillage(value, 1000) ?? '';
      this.part(`desc_${i}`, Label).text = equipment.GetAttrDesc(id) ?? '';
    }
    this.showSuit(piece.suitId ?? 0);
  }

  private showSuit(suitId: number): void {
    const equipment = EquipData.Instance;
    const rows = suitId ? equipment.getSuitInfo(suitId) : [];
    const last = rows.at(-1)?.config;
    this.part('suitEmpty').active = !last;
    this.part('suitName').active = this.part('suitInfo').active = last !== undefined;
    if (!last) return;
    const worn = equipment.getSuitIds(suitId).length;
    this.part('suitName', RichText).text = `${last.SuitName}<color=${reached}>(${worn}/${last.SuitNum})</color>`;
    this.part('suitInfo', RichText).text = rows.map(row => effectLine(row, worn)).join('\n');
  }
}
