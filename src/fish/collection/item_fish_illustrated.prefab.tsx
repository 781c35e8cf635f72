import { prefab } from '../../engine';
import { FishTile } from '../catch/FishCard';
import { item_fish_illustrated } from './item_fish_illustrated';

export default prefab(() => (
  <button
    name="item_fish_illustrated"
    w={94}
    h={94}
    use={item_fish_illustrated}
    click={{ component: 'item_fish_illustrated', handler: 'onClickBtn', data: 'click' }}
  >
    <FishTile size={94} />
  </button>
));
