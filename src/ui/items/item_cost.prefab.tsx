import { prefab } from '../../engine';
import { CostLine } from './CostLine';

export default prefab(() => <CostLine />);
