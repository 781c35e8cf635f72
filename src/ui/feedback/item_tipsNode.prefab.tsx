import { prefab } from '../../engine';
import { Text } from '../kit';
import { item_tipsNode } from './item_tipsNode';

export default prefab(() => (
  // Tips are stacked.
  <column name="item_tipsNode" ay={0} padding={{ bottom: 6 }} use={item_tipsNode}>
    <row src="ui/strip" padding={{ left: 84, right: 84, top: 10, bottom: 10 }}>
      <Text role="scene" name="Label" maxWidth={560} />
    </row>
  </column>
));
