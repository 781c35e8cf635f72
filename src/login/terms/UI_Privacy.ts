import { register } from '../../engine';
import { TermsWindow } from './TermsWindow';

/** The privacy terms. */
export class UI_Privacy extends TermsWindow {
  static {
    register(UI_Privacy, 'UI_Privacy');
  }

  protected readonly document = 'PrivacyTerms';
}
