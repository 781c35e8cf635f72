import { prefab } from '../../engine';
import { ListPage } from '../shared/ActivityWindow';
import { celebration_task } from './celebrationPages';

export default prefab(() => <ListPage name="celebration_task" use={celebration_task} cell="activity_task_cell" />);
