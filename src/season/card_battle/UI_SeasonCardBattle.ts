import { register } from '../../engine';
import { UI_Season } from '../window/UI_Season';

/** The window of the card battle. */
export class UI_SeasonCardBattle extends UI_Season {
  static {
    register(UI_SeasonCardBattle, 'UI_SeasonCardBattle');
  }
}
