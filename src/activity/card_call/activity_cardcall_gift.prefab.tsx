import { prefab } from '../../engine';
import { ListPage } from '../shared/ActivityWindow';
import { ActivityCardCallGift } from './cardCallPages';

export default prefab(() => <ListPage name="activity_cardcall_gift" use={ActivityCardCallGift} cell="gift_cell" />);
