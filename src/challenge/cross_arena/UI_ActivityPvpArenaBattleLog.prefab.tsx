import { prefab } from '../../engine';
import { PlaceHead, Popup } from '../../ui/kit';
import { BattleLogList } from './BattleLog';
import { UI_ActivityPvpArenaBattleLog } from './UI_ActivityPvpArenaBattleLog';

export default prefab(() => (
  <Popup
    name="UI_ActivityPvpArenaBattleLog"
    use={UI_ActivityPvpArenaBattleLog}
    title="txt_heros_canyon_51"
    height="screen"
  >
    <PlaceHead place="scenery/band_arena" keeper="Spine/Hero/aye" foe="Spine/Hero/yeyu" />
    <BattleLogList />
  </Popup>
));
