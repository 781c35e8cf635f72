import { prefab } from '../../engine';
import { Tag } from '../kit';

export default prefab(() => <Tag tone="gold" text="上新" />);
