import { prefab } from '../../../engine';
import { Celebration, Popup, Section, Text } from '../../../ui/kit';
import { RewardRow } from '../../../ui/widgets/RewardRow';
import { UI_SeasonCardBattleResult } from './UI_SeasonCardBattleResult';

export default prefab(() => (
  <Popup
    name="UI_SeasonCardBattleResult"
    close={false}
    padding={{ left: 26, right: 26, top: 76, bottom: 52 }}
    footer={<Text role="scene" text="txt_close_click_tips" />}
    use={UI_SeasonCardBattleResult}
  >
    <Celebration title="对战结算" floating margins={{ x: 0, top: -96 }} />
    <Section text="本次对战奖励" />
    <RewardRow name="root_rewards_1" iconScale={1} wrap />
    <Section name="root_defeat_reward_title" text="txt_season_cardbattle_15" />
    <RewardRow name="root_rewards_2" iconScale={1} wrap />
  </Popup>
));
