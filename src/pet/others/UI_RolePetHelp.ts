import { register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { recordLineup } from '../help/lineups';
import { PetHelp } from '../help/PetHelp';

/** The assist lineup of the player whose shared pet is open. */
export class UI_RolePetHelp extends PopWindow {
  static {
    register(UI_RolePetHelp, 'UI_RolePetHelp');
  }

  override init(roleId: string): void {
    void this.part('pet_help', PetHelp).Show(recordLineup(roleId));
  }
}
