import { prefab } from '../../engine';
import { Text } from '../kit';
import { UI_Toast } from './UI_Toast';

export default prefab(() => (
  <node name="UI_Toast" use={UI_Toast}>
    <row src="ui/strip" padding={{ left: 84, right: 84, top: 22, bottom: 22 }}>
      <Text role="scene" name="txt" maxWidth={520} />
    </row>
  </node>
));
