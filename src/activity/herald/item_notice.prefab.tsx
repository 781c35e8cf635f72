import { prefab, whole } from '../../engine';
import { RichText } from '../../ui/kit';
import { item_notice } from './item_notice';

export default prefab(() => (
  <node name="item_notice" use={item_notice} apart>
    <node name="band" w={750} h={54} opacity={0}>
      <shape color="#12343BF0" margins={whole} />
      <node name="layout">
        <RichText role="pill" name="richText" ax={0} />
      </node>
    </node>
  </node>
));
