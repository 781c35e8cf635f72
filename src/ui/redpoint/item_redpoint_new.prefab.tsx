import { prefab } from '../../engine';
import { Tag } from '../kit';

export default prefab(() => <Tag text="新" />);
