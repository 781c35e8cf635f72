import { prefab } from '../../engine';
import { ListPage } from '../shared/ActivityWindow';
import { luck_gift } from './luckPages';

export default prefab(() => <ListPage name="luck_gift" use={luck_gift} cell="gift_cell" />);
