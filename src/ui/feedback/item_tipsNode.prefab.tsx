import { prefab } from '../../engine';
import { item_tipsNode } from './item_tipsNode';

export default prefab(() => (
  // Tips stand on one another.
  <column name="item_tipsNode" ay={0} padding={{ bottom: 6 }} use={item_tipsNode}>
    <row src="ui/strip" padding={{ left: 64, right: 64, top: 10, bottom: 10 }}>
      <label name="Label" size={28} maxWidth={560} />
    </row>
  </column>
));
