import { register } from '../../engine';
import { CostDialog, type CostQuestion } from './CostDialog';

/** The plain question before an action that costs an item. */
export class UI_Confirm_Res extends CostDialog {
  static {
    register(UI_Confirm_Res, 'UI_Confirm_Res');
  }

  override init(...question: CostQuestion): void {
    this.showQuestion(...question);
  }
}
