import { prefab } from '../../engine';
import { RebateSeal } from '../../shop/parts';
import { Figure, GiftWindow } from './GiftWindow';

/** For festivals, with a seal that tells the worth. */
export default prefab(() => (
  <GiftWindow name="UI_TimeLimitedGift_04">
    <Figure y={-42} size={290} />
    <RebateSeal textName="_GiftPercent" caption="超值" x={220} y={-124} />
  </GiftWindow>
));
