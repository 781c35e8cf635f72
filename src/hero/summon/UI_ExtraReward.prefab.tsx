import { prefab } from '../../engine';
import { Bar, GoButton, Popup, Text, Vista } from '../../ui/kit';
import { HeroBox } from './HeroBox';
import { UI_ExtraReward } from './UI_ExtraReward';

export default prefab(() => (
  <Popup name="UI_ExtraReward" title="额外奖励" use={UI_ExtraReward} w={580}>
    <Vista picture="scenery/altar" w={528} h={300}>
      <HeroBox size={190} />
    </Vista>
    <Bar name="progressBar" tone="gold" textName="lb_progress" w={480} h={34} />
    <Text text="txt_herosummon_txt" w={500} align="center" />
    <GoButton name="btn_receive" text="领取" />
  </Popup>
));
