import { prefab } from '../../engine';
import { RankRewardRow } from '../../guild_social/rank/RankRows';
import { ListWell, PlaceHead, Popup, Tabs, Text } from '../../ui/kit';
import { UI_ArenaReward } from './UI_ArenaReward';

const tabs = [
  { name: 'daily', text: '每日奖励' },
  { name: 'week', text: '每周奖励' },
];

export default prefab(() => (
  <Popup name="UI_ArenaReward" use={UI_ArenaReward} title="奖励预览" height="screen" gap={0}>
    <PlaceHead
      place="scenery/band_arena"
      keeper="Spine/Partner/keeper"
      says={<Text size={25} name="lb_tip" maxWidth={390} align="left" />}
    />
    <Tabs tabs={tabs} />
    <ListWell name="scrollView" gap={3}>
      <RankRewardRow name="item_arenaReward" h={112} />
    </ListWell>
  </Popup>
));
