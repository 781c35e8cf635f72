import { prefab } from '../../../engine';
import { Panel, PlaceHead, Popup, Text } from '../../../ui/kit';
import { item_scroll_dc } from '../../../ui/lists/item_scroll_dc';
import { UI_CardCarryLvUp } from './UI_CardCarryLvUp';

export default prefab(() => (
  <Popup name="UI_CardCarryLvUp" title="卡片等级加成" use={UI_CardCarryLvUp} height="screen">
    <PlaceHead place="scenery/band_stars" keeper="Spine/Partner/scholar" says={<Text role="heading" name="title" />} />
    <Panel kind="well" grow h={10} padding={4}>
      <scroll name="view" w={10} h={10} grow stretch use={item_scroll_dc}>
        <column name="list" w={630} gap={8} padding={{ top: 8, bottom: 8 }} />
      </scroll>
    </Panel>
  </Popup>
));
