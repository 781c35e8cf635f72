import { register } from '../../engine';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { PopWindow } from '../../ui/window/PopWindow';

/** The traits of a kind, and what they are good for. */
export class UI_PetSkillTagInfo extends PopWindow {
  static {
    register(UI_PetSkillTagInfo, 'UI_PetSkillTagInfo');
  }

  override init(tags: readonly (number | string)[]): void {
    showSkillTags(this.part('root_list'), tags.join(':'));
  }
}
