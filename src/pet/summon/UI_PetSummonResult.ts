import { Label, register, Skeleton } from '../../engine';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { PetPassive } from '../passives/PetPassive';
import { lineLayouts, showLines } from '../widgets/attributeLines';
import { ownAttributes, showName, showPetFigure } from '../widgets/looks';

/** The new pet with what it gives the hero. */
export class UI_PetSummonResult extends PopWindow {
  static {
    register(UI_PetSummonResult, 'UI_PetSummonResult');
  }

  override init(petId: number): void {
    playSound(Effect_Enum.getitem);
    const pet = G_PetData.getPetDataByPetId(petId);
    showName(this.part('txt_name', Label), pet);
    showPetFigure(this.part('root_avatar', Skeleton), pet);
    showLines(this.part('root_attributes'), lineLayouts.change, ownAttributes(pet));
    void this.part('pet_passive', PetPassive).Show(petId);
  }
}
