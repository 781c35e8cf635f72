import { windowSample } from '../samples';

export default { ...windowSample(), backdrop: 'BattleBG/scene_meadow' };
