import { prefab } from '../../engine';
import { ItemIcon } from './ItemIcon';

export default prefab(() => <ItemIcon />);
