import { prefab } from '../../engine';
import { ListPage } from '../shared/ActivityWindow';
import { ActivityCardCallTask } from './cardCallPages';

export default prefab(() => <ListPage name="activity_cardcall_task" use={ActivityCardCallTask} cell="task_cell" />);
