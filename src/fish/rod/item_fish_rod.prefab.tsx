import { prefab, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { item_fish_rod } from './item_fish_rod';

export default prefab(() => (
  <node name="item_fish_rod" w={600} h={46} use={item_fish_rod}>
    <sprite name="nowColor" w={382} h={46} ax={0} x={-300} />
    <sprite name="nextColor" w={210} h={46} ax={1} x={300} />
    <shape color="#2B1A10E6" radius={16} w={120} h={34} x={-220} />
    <Text role="pill" name="quality" letterSpacing={2} x={-220} />
    <Text role="count" name="nowPre" x={-20} />
    <Text role="count" name="nextPre" x={195} />
    <Text role="count" name="maxPre" x={195} />
    <shape name="effect" color="#FFFFFF" radius={10} margins={whole} opacity={0} />
  </node>
));
