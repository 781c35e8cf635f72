import { prefab } from '../../engine';
import { RankRewardRow } from '../../guild_social/rank/RankRows';
import { ListWell, Popup, Text } from '../../ui/kit';
import { UI_ActivityPvpArenaRewards } from './UI_ActivityPvpArenaRewards';

export default prefab(() => (
  <Popup name="UI_ActivityPvpArenaRewards" use={UI_ActivityPvpArenaRewards} title="txt_heros_canyon_20" height="screen">
    <ListWell gap={4}>
      <RankRewardRow name="activity_pvpArena_reward_cell" h={130} />
    </ListWell>
    <Text role="note" size={26} text="txt_Arena_week_award" />
  </Popup>
));
