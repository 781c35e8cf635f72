import { prefab, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { ServerListZoneItem } from './ServerLists';

export default prefab(() => (
  <node name="serverlist_zone_item" w={170} h={60} use={ServerListZoneItem}>
    <button name="btn_choose" margins={whole} />
    <node name="root_normal" margins={whole}>
      <sprite src="ui/card" margins={whole} />
      <Text name="txt_zone" />
    </node>
    <node name="root_selected" margins={whole}>
      <sprite src="ui/small_gold" margins={whole} />
      <Text role="smallButton" name="txt_zone" y={3} />
    </node>
  </node>
));
