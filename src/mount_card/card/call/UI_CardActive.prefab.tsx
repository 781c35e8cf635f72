import { prefab } from '../../../engine';
import { TurningLight } from '../../../ui/effects/shine';
import { Celebration } from '../../../ui/kit';
import { ResultCard } from './ResultCard';
import { UI_CardActive } from './UI_CardActive';

export default prefab(() => (
  <node name="UI_CardActive" use={UI_CardActive}>
    <node name="root">
      <TurningLight size={900} />
      <Celebration title="激活成功" y={380} light={false} />
      <ResultCard name="card" />
    </node>
  </node>
));
