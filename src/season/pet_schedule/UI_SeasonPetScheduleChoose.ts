import { EUnlockId } from '../../core/Enums';
import { register } from '../../engine';
import { followPets } from '../../pet/widgets/helpers';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIFramework } from '../../ui/page/UIFramework';
import { PopWindow } from '../../ui/window/PopWindow';
import { type PetChoice, showChoices } from '../pets/PetChoice';
import { openIfUnlocked } from '../window/pageParts';
import { G_SeasonPetScheduleData as data } from './SeasonPetScheduleData';

/** Chooses the pet of one position; the one that stands there is taken off. It stays open after a choice. */
export class UI_SeasonPetScheduleChoose extends PopWindow {
  static {
    register(UI_SeasonPetScheduleChoose, 'UI_SeasonPetScheduleChoose');
  }

  private seasonId = 0;
  private pos = 0;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_pet_draw', () => openIfUnlocked('UI_PetSummon', EUnlockId.pets, EUnlockId.petSummon));
    this.part('root_list', InfiniteList).CallBack = choice => this.choose(choice as PetChoice);
    followPets(this, () => this.fill(true));
  }

  override init(seasonId: number, pos: number): void {
    this.seasonId = seasonId;
    this.pos = pos;
    this.fill(false);
  }

  private fill(keepPosition: boolean): void {
    const weakness = data.getBoss(this.seasonId)?.Lable;
    const choices = data.getPetChooseList(this.seasonId).map((pet): PetChoice => {
      const onLineup = data.getPetLineupPos(pet.petId) !== undefined;
      return { ...pet, weakness, onLineup, selected: onLineup };
    });
    this.part('root_pet_empty').active = !choices.length;
    showChoices(this.part('root_list', InfiniteList), choices, keepPosition);
  }

  private async choose({ petId }: PetChoice): Promise<void> {
    const { pos } = this;
    const place = async () => petId && data.requestUpdateLineup(pos, petId);
    if (!(await this.ask(place, { key: pos, choice: petId }))) return;
    this.fill(true);
    UIFramework.renew();
  }
}
