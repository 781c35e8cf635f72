import { register } from '../../engine';
import { TerritoryData } from '../TerritoryData';
import { CardWindow } from './CardWindow';

/** Sells more of the foreman's time while some is left. */
export class UI_Confirm_Territory_buy extends CardWindow {
  static {
    register(UI_Confirm_Territory_buy, 'UI_Confirm_Territory_buy');
  }

  override _onLoad(): void {
    this.schedule(() => this.init(), 1);
  }

  override init(): void {
    this.showCards();
    // It asks whether to add to what is left, which may run out while the window is open.
    this.part('question').active = TerritoryData.Instance.getAutoModeTime > 0;
  }

  protected ordered(): void {
    this.close();
  }
}
