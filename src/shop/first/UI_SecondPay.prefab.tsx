import { prefab } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { Column, Panel, Popup, Section, SmallButton, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { calls } from '../../ui/window/buttons';
import { BuyButton, Hovering, Poster } from '../parts';
import { UI_SecondPay } from './UI_SecondPay';

export default prefab(() => (
  <Popup name="UI_SecondPay" use={UI_SecondPay} title="次充豪礼" gap={20}>
    <Poster src="UIMainWin/UI_Pay_Res/img_secondbuy_bg" h={360}>
      <node x={160}>
        <TurningLight size={340} />
      </node>
      <Hovering x={160}>
        <sprite src="Cards_big/card_50004" w={190} h={264} angle={-8} fit="inside" />
      </Hovering>
      <Column align="start" gap={2} margins={{ left: 30, top: 24 }}>
        <Text role="scene" text="超值返利" />
        <Text role="critical" size={80} name="lb_fanli" />
        <Text role="scene" text="可激活神话符文卡" />
        <Text role="sceneLarge" size={34} color="#FFC94B" name="lb_card" />
      </Column>
      <SmallButton
        name="btn_skill"
        tone="blue"
        w={170}
        text="技能预览"
        margins={{ left: 30, bottom: 24 }}
        click={calls('B_skill')}
      />
    </Poster>
    <Section text="购买后可立刻获得" />
    <Panel kind="inset">
      <RewardRow name="listLayout" iconScale={0.95} />
    </Panel>
    <BuyButton name="btn_pay" textName="lb_price" click={calls('B_pay')} />
  </Popup>
));
