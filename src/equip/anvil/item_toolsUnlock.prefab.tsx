import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Text } from '../../ui/kit';
import { item_toolsUnlock } from './item_toolsUnlock';

export default prefab(() => (
  <node name="item_toolsUnlock" w={116} h={136} use={item_toolsUnlock}>
    <ItemIcon name="tools" y={14} />
    <Text role="note" name="desLbl" y={-54} />
  </node>
));
