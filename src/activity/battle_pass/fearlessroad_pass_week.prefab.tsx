import { prefab } from '../../engine';
import { PassPage } from './FearlessRoadPassCell';
import { FearlessRoadPassWeek } from './FearlessRoadPassMonth';

export default prefab(() => <PassPage name="fearlessroad_pass_week" use={FearlessRoadPassWeek} />);
