import { prefab } from '../../../engine';
import { Popup, PrimaryButton, Text } from '../../../ui/kit';
import { CanyonView, Standoff } from './CanyonView';
import { UI_HerosCanyonAdv } from './UI_HerosCanyonAdv';

export default prefab(() => (
  <Popup name="UI_HerosCanyonAdv" use={UI_HerosCanyonAdv} title="UI_Title_HerosCanyon">
    <CanyonView>
      <Standoff />
    </CanyonView>
    <Text size={30} text="txt_heros_canyon_48" w={520} />
    <PrimaryButton name="btn_battle_enter" text="txt_heros_canyon_49" w={300} h={92} />
    <button name="btn_disable_tips" w={250} h={56} transition="none">
      <sprite name="sp_uncheck" src="ui/check_off" w={52} h={52} x={-90} />
      <sprite name="sp_check" src="ui/check_on" w={52} h={52} x={-90} active={false} />
      <Text text="txt_heros_canyon_50" ax={0} x={-54} />
    </button>
  </Popup>
));
