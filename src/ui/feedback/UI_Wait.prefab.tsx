import { prefab, whole } from '../../engine';
import { UI_Wait } from './UI_Wait';
import { WaitingStars } from './waitingStars';

export default prefab(() => (
  <node name="UI_Wait" use={UI_Wait}>
    <block name="bg" margins={whole}>
      <shape color="#0B1B22A0" margins={whole} />
    </block>
    <WaitingStars name="aniNode" text="重连集结中..." />
  </node>
));
