import { register } from '../../engine';
import { CardWindow } from './CardWindow';

/** Sells more of the foreman's time while some is left. */
export class UI_Confirm_Territory_buy extends CardWindow {
  static {
    register(UI_Confirm_Territory_buy, 'UI_Confirm_Territory_buy');
  }

  static Instance: UI_Confirm_Territory_buy | undefined;

  override _onLoad(): void {
    this.schedule(() => this.init(), 1);
  }

  override init(): void {
    this.showCards();
  }

  protected ordered(): void {
    this.close();
  }
}
