import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { GuideData } from '../../adventure/guide/GuideData';
import { COMMON_MSG, EItemId, EUnlockId, GUIDE_KEY, PET_MSG } from '../../core/Enums';
import { type Node, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import { item_currency } from '../../ui/widgets/item_currency';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { PetPassive } from '../passives/PetPassive';
import { passiveTips } from '../passives/PetPassiveTips';
import { PetInfo } from './PetInfo';
import { PetList } from './PetList';
import { PetSkill } from './PetSkill';

/** The level at which the passives that a pet can learn are shown first. */
const POOL_LEVEL = 10;

/** The home of the pets: the chosen one above, the whole collection below. */
export class UI_Pet extends PopWindow {
  static {
    register(UI_Pet, 'UI_Pet');
  }

  /** 0 while the player has no pet. */
  private petId = 0;
  private expanded: boolean | undefined;

  override InitUI(): void {
    super.InitUI();
    this.part('pet_passive', PetPassive).CallBack = passiveTips(this);
    this.bindTouchEnd(
      'btn_battle_help',
      () => G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.petHelp) && openUI('UI_PetHelp'),
    );
    this.bindTouchEnd('btn_combo', () => openUI('UI_PetCombo'));
    this.bindTouchEnd('btn_summon', this.openSummon);
    this.bindTouchEnd('btn_passive_tips', () => openUI('UI_PetPassivesInfo', this.petId, POOL_LEVEL));
    this.bindTouchEnd('btn_break_through', () => openUI('UI_PetBreakThrough', this.petId));
    this.bindTouchEnd('btn_passive_skills_wash', this.openWash);
    this.bindTouchEnd('btn_passive_expand', () => {
      G_PetData.passivePosExpand = !G_PetData.passivePosExpand;
      this.showPassiveButtons();
    });
    this.on(PET_MSG.ON_SWITCH_PET, (index: number) => {
      const pet = G_PetData.getPetDataByGridIndex(index);
      if (pet) this._switchPet(pet.petId);
    });
    this.on(PET_MSG.ON_PET_ON_BATTLE_UPDATE, (petId: number) => {
      // The answer may be late, and the player has turned to another pet: that one stays.
      if (petId === this.petId) this.showFromTop();
      else void this.part('pet_list', PetList).Show();
    });
    // Here, too, the pet on display stays: players who have gone on to it would raise or dismiss the first one instead.
    this.on(PET_MSG.ON_PET_LIST_UPDATE, () => {
      if (G_PetData.getPetDataByPetId(this.petId)) this._switchPet(this.petId);
      else this.showFromTop();
    });
    this.on(PET_MSG.ON_PET_BREAK_THROUGH_SUCCESS, (petId: number) => petId === this.petId && this._switchPet(petId));
    this.on(COMMON_MSG.FUN_UNLOCK, this.showPassiveButtons);
  }

  override init(): void {
    void this.part('currency_spar', item_currency).Show(EItemId.spar);
    void this.part('currency_exp', item_currency).Show(EItemId.petexp);
    this.showFromTop();
  }

  /** An awakened pet whose new passive was never chosen asks again. */
  override _afterOpen(): void {
    const waiting = G_PetData.getOwnsPetIds().find(id => G_PetData.getPetAwakePassiveAttributeChooseList(id).length);
    if (!waiting) return;
    this._switchPet(waiting);
    void openUI('UI_PetAwakenAttributeChoose', waiting);
  }

  override onfadeFinished(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.mainPet);
  }

  /** Players without a pet to field or to raise are led to the summon shop first. */
  getGuideBtn(pathId: string): Node | null | undefined {
    const names: Record<string, string> = {
      [GUIDE_KEY.petUp]: 'btn_on_battle',
      [GUIDE_KEY.petSummon]: 'btn_summon',
      [GUIDE_KEY.petLvup]: 'btn_level_up',
    };
    const name = names[pathId];
    return name ? this.node.find(this.petId ? name : 'btn_summon') : undefined;
  }

  /** The battle pet comes first in the grid. */
  private showFromTop(): void {
    this._switchPet(G_PetData.getPetDataByGridIndex(0)?.petId ?? 0);
    void this.part('pet_list', PetList).Show();
  }

  private _switchPet(petId: number): void {
    this.petId = petId;
    G_PetData.petChoosedId = petId || undefined;
    this.part('root_pet_empty').active = !petId;
    this.part('root_pet_skill').active = petId > 0;
    this.part('root_pet_passive').active = petId > 0;
    void this.part('pet_info', PetInfo).Show(petId);
    void this.part('pet_skill', PetSkill).Show(petId);
    void this.part('pet_passive', PetPassive).Show(petId);
    this.part('pet_list', PetList).refresh();
    this.showPassiveButtons();
  }

  private showPassiveButtons(): void {
    const canAwaken = G_PetData.getPetAwakenBtnEnable(this.petId);
    const expanded = canAwaken && G_PetData.passivePosExpand;
    if (expanded !== this.expanded) this.emit(PET_MSG.ON_PET_PASSIVE_EXPAND_UPDATE, expanded);
    this.expanded = expanded;
    this.part('btn_passive_expand').active = canAwaken;
    this.part('sp_expand').angle = expanded ? 90 : -90;
    this.part('btn_passive_skills_wash').active = G_PetData.getPetPassiveWashBtnEnable(this.petId);
  }

  private openSummon(): void {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.petSummon)) return;
    GuideData.Instance.setDelay(GUIDE_KEY.petSummon);
    void openUI('UI_PetSummon');
  }

  private openWash(): void {
    const stars = G_PetData.getPetDataByPetId(this.petId)?.starLevel ?? 0;
    if (G_PetData.getPetPassiveWashEnable(this.petId)) void openUI('UI_PetPassiveWash', this.petId);
    else void showTips('txt_petwash_tips', { num: G_PetData.getPetPassiveWashStartLevelNeed() - stars });
  }
}
