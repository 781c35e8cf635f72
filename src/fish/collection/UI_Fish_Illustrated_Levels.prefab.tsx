import { prefab } from '../../engine';
import { ListWell, PlaceHead, Popup } from '../../ui/kit';
import { LevelLine } from '../LevelLine';
import { UI_Fish_Illustrated_Levels } from './UI_Fish_Illustrated_Levels';

export default prefab(() => (
  <Popup
    name="UI_Fish_Illustrated_Levels"
    use={UI_Fish_Illustrated_Levels}
    titleName="title"
    height={1080}
    closeOutside
  >
    <PlaceHead place="scenery/band_coast" keeper="Spine/Partner/captain" says="所有已激活属性叠加生效" />
    <ListWell name="list" gap={6}>
      <LevelLine name="item_fish_illustrated_level" />
    </ListWell>
  </Popup>
));
