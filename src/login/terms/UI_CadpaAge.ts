import { register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';

/** For which age the game is meant, and why. */
export class UI_CadpaAge extends PopWindow {
  static {
    register(UI_CadpaAge, 'UI_CadpaAge');
  }
}
