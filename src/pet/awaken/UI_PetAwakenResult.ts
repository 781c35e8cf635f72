import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, RichText, register, Skeleton } from '../../engine';
import { colors } from '../../ui/kit';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { showName, showPetFigure } from '../widgets/looks';
import { rankGains } from './rankTexts';

/** Seconds in which a tap that was meant for the awaken button does not close the popup. */
const CLOSE_DELAY = 1;

/** What the new rank has brought. */
export class UI_PetAwakenResult extends PopWindow {
  static {
    register(UI_PetAwakenResult, 'UI_PetAwakenResult');
  }

  override init(petId: number): void {
    this.__closeCD__ = CLOSE_DELAY;
    const pet = G_PetData.getPetDataByPetId(petId);
    if (!pet) return;
    playSound(Effect_Enum.levelup);
    const newSkill = PetCFGUtils.getCFGAwakeByRank(pet.wakeLv, pet.configId)?.Skill;
    const skill = PetCFGUtils.getCFGSkillBySkillId(G_PetData.getPetAwakeSkill(petId).at(-1) ?? 0);
    showName(this.part('txt_name', Label), pet);
    showPetFigure(this.part('root_avatar', Skeleton), pet);
    this.part('txt_level', Label).text = G_PetData.getPetLevelTitle(petId);
    this.part('txt_type', Label).text = `【${i18nLanguage(newSkill ? 'txt_pet_15' : 'txt_pet_14')}】`;
    this.part('rtxt_desc', RichText).text = newSkill
      ? (skill?.Desc ?? '')
      : rankGains(petId, pet.wakeLv, colors.green).join('\n');
  }
}
