import { prefab } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { GoButton, Panel, Popup, space, Vista } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_SeasonScheduleSpecialReward } from './UI_SeasonScheduleSpecialReward';

export default prefab(() => (
  <Popup name="UI_SeasonScheduleSpecialReward" titleName="txt_title" use={UI_SeasonScheduleSpecialReward}>
    <Vista picture="scenery/altar" h={400}>
      <mask w={space.inner - 12} h={388}>
        <node name="light">
          <TurningLight size={760} />
        </node>
      </mask>
      <node name="chest" w={300} h={300} y={-30}>
        <sprite name="shut" src="UIMainWin/UI_Season/boss_chest" w={300} h={300} />
        {/* Unseen rather than away, so that its picture is there at once. */}
        <sprite name="open" src="UIMainWin/UI_Season/boss_chest_open" w={300} h={300} opacity={0} />
      </node>
    </Vista>
    <Panel>
      <RewardRow name="root_list" w={580} iconScale={1.1} wrap />
    </Panel>
    <GoButton name="btn_rewards" text="txt_receive" w={260} h={88} />
  </Popup>
));
