import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, register, Skeleton } from '../../engine';
import { appear } from '../../ui/effects/movements';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { PetPassive } from '../passives/PetPassive';
import { lineLayouts, showLines } from '../widgets/attributeLines';
import { ownAttributes, showName, showPetFigure, showStars } from '../widgets/looks';

/** The stars and attributes of a pet before and after a break-through. */
export class UI_PetBreakThroughResult extends PopWindow {
  static {
    register(UI_PetBreakThroughResult, 'UI_PetBreakThroughResult');
  }

  override init(petId: number, origin: { level: number; starLevel: number }): void {
    const pet = G_PetData.getPetDataByPetId(petId);
    if (!pet) return;
    playSound(Effect_Enum.levelup);
    showName(this.part('txt_name', Label), pet);
    showPetFigure(this.part('root_avatar', Skeleton), pet);
    const now = ownAttributes(pet);
    const lines = PetCFGUtils.getCFGPetAttributes(pet.configId, origin.level, origin.starLevel).map(line => ({
      ...line,
      updateValue: now.find(({ type }) => type === line.type)?.value ?? 0,
    }));
    showLines(this.part('root_attributes'), lineLayouts.change, lines);
    void this.part('pet_passive', PetPassive).Show(petId);
    showStars(this.part('root_star_0'), origin.starLevel);
    const stars = this.part('root_star_1');
    showStars(stars, pet.starLevel);
    // Higher stars are fewer: they land one by one, larger than the old ones.
    for (const star of stars.children) star.setScale(1);
    void appear(
      stars.children.filter(star => star.active),
      2.2,
    );
    for (const name of ['root_star_0', 'node_star_change_arrow']) this.part(name).active = origin.starLevel > 0;
  }
}
