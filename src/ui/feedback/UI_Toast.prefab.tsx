import { prefab } from '../../engine';
import { UI_Toast } from './UI_Toast';

export default prefab(() => (
  <node name="UI_Toast" use={UI_Toast}>
    <row src="ui/strip" padding={{ left: 70, right: 70, top: 24, bottom: 24 }}>
      <label name="txt" size={30} maxWidth={520} />
    </row>
  </node>
));
