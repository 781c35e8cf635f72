import { prefab, whole } from '../../engine';
import { Bar, colors, Text } from '../../ui/kit';
import { item_herald } from './item_herald';

const size = { w: 164, h: 78 };

export default prefab(() => (
  <node name="item_herald" use={item_herald} {...size}>
    <button name="btn_herald" {...size}>
      <shape color="#12343BA8" radius={18} margins={whole} />
      <sprite name="icon" w={52} h={52} x={-52} />
      <Text role="pill" size={21} color={colors.shine} name="title" x={26} y={25} maxWidth={100} />
      <Text role="pill" size={20} name="lb_tips" x={26} y={2} />
      <Bar name="progressBar" textName="lb_progress" w={98} h={23} x={26} y={-22} />
      <node name="red" w={size.w / 0.8 - 12} h={size.h / 0.8} scale={0.8} />
    </button>
  </node>
));
