import { prefab } from '../../engine';
import { RankRewardRow } from '../../guild_social/rank/RankRows';
import { ListWell, Popup, Text } from '../../ui/kit';
import { UI_WorldBossRankReward } from './UI_WorldBossRankReward';

export default prefab(() => (
  <Popup name="UI_WorldBossRankReward" use={UI_WorldBossRankReward} title="UI_WorldBossRankReward" height={1120}>
    <ListWell gap={2}>
      <RankRewardRow name="worldBoss_rank_reward_item" h={115} />
    </ListWell>
    <Text role="note" text="txt_worldboss_rank_rewards_tips" />
  </Popup>
));
