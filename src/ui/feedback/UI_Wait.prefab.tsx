import { prefab } from '../../engine';
import { UI_Wait } from './UI_Wait';
import { WaitingStars } from './waitingStars';

const whole = { left: 0, right: 0, top: 0, bottom: 0 };

export default prefab(() => (
  <node name="UI_Wait" use={UI_Wait}>
    <block name="bg" margins={whole}>
      <shape color="#0B1B22A0" margins={whole} />
    </block>
    <WaitingStars name="aniNode" text="重连集结中..." />
  </node>
));
