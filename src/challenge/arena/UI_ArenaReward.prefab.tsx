import { prefab } from '../../engine';
import { RankRewardRow } from '../../guild_social/rank/RankRows';
import { ListWell, Popup, Tabs, Text } from '../../ui/kit';
import { UI_ArenaReward } from './UI_ArenaReward';

const tabs = [
  { name: 'daily', text: '每日奖励' },
  { name: 'week', text: '每周奖励' },
];

export default prefab(() => (
  <Popup name="UI_ArenaReward" use={UI_ArenaReward} title="奖励预览" height={1082} gap={0}>
    <Tabs tabs={tabs} />
    <ListWell name="scrollView" gap={3}>
      <RankRewardRow name="item_arenaReward" h={112} />
    </ListWell>
    <column padding={{ top: 20 }}>
      <Text role="note" size={26} name="lb_tip" />
    </column>
  </Popup>
));
