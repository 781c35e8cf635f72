import { EAttributeTagColor, NPC_TAG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register, Sprite } from '../../engine';
import { UIbase } from '../window/UIbase';

/** A trait of a pet or a monster, in its own colour. `CallBack` hears a tap. */
export class item_skillTag extends UIbase {
  static {
    register(item_skillTag, 'item_skillTag');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack());
  }

  /** Takes an `NPC_TAG`. */
  override init(tag: number): void {
    this.setName(i18nLanguage(`NPC_TAG_${tag}`));
    this.part('nameLbl', Label).color = EAttributeTagColor[tag] ?? '#FFFFFF';
    const mark = this.part('bgTag', Sprite);
    mark.node.active = tag in NPC_TAG;
    if (tag in NPC_TAG) mark.path = `UIMainWin/UICommonPop/img_adventure_${NPC_TAG[tag]}`;
  }

  setName(text: string): void {
    this.part('nameLbl', Label).text = text;
  }
}
