import { SEASON_MSG } from '../../../core/Enums';
import { register } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { PopWindow } from '../../../ui/window/PopWindow';
import { type PetChoice, showChoices } from '../../pets/PetChoice';
import type { Boss } from '../CrusadeState';
import { SeasonPetData as data } from '../SeasonPetData';

/** Chooses the pet of one seat. */
export class UI_Season_Pet_Chose extends PopWindow {
  static {
    register(UI_Season_Pet_Chose, 'UI_Season_Pet_Chose');
  }

  private row!: Boss;
  private index = 0;

  override InitUI(): void {
    super.InitUI();
    this.part('root_list', InfiniteList).CallBack = choice => this.B_expedition(choice as PetChoice);
    this.on(SEASON_MSG.SEASON_CHANGE, () => this.Close());
  }

  override init(boss: Boss, seat: number): void {
    this.row = boss;
    this.index = seat;
    this.fill();
  }

  private isOnSeat(petId: number | undefined): boolean {
    return petId !== undefined && data.getBossPet(this.row.config.Id, this.index)?.petId === petId;
  }

  private fill(): void {
    const weakness = this.row.config.Lable;
    const choices = data.getPetList(this.row).map(
      (pet): PetChoice => ({
        ...pet,
        weakness,
        onLineup: data.isPetBattle(pet.petId),
        selected: this.isOnSeat(pet.petId),
      }),
    );
    showChoices(this.part('root_list', InfiniteList), choices, true);
  }

  private seat(petId: number): Promise<true> {
    return data.changeSeat(this.row.config.Id, this.index, petId);
  }

  private async B_expedition({ petId }: PetChoice): Promise<void> {
    if (!petId) {
      void showTips('txt_season_unlockPet');
    } else if (this.isOnSeat(petId)) {
      this.Close();
    } else if (await this.ask(() => this.seat(petId), { key: `${this.row.config.Id}/${this.index}`, choice: petId })) {
      void showTips('txt_season_expeditionSuc');
      this.Close();
    } else if (this.valid) {
      // The first steps of the change may have been made, or all of them for a seat that the player has left.
      this.fill();
    }
  }
}
