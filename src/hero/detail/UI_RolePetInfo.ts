import { type Node, register } from '../../engine';
import { G_PetData } from '../../pet/PetData';
import { openUI } from '../../ui/page/opening';
import { PopWindow } from '../../ui/window/PopWindow';
import { embedOnly, widgets } from './embed';
import { pet_roleinfo } from './pet_roleinfo';
import type { DetailAnswer } from './RoleDetailData';

/** How far the tip of a passive stands above the middle of its slot. */
const tipRise = 15;

/** The battle pet of another player, with its skill and passives. */
export class UI_RolePetInfo extends PopWindow {
  static {
    register(UI_RolePetInfo, 'UI_RolePetInfo');
  }

  override InitUI(): void {
    super.InitUI();
    this.node.capture('touch-end', () => this.part('root_tip').clear());
  }

  override init(answer: DetailAnswer): void {
    const pet = answer.detail.battlePet;
    this.part('root_pet_empty').active = !pet;
    this.part('root_pet').active = Boolean(pet);
    if (!pet) return;
    this.bindTouchEnd('btn_battle_help', () => openUI('UI_RolePetHelpInfo', answer));
    this.bindTouchEnd('btn_passive_tips', () => openUI('UI_PetSkillsInfo', pet.petId, pet));
    void this.part('pet_roleinfo', pet_roleinfo).Show(answer);
    void embedOnly(widgets.petSkill, this.part('root_pet_skill')).then(skill => skill?.Show(answer));
    void embedOnly(widgets.petPassives, this.part('root_pet_passive_list')).then(passives => {
      if (!passives) return;
      passives.CallBack = (passive, slot) => this.showPassiveTip(passive, slot as Node);
      return passives.Show(pet.petId, answer.uid, pet);
    });
  }

  private async showPassiveTip(passive: unknown, slot: Node): Promise<void> {
    const { x, y } = slot.worldPosition;
    const holder = this.part('root_tip');
    const tip = await embedOnly(widgets.petPassiveTip, holder);
    if (!tip) return;
    const place = holder.toLocal(x, y);
    tip.node.setPosition(place.x, place.y + tipRise);
    await tip.Show(passive);
  }

  override _onDestroy(): void {
    G_PetData.petChoosedId = undefined;
  }
}
