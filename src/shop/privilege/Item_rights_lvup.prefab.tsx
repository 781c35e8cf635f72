import { prefab, whole } from '../../engine';
import { RichText, Tag, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { Item_rights_lvup } from './Item_rights_lvup';

const height = 128;
/** Where the line runs. */
const track = -240;

export default prefab(() => (
  <node name="Item_rights_lvup" w={618} h={height} use={Item_rights_lvup}>
    <node margins={whole}>
      <shape name="progress_top" w={14} h={height / 2} x={track} y={height / 4} />
      <shape name="item_progress_bottom" w={14} h={height / 2} x={track} y={-height / 4} />
      <sprite name="item_rights_progress" w={128} h={76} x={track}>
        <Text role="count" size={21} lineHeight={26} name="needs" y={4} />
      </sprite>
      <button name="bgbtn" w={468} h={116} x={70} click={calls('onClickLevel')}>
        <sprite name="framebg" margins={whole} />
        <Text role="price" size={30} name="lv" x={-184} />
        <RichText name="Des" size={23} lineHeight={34} align="left" w={280} x={2} />
        <sprite name="lockflag" src="ui/lock" w={44} h={44} fit="inside" x={186} />
        <Tag name="unlockflag" tone="gold" text="可激活" x={180} scale={0.9} />
        <Tag name="activeflag" tone="green" text="激活中" x={180} scale={0.9} />
      </button>
    </node>
  </node>
));
