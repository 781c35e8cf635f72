import { prefab, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { ProgressLine } from '../shared/ProgressLine';
import { columns, FearlessRoadPassCell } from './FearlessRoadPassCell';

const height = 118;
const track = { h: height - 6, gap: 16, justify: 'center', padding: { bottom: 4 } } as const;

export default prefab(() => (
  <node name="fearlessroad_pass_cell" use={FearlessRoadPassCell} w={618} h={height}>
    <node margins={whole}>
      <row name="root_reward_0" src="ui/row" w={192} x={columns.free} {...track} />
      <row name="root_reward_1" src="ui/row_on" w={316} x={columns.luxury} {...track} />
      <ProgressLine name="root_pb" h={height} x={columns.line} />
      <node x={columns.line}>
        <sprite src="ui/tag_grey" w={88} h={44} />
        <sprite name="node_point_on" src="ui/tag_gold" w={88} h={44} />
        <Text role="count" name="txt_point" y={1} />
      </node>
    </node>
  </node>
));
