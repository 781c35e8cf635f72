import { prefab, whole } from '../../engine';
import { Bar, Text } from '../../ui/kit';
import { item_herald } from './item_herald';

const size = { w: 174, h: 78 };

export default prefab(() => (
  <node name="item_herald" use={item_herald} {...size}>
    <button name="btn_herald" {...size}>
      <shape color="#12343BA8" radius={18} margins={whole} />
      <sprite name="icon" w={56} h={56} x={-55} />
      <Text role="pill" size={21} color="#FFE27A" name="title" x={28} y={23} maxWidth={108} />
      <Text role="pill" size={18} name="lb_tips" x={28} y={1} />
      <Bar name="progressBar" textName="lb_progress" w={104} h={20} x={28} y={-22} />
      <node name="red" w={size.w / 0.8 - 12} h={size.h / 0.8} scale={0.8} />
    </button>
  </node>
));
