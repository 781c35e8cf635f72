import type { checkBoxType } from '../../core/Enums';
import { register } from '../../engine';
import { CostDialog, type CostQuestion } from './CostDialog';
import { flipTick, isTicked } from './reminders';

/** The same question with a checkbox that keeps it away until the next login. */
export class UI_Confirm_Res_Toggle extends CostDialog {
  static {
    register(UI_Confirm_Res_Toggle, 'UI_Confirm_Res_Toggle');
  }

  private type: checkBoxType | undefined;

  override init(type: checkBoxType, ...question: CostQuestion): void {
    this.type = type;
    this.showQuestion(...question);
    this.setCheckboxOn();
  }

  changeToggle(): void {
    flipTick(this.type);
    this.setCheckboxOn();
  }

  setCheckboxOn(): void {
    this.part('tipsOn').active = isTicked(this.type);
  }
}
