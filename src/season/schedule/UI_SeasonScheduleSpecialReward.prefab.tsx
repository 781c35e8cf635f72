import { prefab } from '../../engine';
import { GoButton, Panel, Popup } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_SeasonScheduleSpecialReward } from './UI_SeasonScheduleSpecialReward';

export default prefab(() => (
  <Popup name="UI_SeasonScheduleSpecialReward" titleName="txt_title" w={600} use={UI_SeasonScheduleSpecialReward}>
    <sprite src="UIMainWin/UI_Season/chest" w={180} h={180} />
    <Panel>
      <RewardRow name="root_list" w={460} iconScale={1.15} wrap />
    </Panel>
    <GoButton name="btn_rewards" text="txt_receive" />
  </Popup>
));
