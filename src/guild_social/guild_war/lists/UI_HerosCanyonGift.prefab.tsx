import { ActivityGiftLayout } from '../../../challenge/cross_arena/ActivityGiftWindow';
import { prefab } from '../../../engine';
import { UI_HerosCanyonGift } from './UI_HerosCanyonGift';

export default prefab(() => (
  <ActivityGiftLayout name="UI_HerosCanyonGift" use={UI_HerosCanyonGift} place="scenery/band_castle" />
));
