import { prefab } from '../../engine';
import { Versus } from './Versus';

export default prefab(() => <Versus />);
