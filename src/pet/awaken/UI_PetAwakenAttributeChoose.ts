import { PET_MSG } from '../../core/Enums';
import type { PassiveAttribute } from '../../data/access/PetCFGUtils';
import { Label, RichText, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { PetPassiveItem, passiveTotal, slotLayout } from '../passives/PetPassiveItem';
import { fill, followPets } from '../widgets/helpers';
import { colored } from '../widgets/looks';

/** One of three passives is taken for a new slot. The popup stays for as long as the offer stands. */
export class UI_PetAwakenAttributeChoose extends PopWindow {
  static {
    register(UI_PetAwakenAttributeChoose, 'UI_PetAwakenAttributeChoose');
  }

  private petId = 0;
  private selected: number | undefined;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_confirm', () => {
      const { petId, selected } = this;
      if (selected === undefined) void showTips('txt_pet_18');
      else void this.ask(() => G_PetData.requestPetAwakenAttributeChoose(petId, selected));
    });
    followPets(this, () => this.Close(), PET_MSG.ON_PET_AWAKEN);
  }

  override init(petId: number): void {
    this.petId = petId;
    this.part('txt_level', Label).text = G_PetData.getPetLevelTitle(petId);
    this.select(undefined);
  }

  override Close(): void {
    if (!this.offered.length) super.Close();
  }

  private get offered(): PassiveAttribute[] {
    return G_PetData.getPetAwakePassiveAttributeChooseList(this.petId);
  }

  private select(selected: number | undefined): void {
    this.selected = selected;
    const { offered } = this;
    fill(this.part('root_choose_list'), slotLayout, offered, (node, line, index) => {
      const slot = node.get(PetPassiveItem)!;
      slot.CallBack = () => this.select(index);
      slot.SetSelected(index === selected);
      void slot.Show(line);
    });
    const line = offered[selected ?? -1];
    this.part('root_certain_choose').active = line !== undefined;
    this.part('txt_choose_hint').active = !line;
    showReady(this.part('btn_confirm'), line !== undefined, this.petId);
    if (!line) return;
    void this.part('pet_passive_item', PetPassiveItem).Show(line);
    const { name } = G_PetData.describe(line);
    this.part('rtxt_choosed_passive_tips', RichText).text = `${name} ${colored(passiveTotal(line), '#bb7736')}`;
  }
}
