import { prefab } from '../../engine';
import { RankRewardRow } from '../../guild_social/rank/RankRows';
import { ListWell, PlaceHead, Popup } from '../../ui/kit';
import { UI_ActivityPvpArenaRewards } from './UI_ActivityPvpArenaRewards';

export default prefab(() => (
  <Popup name="UI_ActivityPvpArenaRewards" use={UI_ActivityPvpArenaRewards} title="txt_heros_canyon_20" height="screen">
    <PlaceHead place="scenery/band_arena" keeper="Spine/Partner/keeper" says="txt_Arena_week_award" />
    <ListWell gap={4}>
      <RankRewardRow name="activity_pvpArena_reward_cell" h={130} />
    </ListWell>
  </Popup>
));
