import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Bar, GoButton, Popup, Text, Vista } from '../../ui/kit';
import { UI_Hero_ScoreReward } from './UI_Hero_ScoreReward';

export default prefab(() => (
  <Popup name="UI_Hero_ScoreReward" title="积分奖励" use={UI_Hero_ScoreReward} w={560}>
    <Vista name="reward" picture="scenery/altar" w={508} h={300}>
      <Text role="scene" text="奖励道具" y={108} />
      <node y={-10} scale={1.3}>
        <ItemIcon />
      </node>
    </Vista>
    <Bar name="progress" tone="gold" textName="lb_progress" w={480} h={34} />
    <Text role="note" text="英雄激活或突破都将获得积分" />
    <GoButton name="btn_reward" text="领取" />
  </Popup>
));
