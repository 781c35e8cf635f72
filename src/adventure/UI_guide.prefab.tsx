import { prefab } from '../engine';
import { UI_guide } from './UI_guide';

export default prefab(() => <node name="UI_guide" use={UI_guide} />);
