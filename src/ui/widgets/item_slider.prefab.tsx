import { prefab } from '../../engine';
import { CountSlider } from './CountSlider';

export default prefab(() => <CountSlider />);
