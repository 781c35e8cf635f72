import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Bar, GoButton, Panel, Popup, Text } from '../../ui/kit';
import { UI_Hero_ScoreReward } from './UI_Hero_ScoreReward';

export default prefab(() => (
  <Popup name="UI_Hero_ScoreReward" title="积分奖励" use={UI_Hero_ScoreReward} w={560}>
    <Panel name="reward">
      <Text text="奖励道具" />
      <ItemIcon />
    </Panel>
    <Bar name="progress" tone="gold" textName="lb_progress" w={480} h={34} />
    <Text role="note" text="英雄激活或突破都将获得积分" />
    <GoButton name="btn_reward" text="领取" />
  </Popup>
));
