import { register } from '../../engine';
import { CostDialog } from './CostDialog';

/** The plain question before an action that costs an item. */
export class UI_Confirm_Res extends CostDialog {
  static {
    register(UI_Confirm_Res, 'UI_Confirm_Res');
  }

  static Instance: UI_Confirm_Res | undefined;

  override init(
    itemKey: number,
    desc: string,
    needNum?: number,
    confirmCb?: () => void,
    cancelCb?: () => void,
    confirmText?: string,
    cancelText?: string,
  ): void {
    this.ask({ itemKey, desc, needNum, confirmCb, cancelCb, confirmText, cancelText });
  }
}
