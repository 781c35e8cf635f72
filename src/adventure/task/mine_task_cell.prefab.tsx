import { prefab } from '../../engine';
import { TaskRow } from '../../ui/widgets/TaskRow';
import { ShareTaskButton } from './ButtonShareTask';
import { TaskCell } from './TaskCell';

export default prefab(() => (
  <TaskRow name="mine_task_cell" use={TaskCell} h={150} goto={false}>
    <ShareTaskButton />
  </TaskRow>
));
