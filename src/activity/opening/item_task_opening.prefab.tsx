import { prefab } from '../../engine';
import { TaskShareButton } from '../../guild_social/share/TaskShareButton';
import { TaskRow } from '../../ui/widgets/TaskRow';
import { item_task_opening } from './item_task_opening';

export default prefab(() => (
  <TaskRow name="item_task_opening" use={item_task_opening} h={156} doneText="已完成">
    <TaskShareButton name="btn_task_share" active={false} />
  </TaskRow>
));
