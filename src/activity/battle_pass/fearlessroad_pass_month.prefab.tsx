import { prefab } from '../../engine';
import { PassPage } from './FearlessRoadPassCell';
import { FearlessRoadPassMonth } from './FearlessRoadPassMonth';

export default prefab(() => <PassPage name="fearlessroad_pass_month" use={FearlessRoadPassMonth} />);
