import { prefab, whole } from '../../engine';
import { Tag, Text } from '../../ui/kit';
import { AnvilProbabilityItem } from './AnvilProbabilityItem';

export default prefab(() => (
  <node name="anvil_probability_item" w={524} h={42} use={AnvilProbabilityItem}>
    <sprite name="sp_frame" src="UIMainWin/UI_Anvil/bg_main_box_r5" margins={whole} opacity={55} />
    <Text name="txt_des" size={26} letterSpacing={2} x={-150} />
    <Text name="txt_now" x={90} />
    <Tag name="sp_new" text="新" x={210} small active={false} />
    <sprite name="sp_up" src="ui/arrow_gain" w={32} h={32} x={210} active={false} />
  </node>
));
