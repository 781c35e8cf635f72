import { prefab } from '../../engine';
import { ListWell, Popup, Text } from '../../ui/kit';
import { LevelLine } from '../LevelLine';
import { UI_Fish_Box_Levels } from './UI_Fish_Box_Levels';

export default prefab(() => (
  <Popup name="UI_Fish_Box_Levels" use={UI_Fish_Box_Levels} title="水族箱等级加成" height={940} closeOutside>
    <ListWell name="list" gap={6}>
      <LevelLine name="item_fish_box_level" />
    </ListWell>
    <Text role="note" text="所有加成叠加计算" />
  </Popup>
));
