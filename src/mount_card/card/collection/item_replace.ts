import type { Row_CardCfg } from '../../../data/rows/cards';
import { Label, RichText, register } from '../../../engine';
import { showAttributeLines } from '../../../ui/items/attributeLines';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { UIbase } from '../../../ui/window/UIbase';
import { showHead } from '../cardFace';

/** A card with its skill and attributes, to compare it with others. `CallBack` hears the slot of a tapped one. */
export class item_replace extends UIbase {
  static {
    register(item_replace, 'item_replace');
  }

  row: Row_CardCfg | undefined;
  /** The slot of the lineup; -1 for the card that is to come in. */
  index = -1;
  canClick = false;

  override init(row: Row_CardCfg, index = -1, canClick = false): void {
    const { name = '', lv = 0, desc = '' } = row.skill;
    Object.assign(this, { row, index, canClick });
    showHead(this, row);
    this.part('skill', Label).text = `${name} ${lv}级`;
    this.part('skillDesc', RichText).text = desc;
    showAttributeLines(this.part('attr'), row.attrs);
    this.part('chooseBorder').active = false;
  }

  click(): void {
    if (!this.canClick) return;
    playSound(Effect_Enum.click);
    this.CallBack(this.index);
  }

  chose(index: number): void {
    this.part('chooseBorder').active = index === this.index;
  }
}
