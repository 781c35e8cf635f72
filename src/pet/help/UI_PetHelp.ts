import { register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { recordLineup } from './lineups';
import { PetHelp } from './PetHelp';

/** The player's own assist lineup. */
export class UI_PetHelp extends PopWindow {
  static {
    register(UI_PetHelp, 'UI_PetHelp');
  }

  override init(): void {
    void this.part('pet_help', PetHelp).Show(recordLineup());
  }
}
