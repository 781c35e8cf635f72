import type { EConfirmType } from '../../core/Enums';
import { register, Toggle } from '../../engine';
import { UI_ConfirmDialog } from '../../ui/dialogs/UI_ConfirmDialog';
import { G_PetData } from '../PetData';

const flags = { confirm: 'washResultConfirmTips', cancel: 'washResultCancelTips' } as const;

/** Asks before a wash result is kept or dropped. Ticking its box and confirming ends that question for this login. */
export class UI_PetPassiveWashConfirm extends UI_ConfirmDialog {
  static {
    register(UI_PetPassiveWashConfirm, 'UI_PetPassiveWashConfirm');
  }

  private trigger: keyof typeof flags = 'confirm';

  override init(_type: EConfirmType, _text: string, trigger: keyof typeof flags): void {
    this.trigger = trigger;
    this.part('btn_check_tips', Toggle).setSilently(false);
  }

  override Close(answer?: unknown): void {
    if (answer) G_PetData[flags[this.trigger]] = !this.part('btn_check_tips', Toggle).checked;
    super.Close(answer);
  }
}
