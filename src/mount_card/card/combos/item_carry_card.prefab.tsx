import { prefab } from '../../../engine';
import { calls } from '../../../ui/window/buttons';
import { CardHead } from '../cardFace';
import { item_carry_card } from './item_carry_card';

export default prefab(() => (
  <button name="item_carry_card" w={100} h={100} use={item_carry_card} click={calls('showDetail')}>
    <CardHead size={100} />
  </button>
));
