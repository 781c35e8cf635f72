import { prefab } from '../../engine';
import { Description, Figure, GiftWindow } from './GiftWindow';

/** For heroes. */
export default prefab(() => (
  <GiftWindow name="UI_TimeLimitedGift_02" plain>
    <Figure y={-18} size={270} />
    <Description />
  </GiftWindow>
));
