import { prefab } from '../../engine';
import { ListPage } from '../shared/ActivityWindow';
import { luck_task } from './luckPages';

export default prefab(() => <ListPage name="luck_task" use={luck_task} cell="activity_task_cell" />);
