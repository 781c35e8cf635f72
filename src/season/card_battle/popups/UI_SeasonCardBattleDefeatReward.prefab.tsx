import { prefab } from '../../../engine';
import { List, Panel, Popup, Row, Tag, Text } from '../../../ui/kit';
import { RewardRow } from '../../../ui/widgets/RewardRow';
import { BattleHead } from '../widgets/SeasonCardBattleHead';
import { WeaknessIcon, WeaknessTips } from '../widgets/weakness';
import { SeasonCardBattleDefeatRewardCell, UI_SeasonCardBattleDefeatReward } from './UI_SeasonCardBattleDefeatReward';

export default prefab(() => (
  <Popup
    name="UI_SeasonCardBattleDefeatReward"
    title="UI_Title_Season_CardBattle_Reward"
    use={UI_SeasonCardBattleDefeatReward}
  >
    <Panel kind="well" h={880} padding={10}>
      <List name="root_list">
        <Row
          name="season_cardbattle_defeat_reward_cell"
          src="ui/row"
          w={618}
          h={155}
          gap={16}
          padding={{ left: 20, right: 24, bottom: 4 }}
          use={SeasonCardBattleDefeatRewardCell}
        >
          <node w={104} h={104}>
            <BattleHead />
            <Tag name="root_has_pass" tone="green" text="txt_season_cardbattle_11" y={-44} active={false} />
          </node>
          <column w={10} grow gap={4}>
            <Row gap={8}>
              <Text name="txt_name" size={28} />
              <Text role="note" text="生命" />
              <Text role="lack" size={25} name="txt_hp" />
            </Row>
            <RewardRow name="root_rewards" align="start" />
          </column>
          <column gap={2}>
            <WeaknessIcon />
            <Text role="note" text="弱点" />
          </column>
        </Row>
      </List>
    </Panel>
    <WeaknessTips />
  </Popup>
));
