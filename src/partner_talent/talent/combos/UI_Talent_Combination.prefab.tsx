import { prefab } from '../../../engine';
import { List, Panel, Popup } from '../../../ui/kit';
import { UI_Talent_Combination } from './UI_Talent_Combination';

export default prefab(() => (
  <Popup name="UI_Talent_Combination" title="专精组合" use={UI_Talent_Combination} height="screen">
    <Panel kind="well" grow h={10} padding={{ left: 12, right: 12, top: 4, bottom: 4 }}>
      <List name="scView" cell="item_talent_trammels" ends={8} />
    </Panel>
  </Popup>
));
