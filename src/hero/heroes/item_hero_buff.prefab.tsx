import { prefab } from '../../engine';
import { SkillIcon, Text } from '../../ui/kit';
import { item_hero_buff } from './item_hero_buff';
import { Bubble } from './parts';

export default prefab(() => (
  <node name="item_hero_buff" w={92} h={92} use={item_hero_buff}>
    <SkillIcon name="btn_tips" w={92} iconName="icon" levelName="num">
      <sprite name="lock" src="ui/lock" w={40} h={44} fit="inside" />
    </SkillIcon>
    <Bubble name="tips" y={48}>
      {['row_1', 'row_2'].map(name => (
        <row name={name} gap={16}>
          <Text size={25} />
          <Text role="gain" size={25} />
        </row>
      ))}
      <Text role="note" text="效果叠加生效" />
    </Bubble>
  </node>
));
