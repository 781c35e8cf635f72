import { Label, RichText, register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { firstSkill, showName, showTags, skillText } from '../widgets/looks';
import { PetHeadItem } from '../widgets/PetHeadItem';

/** A kind with its traits and its first skill. */
export class UI_PetComboInfo extends PopWindow {
  static {
    register(UI_PetComboInfo, 'UI_PetComboInfo');
  }

  override init(kind: { configId: number }): void {
    const { configId } = kind;
    const head = this.part('pet_head_item', PetHeadItem);
    head.UpdateContent({ configId });
    head.EnableBtnClick(false);
    showName(this.part('txt_name', Label), kind);
    showTags(this.part('root_skill_tag'), kind);
    this.part('rtxt_des', RichText).text = skillText(firstSkill(configId), '#8d562c', '#a2734a', ': ');
  }
}
