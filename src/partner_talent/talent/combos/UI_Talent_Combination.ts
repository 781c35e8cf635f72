import { TALENT_MSG } from '../../../core/Enums';
import { register } from '../../../engine';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';

/** All combos, those whose books are ready first. */
export class UI_Talent_Combination extends MiddleWindow {
  static {
    register(UI_Talent_Combination, 'UI_Talent_Combination');
  }

  override InitUI(): void {
    this.on(TALENT_MSG.CHANGE, this.showList);
  }

  override init(): void {
    this.showList();
  }

  private showList(): void {
    this.part('scView', InfiniteList).setRows(TalentData.comboList(), true);
  }
}
