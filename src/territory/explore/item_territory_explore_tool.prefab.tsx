import { clickOf, prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Text } from '../../ui/kit';
import { item_territory_explore_tool as tool } from './item_territory_explore_tool';

export default prefab(() => (
  <node name="item_territory_explore_tool" w={92} h={100} use={tool}>
    <button name="root" w={92} h={100} click={clickOf(tool, 'showTips')}>
      <ItemIcon name="itemNode" y={14} />
      <Text name="lv" size={23} y={-34} />
      <shape name="status" color="#2B1A0EE0" radius={9} w={90} h={28} y={6}>
        <Text ink={null} name="statusLabel" size={21} w={86} h={28} />
      </shape>
    </button>
  </node>
));
