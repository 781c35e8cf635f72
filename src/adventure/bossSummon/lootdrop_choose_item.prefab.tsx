import { prefab, whole } from '../../engine';
import { Chosen, Text } from '../../ui/kit';
import { LootDropChooseItem } from './LootDropChooseItem';

const head = { w: 84, h: 84, x: -66, y: 2, fit: 'inside' } as const;
const line = { x: -20, ax: 0, align: 'left', maxWidth: 130 } as const;

export default prefab(() => (
  <node name="lootdrop_choose_item" w={250} h={124} use={LootDropChooseItem}>
    <button name="btn_choose" w={234} h={106} margins={{ x: 0, y: 0 }} transition="none">
      <sprite src="ui/card" margins={whole} />
      <node name="root_unlock">
        <sprite name="sp_frame" {...head} />
        <Text role="note" name="txt_name" {...line} y={-16} />
      </node>
      <node name="root_lock">
        <sprite name="sp_frame_lock" {...head} grey />
        <sprite src="ui/lock" w={34} h={34} x={-42} y={-24} />
        <Text role="lack" size={22} name="txt_lock" {...line} y={-16} />
      </node>
      <Text role="heading" size={26} name="txt_title" {...line} y={20} />
      <Chosen name="sp_selected" />
    </button>
  </node>
));
