import { prefab } from '../../engine';
import { LevelBadge } from '../../hero/level/LevelBadge';
import { Column, Panel, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_AnvilLevelUp } from './UI_AnvilLevelUp';

export default prefab(() => (
  <node name="UI_AnvilLevelUp" use={UI_AnvilLevelUp}>
    <column name="root" gap={26}>
      <LevelBadge title="铁砧升级" />
      <column gap={18}>
        <Panel w={560}>
          <Text role="note" text="txt_anvil_levelup_tips_01" />
          <Column name="root_anvil_probability" gap={6} />
        </Panel>
        <Panel name="root_rewards_unlock" w={560}>
          <Text role="note" text="txt_anvil_levelup_tips_02" />
          <RewardRow name="root_rewards" iconScale={0.9} />
        </Panel>
      </column>
      <Text role="sceneSmall" text="txt_close_click_tips" />
    </column>
  </node>
));
