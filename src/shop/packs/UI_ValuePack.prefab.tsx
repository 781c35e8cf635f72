import { prefab } from '../../engine';
import { List, Panel, Popup } from '../../ui/kit';
import { UI_ValuePack } from './UI_ValuePack';

export default prefab(() => (
  <Popup name="UI_ValuePack" use={UI_ValuePack} title="超值特惠" height="screen">
    <Panel kind="inset" grow padding={10}>
      <List name="list" cell="item_valuePack" />
    </Panel>
  </Popup>
));
