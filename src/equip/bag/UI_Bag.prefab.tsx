import { clickOf, type Element, prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { List, Panel, Popup } from '../../ui/kit';
import { item_bag, item_bag_row } from './item_bag';
import { cellsPerRow, UI_Bag } from './UI_Bag';

function Place(): Element {
  return (
    <button name="item_bag" w={116} h={116} use={item_bag} click={clickOf(item_bag, 'onClick')}>
      <sprite src="ui/tile_empty" w={106} h={106} />
      <node name="content">
        <ItemIcon />
      </node>
    </button>
  );
}

export default prefab(() => (
  <Popup name="UI_Bag" use={UI_Bag} title="背包" closeOutside>
    <Panel kind="well" h={790} padding={{ left: 8, right: 8, top: 6, bottom: 6 }}>
      <List name="list" gap={8} ends={16}>
        <row w={622} h={116} gap={6} justify="center" use={item_bag_row}>
          {Array.from({ length: cellsPerRow }, () => (
            <Place />
          ))}
        </row>
      </List>
    </Panel>
  </Popup>
));
