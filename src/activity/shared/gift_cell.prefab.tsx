import { prefab } from '../../engine';
import { GiftRow } from './GiftRow';

export default prefab(() => <GiftRow name="gift_cell" />);
