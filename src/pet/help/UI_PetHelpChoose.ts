import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { showFailure } from '../../ui/feedback/failure';
import { showReady } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData, type Pet } from '../PetData';
import { PetPassive } from '../passives/PetPassive';
import { BASE_PASSIVES } from '../petRules';
import { followPets } from '../widgets/helpers';
import { kindOf, showName, showTags } from '../widgets/looks';
import { PetHeadItem } from '../widgets/PetHeadItem';

/** A pet that may assist. `CallBack` hears a tap with its id. */
export class PetHelpChooseItem extends InfiniteCell {
  static {
    register(PetHelpChooseItem, 'PetHelpChooseItem');
  }

  override UpdateContent({ pet, chosenId }: { pet: Pet; chosenId: number }): void {
    const choose = () => this.CallBack(pet.petId);
    this.bindTouchEnd('btn_click', choose);
    this.part('sp_selected').active = pet.petId === chosenId;
    showCornerHint(this.node, !chosenId);
    const head = this.part('pet_head_item', PetHeadItem);
    head.CallBack = choose;
    head.UpdateContent(pet);
    // Its head tells the level.
    const rank = pet.wakeLv ? ` ${i18nLanguage('txt_pet_03', { level: pet.wakeLv })}` : '';
    showName(this.part('txt_name', Label), pet, `${kindOf(pet)?.Name ?? ''}${rank}`);
    showTags(this.part('root_skill_tag'), pet, true);
    const passives = this.part('pet_passive', PetPassive);
    passives.CallBack = choose;
    void passives.Show(pet.petId);
  }
}

/** Chooses the pet for an assist position. */
export class UI_PetHelpChoose extends PopWindow {
  static {
    register(UI_PetHelpChoose, 'UI_PetHelpChoose');
  }

  private pos = 0;
  private pets: Pet[] = [];
  private chosenId = 0;

  override InitUI(): void {
    super.InitUI();
    const list = this.part('root_list', InfiniteList);
    list.CallBack = (petId: number) => {
      this.chosenId = petId;
      list.Refresh();
      this.showConfirm();
    };
    this.bindTouchEnd('btn_confirm', () => {
      if (this.chosenId) G_PetData.requestPetHelp(this.pos, this.chosenId, 1).catch(showFailure);
      this.Close();
    });
    list.Init({
      GetCellNumber: () => this.pets.length,
      // Eight passives take a second row.
      GetCellSize: index => (G_PetData.getPetPassivePosIndexShow(this.pets[index]!.petId, BASE_PASSIVES) ? 255 : 166),
      GetCellData: index => ({ pet: this.pets[index], chosenId: this.chosenId }),
    });
    // The answer to the choice before may still be under way.
    followPets(this, this.fill);
  }

  override init(pos: number): void {
    this.pos = pos;
    this.chosenId = 0;
    this.fill();
  }

  private showConfirm(): void {
    showReady(this.part('btn_confirm'), this.chosenId > 0, this.pos);
  }

  private fill(): void {
    this.pets = G_PetData.getPetHelpChooseList();
    if (!this.pets.some(({ petId }) => petId === this.chosenId)) this.chosenId = 0;
    this.part('root_empty').active = !this.pets.length;
    this.showConfirm();
    this.part('root_list', InfiniteList).Reload(true);
  }
}
