import { prefab, whole } from '../../engine';
import { ShowPlace } from '../../ui/kit';
import { UI_Transfer_Animation } from './UI_Transfer_Animation';

export default prefab(() => (
  <node name="UI_Transfer_Animation" use={UI_Transfer_Animation}>
    <block name="root" margins={whole}>
      <shape color="#1B2059" margins={whole} />
      <ShowPlace src="scenery/summon" ground={-290} />
      <node name="aniNode" y={-290} />
      <skeleton name="role" y={-290} scale={1.8} />
    </block>
  </node>
));
