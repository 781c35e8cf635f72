import { prefab } from '../../../engine';
import { Panel, Popup } from '../../../ui/kit';
import { item_scroll_dc } from '../../../ui/lists/item_scroll_dc';
import { UI_CardCarry } from './UI_CardCarry';

export default prefab(() => (
  <Popup name="UI_CardCarry" title="卡片连携" use={UI_CardCarry} height="screen">
    <Panel kind="well" grow h={10} padding={4}>
      <scroll name="view" w={10} h={10} grow stretch use={item_scroll_dc}>
        <column name="list" w={630} gap={10} padding={{ top: 8, bottom: 8 }} />
      </scroll>
    </Panel>
  </Popup>
));
