import { RichText, register } from '../../engine';
import { GuiWindow } from '../../ui/window/GuiWindow';

/** One privilege of the fishing card. */
export class item_equity_fish extends GuiWindow {
  static {
    register(item_equity_fish, 'item_equity_fish');
  }

  init(text: string): void {
    this.part('info', RichText).text = text;
  }
}
