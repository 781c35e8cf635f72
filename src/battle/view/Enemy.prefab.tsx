import { prefab } from '../../engine';
import { FighterBars } from '../../ui/kit';

/** What hangs over a hero's head in a battle, on either side. */
export default prefab(() => <FighterBars name="Enemy" />);
