import { prefab } from '../../engine';
import { ListWell, Popup, Text } from '../../ui/kit';
import { LevelLine } from '../LevelLine';
import { UI_Fish_Illustrated_Levels } from './UI_Fish_Illustrated_Levels';

export default prefab(() => (
  <Popup name="UI_Fish_Illustrated_Levels" use={UI_Fish_Illustrated_Levels} titleName="title" height={940} closeOutside>
    <ListWell name="list" gap={6}>
      <LevelLine name="item_fish_illustrated_level" />
    </ListWell>
    <Text role="note" text="所有已激活属性叠加生效" />
  </Popup>
));
