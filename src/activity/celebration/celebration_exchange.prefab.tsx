import { prefab } from '../../engine';
import { ListPage } from '../shared/ActivityWindow';
import { celebration_exchange } from './celebrationPages';

export default prefab(() => (
  <ListPage name="celebration_exchange" use={celebration_exchange} cell="item_celebration_exchange" />
));
