import { prefab } from '../../engine';
import { Gatherer } from './item_car_gather';

export default prefab(() => <Gatherer name="item_car_down" figure="Spine/NPC/kugong" rope={110} />);
