import { prefab } from '../../engine';
import { ListPage } from '../shared/ActivityWindow';
import { Opening_task_content } from './openingPages';

export default prefab(() => (
  <ListPage name="Opening_task_content" use={Opening_task_content} cell="item_task_opening" />
));
