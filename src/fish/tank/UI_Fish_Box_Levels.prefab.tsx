import { prefab } from '../../engine';
import { ListWell, PlaceHead, Popup } from '../../ui/kit';
import { LevelLine } from '../LevelLine';
import { UI_Fish_Box_Levels } from './UI_Fish_Box_Levels';

export default prefab(() => (
  <Popup name="UI_Fish_Box_Levels" use={UI_Fish_Box_Levels} title="水族箱等级加成" height={1080} closeOutside>
    <PlaceHead place="scenery/band_coast" keeper="Spine/Partner/captain" says="所有加成叠加计算" />
    <ListWell name="list" gap={6}>
      <LevelLine name="item_fish_box_level" />
    </ListWell>
  </Popup>
));
