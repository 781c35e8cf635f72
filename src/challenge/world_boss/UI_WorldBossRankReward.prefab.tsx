import { prefab } from '../../engine';
import { RankRewardRow } from '../../guild_social/rank/RankRows';
import { ListWell, PlaceHead, Popup } from '../../ui/kit';
import { UI_WorldBossRankReward } from './UI_WorldBossRankReward';

export default prefab(() => (
  <Popup name="UI_WorldBossRankReward" use={UI_WorldBossRankReward} title="UI_WorldBossRankReward" height="screen">
    <PlaceHead place="scenery/band_temple" keeper="Spine/Partner/keeper" says="txt_worldboss_rank_rewards_tips" />
    <ListWell gap={2}>
      <RankRewardRow name="worldBoss_rank_reward_item" h={115} />
    </ListWell>
  </Popup>
));
