import { prefab } from '../../../engine';
import { calls } from '../../../ui/window/buttons';
import { item_card_probability } from './item_card_probability';

export default prefab(() => (
  <button name="item_card_probability" w={88} h={88} use={item_card_probability} click={calls('showTips')}>
    <sprite name="icon" w={84} h={84} />
    <sprite name="border" w={88} h={88} />
    <sprite name="piece" src="ui/piece" w={34} h={34} fit="inside" x={-28} y={28} />
  </button>
));
