import { prefab } from '../../engine';
import { SkillIcon } from '../../ui/kit';
import { item_hero_skill } from './item_hero_skill';

export default prefab(() => (
  <SkillIcon name="item_hero_skill" w={92} iconName="icon" levelName="level" use={item_hero_skill}>
    <sprite name="lock" src="ui/lock" w={40} h={44} fit="inside" />
  </SkillIcon>
));
