import { prefab } from '../../engine';
import { ListWell, Popup } from '../../ui/kit';
import { UI_ValuePack } from './UI_ValuePack';

export default prefab(() => (
  <Popup name="UI_ValuePack" use={UI_ValuePack} title="超值特惠" height="screen">
    <ListWell name="list" cell="item_valuePack" />
  </Popup>
));
