import { prefab } from '../../engine';
import { Text } from '../kit';
import { Hopping } from './Hopping';
import { UI_Wait } from './UI_Wait';

const whole = { left: 0, right: 0, top: 0, bottom: 0 };

export default prefab(() => (
  <node name="UI_Wait" use={UI_Wait}>
    <block name="bg" margins={whole}>
      <shape color="#0B1B22A0" margins={whole} />
    </block>
    <column name="aniNode" gap={18}>
      <row gap={14} use={Hopping}>
        <sprite src="ui/star_on" w={46} h={46} />
        <sprite src="ui/star_on" w={46} h={46} />
        <sprite src="ui/star_on" w={46} h={46} />
      </row>
      <Text role="scene" text="重连集结中..." />
    </column>
  </node>
));
