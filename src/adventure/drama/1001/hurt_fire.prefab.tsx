import { prefab } from '../../../engine';
import { DragonFire } from './DragonFire';

export default prefab(() => <DragonFire name="hurt_fire" size={300} />);
