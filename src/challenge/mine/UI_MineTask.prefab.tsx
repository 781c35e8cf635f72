import { prefab } from '../../engine';
import { ListWell, PlaceHead, Popup } from '../../ui/kit';
import { Deadline } from './parts';
import { UI_MineTask } from './UI_MineTask';

export default prefab(() => (
  <Popup name="UI_MineTask" use={UI_MineTask} title="txt_task" height="screen" gap={12}>
    <PlaceHead place="scenery/band_mine" keeper="Spine/Partner/smith">
      <column margins={{ right: 16, bottom: 16 }}>
        <Deadline template="txt_mine_tips_28" />
      </column>
    </PlaceHead>
    <ListWell cell="mine_task_cell" gap={4} empty="txt_mine_task_empty" />
  </Popup>
));
