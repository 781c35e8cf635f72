import { PET_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register, Skeleton } from '../../engine';
import { ECostShow, item_cost } from '../../ui/items/item_cost';
import { showAffordable } from '../../ui/items/showAffordable';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { openUI } from '../../ui/page/opening';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { canPay, confirmed, followPets } from '../widgets/helpers';
import { showPetFigure } from '../widgets/looks';
import type { RankRow } from './rankTexts';

/** The road of a pet's awakening ranks, with the price of the next one. */
export class UI_PetAwaken extends PopWindow {
  static {
    register(UI_PetAwaken, 'UI_PetAwaken');
  }

  private petId = 0;
  private shownRank: number | undefined;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_awaken', this.awaken);
    this.bindTouchEnd('btn_reset', this.reset);
    this.bindTouchEnd('btn_detail', () => openUI('UI_PetAwakenDetail', this.petId));
    followPets(this, () => this.redraw(), PET_MSG.ON_PET_AWAKEN);
  }

  override init(petId: number): void {
    this.petId = petId;
    this.shownRank = undefined;
    this.redraw();
  }

  private redraw(): void {
    const { petId } = this;
    showPetFigure(this.part('root_avatar', Skeleton), G_PetData.getPetDataByPetId(petId));
    this.part('txt_awaken_level', Label).text = G_PetData.getPetLevelTitle(petId);
    const cost = G_PetData.getAwakeCost(petId);
    this.part('btn_awaken').active = cost !== undefined;
    this.part('item_cost').active = cost !== undefined;
    this.part('root_awaken_max').active = !cost;
    if (cost) {
      void this.part('item_cost', item_cost).Show(cost, ECostShow.both);
      const price = this.choiceWaits ? 0 : cost.num;
      showAffordable(this.part('btn_awaken'), cost.Id, price, G_PetData.getPetAwakenEnable(petId));
    }

    const rank = G_PetData.getPetAwakeLevel(petId);
    if (rank === this.shownRank) return;
    this.shownRank = rank;
    const list = this.part('root_list', InfiniteList);
    const rows = G_PetData.getAwakeRanks(petId).map(({ Id }): RankRow => ({ Id, petId }));
    list.setRows(rows.reverse(), true);
    list.ShowRow(rows.length - rank);
  }

  private get choiceWaits(): boolean {
    return G_PetData.getPetAwakePassiveAttributeChooseList(this.petId).length > 0;
  }

  private awaken(): void {
    const { petId } = this;
    void this.ask(
      async () => {
        // A choice may still wait when the reply to the last rank was lost.
        if (!this.choiceWaits) {
          const cost = G_PetData.getPetAwakenEnable(petId, true) && G_PetData.getAwakeCost(petId, true);
          if (!cost || !canPay([cost])) return;
          await G_PetData.requestPetAwaken(petId);
        }
        await openUI(this.choiceWaits ? 'UI_PetAwakenAttributeChoose' : 'UI_PetAwakenResult', petId);
      },
      { key: petId },
    );
  }

  private async reset(): Promise<void> {
    const { petId } = this;
    const cost = G_PetData.getAwakeResetCost(petId, true);
    if (!cost) return;
    const question = i18nLanguage('txt_pet_05', { level: G_PetData.getPetAwakeLevel(petId), num: cost.num });
    if ((await confirmed(question, { costs: [cost] })) && canPay([cost]))
      await this.ask(() => G_PetData.requestPetAwakenReset(petId), { key: petId });
  }
}
