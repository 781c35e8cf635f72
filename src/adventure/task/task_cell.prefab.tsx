import { prefab } from '../../engine';
import { TaskRow } from '../../ui/widgets/TaskRow';
import { ShareTaskButton } from './ButtonShareTask';
import { TaskCell } from './TaskCell';

export default prefab(() => (
  <TaskRow name="task_cell" use={TaskCell} h={175}>
    <ShareTaskButton />
  </TaskRow>
));
