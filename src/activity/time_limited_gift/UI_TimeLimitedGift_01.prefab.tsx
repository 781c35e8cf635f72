import { prefab } from '../../engine';
import { Description, Figure, GiftWindow } from './GiftWindow';

/** For mounts. */
export default prefab(() => (
  <GiftWindow name="UI_TimeLimitedGift_01">
    <Figure y={-20} />
    <Description />
  </GiftWindow>
));
