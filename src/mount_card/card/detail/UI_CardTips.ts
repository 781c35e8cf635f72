import type { Row_CardCfg } from '../../../data/rows/cards';
import { Label, register } from '../../../engine';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { showName, showPicture, showSkillPanel } from '../cardFace';

/** A card as it is at its highest stage. */
export class UI_CardTips extends MiddleWindow {
  static {
    register(UI_CardTips, 'UI_CardTips');
  }

  static Instance: UI_CardTips | undefined;

  override init(row: Row_CardCfg): void {
    showPicture(this, row);
    showName(this.part('nameLbl', Label), row);
    showSkillPanel(this, row.skillMax);
  }
}
