import { prefab } from '../../engine';
import { Gatherer } from './item_car_gather';

export default prefab(() => <Gatherer name="item_car_up" figure="Spine/NPC/kugong_bei" rope={-60} />);
