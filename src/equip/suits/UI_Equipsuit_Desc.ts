import { EQUIP_MSG } from '../../core/Enums';
import { Label, RichText, register, Sprite } from '../../engine';
import { suitBadge } from '../../ui/items/equipRows';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase, UIType } from '../../ui/window/UIbase';
import { EquipData } from '../EquipData';
import { effectTitles, skillText } from './effectText';

/** The effects of the suit that the role wears, and the way to the cabinet. */
export class UI_Equipsuit_Desc extends UIbase {
  static {
    register(UI_Equipsuit_Desc, 'UI_Equipsuit_Desc');
  }

  override UItype = UIType.PopWin;

  override _onLoad(): void {
    this.on(EQUIP_MSG.SUIT_CHANGE, this.init);
    this.bindTouchEnd('btn_change', () => this.giveWay(openUI('UI_Equipsuit_Wear')));
  }

  override init(): void {
    const equipment = EquipData.Instance;
    const suit = equipment.getSuit(equipment.usedSuitId);
    if (!suit) return;
    const rows = equipment.getSuitInfo(suit.suitId).slice(0, effectTitles.length);
    this.part('title', Label).text = rows[0]?.config.SuitName ?? '';
    this.part('num', Label).text = `(${equipment.getSuitAciveNum(suit.suitId)}/8)`;
    this.part('badge', Sprite).path = suitBadge(suit.suitId);
    for (const [i, row] of rows.entries()) {
      const color = suit.suitActive.includes(row.config.SuitNum) ? '#00AB65' : '#7C7C7C';
      this.part(`label_${i}`, Label).color = color;
      Object.assign(this.part(`desc_${i}`, RichText), { text: skillText(row), color });
    }
    showRedPoint(this.part('btn_change'), equipment.suitRedPoint() && 'hint');
  }
}
