import { prefab } from '../../engine';
import { BaitCell } from './item_fish_bait';

export default prefab(BaitCell);
