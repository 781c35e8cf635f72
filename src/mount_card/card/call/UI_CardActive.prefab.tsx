import { prefab, whole } from '../../../engine';
import { TurningLight } from '../../../ui/effects/shine';
import { Celebration, Text } from '../../../ui/kit';
import { ResultCard } from './ResultCard';
import { UI_CardActive } from './UI_CardActive';

export default prefab(() => (
  <node name="UI_CardActive" use={UI_CardActive}>
    <button name="btn_over" margins={whole} transition="none" />
    <node name="root">
      <TurningLight size={900} />
      <Celebration title="激活成功" y={380} light={false} />
      <ResultCard name="card" />
      <row src="ui/pill_green" h={56} padding={{ left: 30, right: 30 }} y={-322}>
        <Text role="tag" size={30} name="gains" />
      </row>
    </node>
  </node>
));
