import { prefab } from '../../engine';
import { PassiveLine } from './PetPassive';

export default prefab(() => <PassiveLine gap={14} />);
