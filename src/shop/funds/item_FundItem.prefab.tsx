import { type Element, type NodeProps, prefab, whole } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Tag, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { STEP_HEIGHT as height, item_FundItem } from './item_FundItem';

/** Where the track runs. */
const track = -58;

function RewardCell(props: NodeProps): Element {
  return (
    <node w={96} h={96} {...props}>
      <ItemIcon />
      <sprite name="lock" src="ui/lock" w={36} h={36} fit="inside" x={34} y={34} />
    </node>
  );
}

export default prefab(() => (
  <node name="item_FundItem" w={618} h={height} use={item_FundItem}>
    <node margins={whole}>
      <sprite src="ui/card" w={170} h={120} x={-212} />
      <sprite src="ui/card" w={280} h={120} x={160} />

      <shape color="#C9A46A" w={14} h={height} x={track} />
      <sprite src="ui/small_grey" w={96} h={56} x={track} />
      <node name="img_light" x={track}>
        <shape color="#FAAC3D" w={14} h={height} />
        <sprite src="ui/small_gold" w={96} h={56} />
      </node>
      <Text role="smallButton" name="num" w={80} h={36} x={track} y={4} />
      <RewardCell name="cell" x={-212} />
      <row name="rewards" gap={20} x={160}>
        <RewardCell />
        <RewardCell />
      </row>
      <Tag name="root_waits" tone="green" text="可领取" h={34} x={track} y={-42} scale={0.9} />
      <button name="btn_receive" margins={whole} transition="none" click={calls('onClickReceive')} />
    </node>
  </node>
));
