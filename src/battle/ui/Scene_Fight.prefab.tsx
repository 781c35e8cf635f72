import { prefab, whole } from '../../engine';
import { colors } from '../../ui/kit';
import { Scene_Fight } from './Scene_Fight';

export default prefab(() => (
  <node name="Scene_Fight" use={Scene_Fight}>
    <block name="root" margins={whole}>
      <shape color={colors.night} margins={whole} />
      <node name="field">
        <sprite name="BG" w={1000} h={1624}>
          <sprite src="ui/stage_light" w={1000} h={1900} y={90} />
        </sprite>
      </node>
    </block>
  </node>
));
