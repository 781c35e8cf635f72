import { prefab } from '../../engine';
import { Column, Panel, Popup, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { calls } from '../../ui/window/buttons';
import { BuyButton, Poster } from '../parts';
import { UI_Moil } from './UI_Moil';

export default prefab(() => (
  <Popup name="UI_Moil" use={UI_Moil} title="苦工限定礼包" w={620} gap={20}>
    <Poster src="UIMainWin/UI_Pay_Res/img_moil_bg" w={568} h={260}>
      <Column align="start" gap={6} margins={{ left: 28, top: 58 }}>
        <Text role="critical" text="多雇苦工" />
        <Text role="scene" text="领地采集快人一步" />
      </Column>
    </Poster>
    <Panel kind="inset" gap={6}>
      <RewardRow name="root_rewards" iconScale={1} />
      <Text role="heading" name="reward" w={500} />
    </Panel>
    <BuyButton name="btn_buy" textName="price" click={calls('B_Buy')} />
  </Popup>
));
