import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, prefab, RichText as RichLabel, register } from '../../engine';
import { RichText, Text } from '../../ui/kit';
import { LevelRow, type LevelState, levelState, showLevel } from '../../ui/widgets/LevelRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData } from '../PetData';
import { fill } from '../widgets/helpers';
import { levelText } from '../widgets/looks';

interface SkillStep {
  Skill: number;
  PetLv: number;
}

/** One step of a pet's skill with the level at which it comes. */
export class PetSkillsInfoCell extends UIbase {
  static {
    register(PetSkillsInfoCell, 'PetSkillsInfoCell');
  }

  UpdateContent({ Skill, PetLv }: SkillStep, state: LevelState): void {
    const skill = PetCFGUtils.getCFGSkillBySkillId(Skill);
    showLevel(this, state);
    this.part('txt_level', Label).text = levelText(skill?.SkillLV ?? 1);
    this.part('txt_title', Label).text = skill ? `${skill.Name} (${levelText(skill.SkillLV)})` : '';
    const unlock = PetLv > 1 ? 'txt_pet_skill_unlock_tips_2' : 'txt_pet_skill_unlock_tips_1';
    this.part('txt_unlock_des', Label).text = i18nLanguage(unlock, { level: PetLv });
    this.part('txt_des', RichLabel).text = skill?.Desc ?? '';
  }
}

const cellLayout = prefab(() => (
  <LevelRow name="pet_skills_info_cell" h={140} use={PetSkillsInfoCell} condition="txt_title">
    <RichText role="note" size={24} name="txt_des" w={480} align="left" />
    <Text role="note" name="txt_unlock_des" margins={{ right: 0, top: 2 }} />
  </LevelRow>
));

/** How a pet's skill grows with its level. */
export class UI_PetSkillsInfo extends PopWindow {
  static {
    register(UI_PetSkillsInfo, 'UI_PetSkillsInfo');
  }

  /** For another player's pet the caller brings the record. */
  override init(petId: number, pet = G_PetData.getPetDataByPetId(petId)): void {
    const steps = [...PetCFGUtils.getCFGPetSkillList(pet?.configId ?? 0).values()];
    const reached = steps.filter(({ PetLv }) => PetLv <= (pet?.level ?? 0)).length;
    fill(this.part('root_list'), cellLayout, steps, (node, step, i) =>
      node.get(PetSkillsInfoCell)!.UpdateContent(step, levelState(i + 1, reached)),
    );
  }
}
