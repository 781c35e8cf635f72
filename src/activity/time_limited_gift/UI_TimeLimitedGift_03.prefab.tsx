import { prefab } from '../../engine';
import { Figure, GiftWindow } from './GiftWindow';

/** For heads. */
export default prefab(() => (
  <GiftWindow name="UI_TimeLimitedGift_03">
    <Figure y={-42} size={290} />
  </GiftWindow>
));
