import { prefab, whole } from '../../engine';
import { SmallButton, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { ProgressLine } from '../shared/ProgressLine';
import { ActivityCardCallProgressCell } from './ActivityCardCallProgressCell';

const height = 127;
const line = -256;
const button = { w: 156, h: 60 };

export default prefab(() => (
  <node name="activity_cardcall_progress_cell" use={ActivityCardCallProgressCell} w={618} h={height}>
    <node margins={whole}>
      <ProgressLine name="root_pb" h={height} x={line} />
      <node x={line}>
        <sprite src="ui/tag_gold" w={92} h={46} />
        {/* Covers the lit mark until the milestone is reached. */}
        <sprite name="sp_icon_complete" src="ui/tag_grey" w={92} h={46} />
        <Text role="count" name="txt_num" y={1} />
      </node>
      <row name="frame" src="ui/row" w={508} h={height - 6} x={55} padding={{ left: 18, right: 20, bottom: 4 }}>
        <RewardRow name="root_rewards" grow align="start" iconScale={0.8} />
        <node {...button}>
          <SmallButton name="btn_reward" text="txt_receive" {...button} />
          <SmallButton name="btn_goto" tone="blue" text="txt_goto" {...button} />
          <Tag name="root_has_completed" tone="grey" text="已完成" />
        </node>
      </row>
    </node>
  </node>
));
