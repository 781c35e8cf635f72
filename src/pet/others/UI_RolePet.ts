import { register } from '../../engine';
import type { Properties, serverproto } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { PopWindow } from '../../ui/window/PopWindow';
import { PetInfo } from '../collection/PetInfo';
import { PetSkill } from '../collection/PetSkill';
import { G_PetData } from '../PetData';
import { PetPassive } from '../passives/PetPassive';
import { passiveTips } from '../passives/PetPassiveTips';

/** A pet that somebody shared in the chat, as it was at that moment. */
export class UI_RolePet extends PopWindow {
  static {
    register(UI_RolePet, 'UI_RolePet');
  }

  override InitUI(): void {
    super.InitUI();
    this.part('pet_passive', PetPassive).CallBack = passiveTips(this);
  }

  override init(roleId: string, petId: number, rolePet: Properties<serverproto.RolePet>): void {
    G_PetData.otherRolePet = rolePet;
    void this.part('pet_info', PetInfo).Show(petId, roleId);
    void this.part('pet_skill', PetSkill).Show(petId, roleId);
    void this.part('pet_passive', PetPassive).Show(petId, roleId);
    this.bindTouchEnd('btn_pet_help', () => openUI('UI_RolePetHelp', roleId));
  }

  override OnDisable(): void {
    G_PetData.otherRolePet = undefined;
  }
}
