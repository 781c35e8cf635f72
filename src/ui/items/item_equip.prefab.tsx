import { prefab } from '../../engine';
import { EquipIcon } from './ItemIcon';

export default prefab(() => <EquipIcon />);
