import { register } from '../../engine';
import { TermsWindow } from './TermsWindow';

/** The user agreement. */
export class UI_Agreement extends TermsWindow {
  static {
    register(UI_Agreement, 'UI_Agreement');
  }

  static Instance: UI_Agreement | undefined;

  protected readonly document = 'UserAgreement';
}
