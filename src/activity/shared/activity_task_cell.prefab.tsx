import { ShareTaskButton } from '../../adventure/task/ButtonShareTask';
import { prefab } from '../../engine';
import { TaskRow } from '../../ui/widgets/TaskRow';
import { ActivityTaskCell } from './ActivityTaskCell';

export default prefab(() => (
  <TaskRow name="activity_task_cell" use={ActivityTaskCell} h={156} doneText="已完成">
    <ShareTaskButton />
  </TaskRow>
));
