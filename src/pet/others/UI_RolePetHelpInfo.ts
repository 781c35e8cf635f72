import { register } from '../../engine';
import type { DetailAnswer } from '../../hero/detail/RoleDetailData';
import { PopWindow } from '../../ui/window/PopWindow';
import { detailLineup } from '../help/lineups';
import { PetHelp } from '../help/PetHelp';

/** The assist lineup in a player's details. */
export class UI_RolePetHelpInfo extends PopWindow {
  static {
    register(UI_RolePetHelpInfo, 'UI_RolePetHelpInfo');
  }

  override init(answer: DetailAnswer): void {
    void this.part('pet_help', PetHelp).Show(detailLineup(answer));
  }
}
