import { prefab } from '../../engine';
import { ListPage } from './ActivityWindow';
import { BagGiftPage } from './BagGiftPage';

export default prefab(() => <ListPage name="bag_gift_page" use={BagGiftPage} cell="bag_gift_cell" />);
