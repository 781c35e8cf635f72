import { prefab } from '../../engine';
import { GiftCell } from './GiftCell';
import { GiftRow } from './GiftRow';

export default prefab(() => <GiftRow name="bag_gift_cell" h={156} use={[GiftCell, { limitOfFree: true }]} />);
