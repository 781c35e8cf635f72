import { ShareTaskButton } from '../../adventure/task/ButtonShareTask';
import { TaskCell } from '../../adventure/task/TaskCell';
import { prefab, whole } from '../../engine';
import { List, Panel } from '../../ui/kit';
import { TaskRow } from '../../ui/widgets/TaskRow';
import { SeasonTabs } from '../window/SeasonTab';
import { SeasonTask } from './SeasonTask';

export default prefab(() => (
  <node name="season_task" w={638} h={915} use={SeasonTask}>
    <Panel kind="well" w={10} h={10} margins={whole} gap={8} padding={10}>
      <SeasonTabs tabs={[{ points: 'SEASON_TASK_TAB_0' }, { points: 'SEASON_TASK_TAB_1' }]} />
      <List name="root_list">
        <TaskRow name="season_task_cell" h={156} goto={false} use={TaskCell}>
          <ShareTaskButton />
        </TaskRow>
      </List>
    </Panel>
  </node>
));
