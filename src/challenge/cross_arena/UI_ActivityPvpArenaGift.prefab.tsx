import { prefab } from '../../engine';
import { ActivityGiftLayout } from './ActivityGiftWindow';
import { UI_ActivityPvpArenaGift } from './UI_ActivityPvpArenaGift';

export default prefab(() => (
  <ActivityGiftLayout name="UI_ActivityPvpArenaGift" use={UI_ActivityPvpArenaGift} place="scenery/band_arena" />
));
