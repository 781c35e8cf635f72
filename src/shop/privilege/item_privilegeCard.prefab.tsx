import { prefab } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { calls } from '../../ui/window/buttons';
import { item_privilegeCard } from './item_privilegeCard';

export default prefab(() => (
  <button name="item_privilegeCard" w={72} h={72} use={item_privilegeCard} click={calls('B_click')}>
    <node name="effect" active={false}>
      <TurningLight size={130} />
    </node>
    <node name="frame_main_small" w={44} h={44}>
      <sprite name="icon" w={68} h={68} fit="inside" />
    </node>
  </button>
));
