import { register } from '../../engine';
import { TermsWindow } from './TermsWindow';

/** The user agreement. */
export class UI_Agreement extends TermsWindow {
  static {
    register(UI_Agreement, 'UI_Agreement');
  }

  protected readonly document = 'UserAgreement';
}
