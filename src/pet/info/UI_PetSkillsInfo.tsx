import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, prefab, RichText as RichLabel, register } from '../../engine';
import { RichText, Row, Text } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData } from '../PetData';
import { fill } from '../widgets/helpers';
import { levelText } from '../widgets/looks';

/** One step of a pet's skill with the level at which it comes. */
export class PetSkillsInfoCell extends UIbase {
  static {
    register(PetSkillsInfoCell, 'PetSkillsInfoCell');
  }

  UpdateContent({ Skill, PetLv }: { Skill: number; PetLv: number }, index: number): void {
    const skill = PetCFGUtils.getCFGSkillBySkillId(Skill);
    this.part('sp_line').active = index > 0;
    this.part('txt_title', Label).text = skill ? `${skill.Name} (${levelText(skill.SkillLV)})` : '';
    const unlock = PetLv > 1 ? 'txt_pet_skill_unlock_tips_2' : 'txt_pet_skill_unlock_tips_1';
    this.part('txt_unlock_des', Label).text = i18nLanguage(unlock, { level: PetLv });
    this.part('txt_des', RichLabel).text = skill?.Desc ?? '';
  }
}

const cellLayout = prefab(() => (
  <column name="pet_skills_info_cell" w={560} gap={10} use={PetSkillsInfoCell}>
    <shape name="sp_line" color="#D9A862" w={560} h={2} />
    <Row justify="between">
      <Text role="heading" size={29} name="txt_title" />
      <Text role="price" size={24} name="txt_unlock_des" />
    </Row>
    <RichText role="note" size={25} name="txt_des" w={560} align="left" />
  </column>
));

/** How a pet's skill grows with its level. */
export class UI_PetSkillsInfo extends PopWindow {
  static {
    register(UI_PetSkillsInfo, 'UI_PetSkillsInfo');
  }

  /** For another player's pet the caller brings the record. */
  override init(petId: number, pet = G_PetData.getPetDataByPetId(petId)): void {
    const steps = [...PetCFGUtils.getCFGPetSkillList(pet?.configId ?? 0).values()];
    fill(this.part('root_list'), cellLayout, steps, (node, step, i) =>
      node.get(PetSkillsInfoCell)!.UpdateContent(step, i),
    );
  }
}
