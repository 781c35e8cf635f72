import type { Row_CardCfg } from '../../../data/rows/cards';
import { register } from '../../../engine';
import { showNamePlate } from '../../../ui/kit';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { showPicture, showSkillPanel } from '../cardFace';

/** A card as it is at its highest stage. */
export class UI_CardTips extends MiddleWindow {
  static {
    register(UI_CardTips, 'UI_CardTips');
  }

  override init(row: Row_CardCfg): void {
    showPicture(this, row);
    showNamePlate(this.part('root_name'), row.config.Name, row.config.Quality);
    showSkillPanel(this, row.skillMax);
  }
}
