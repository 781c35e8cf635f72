import { BlockInput, prefab, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { topBar } from '../main/measures';
import { TopEdge } from '../main/Stage';
import { UI_Drama } from './UI_Drama';

export default prefab(() => (
  <node name="UI_Drama" use={UI_Drama}>
    <shape name="curtain" color="#0B1F27D0" margins={{ left: 0, right: 0, bottom: 0 }} use={BlockInput} />
    <node name="front" z={1} margins={whole}>
      <shape name="veil" color="#0B1F27" margins={whole} active={false} />
      <node name="root_skip" h={topBar} margins={{ left: 0, right: 0, top: 0 }} use={TopEdge}>
        <button name="BtnSkip" w={140} h={56} margins={{ x: 0, bottom: -64 }}>
          <row src="ui/pill_night" w={10} h={10} margins={whole} justify="center" gap={6}>
            <Text role="pill" text="跳过" />
            <sprite src="ui/skip" w={28} h={28} />
          </row>
        </button>
      </node>
    </node>
  </node>
));
