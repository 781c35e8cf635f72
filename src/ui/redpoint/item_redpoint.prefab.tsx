import { prefab } from '../../engine';
import { item_redpoint } from './item_redpoint';

// Smaller than the looks inside it, which therefore jut out over the corner.
export default prefab(() => <node name="item_redpoint" w={20} h={20} floating use={item_redpoint} />);
