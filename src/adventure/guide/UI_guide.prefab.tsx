import { clickOf, prefab, whole } from '../../engine';
import { Finger } from '../../ui/effects/item_finger.prefab';
import { colors } from '../../ui/kit';
import { UI_guide } from './UI_guide';

export default prefab(() => (
  <node name="UI_guide" use={UI_guide}>
    <node name="mask" active={false}>
      <shape name="maskBg" color="#0B1F27B0" />
    </node>
    <shape name="maskHole" color={null} radius={30} border={{ color: colors.shine, width: 5 }} active={false} />
    <Finger name="hand" active={false} />
    <button
      name="clickMask"
      margins={whole}
      transition="none"
      active={false}
      click={clickOf(UI_guide, 'B_clickMaskEvent')}
    />
  </node>
));
