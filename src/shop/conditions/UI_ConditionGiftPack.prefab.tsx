import { secToClock } from '../../core/common/durations';
import { prefab } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { Column, GoButton, Panel, Popup, RoundButton, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { calls } from '../../ui/window/buttons';
import { BuyButton, Hovering, Poster, RebateSeal, StruckPrice } from '../parts';
import { PageDots, TableTabs } from '../TabStrip';
import { UI_ConditionGiftPack } from './UI_ConditionGiftPack';

export default prefab(() => (
  <Popup
    name="UI_ConditionGiftPack"
    use={UI_ConditionGiftPack}
    gap={14}
    padding={{ left: 26, right: 26, top: 64, bottom: 36 }}
    footer={
      <row gap={24}>
        <RoundButton name="btn_left" tone="blue" icon="ui/arrow_left" click={calls('left')} />
        <PageDots name="toggleGroupPage" />
        <RoundButton name="btn_right" tone="blue" icon="ui/arrow_right" click={calls('right')} />
      </row>
    }
  >
    <Poster pictureName="img_di" h={340}>
      <node x={170}>
        <TurningLight size={320} />
      </node>
      <Hovering x={170}>
        <sprite name="img_icon" w={260} h={260} fit="inside" />
      </Hovering>
      <Text role="scene" name="lb_desc" w={310} h={130} lineHeight={40} align="left" x={-136} y={78} />
      <RebateSeal name="root_fanli" textName="lb_fanli" caption="返利" x={-210} y={-78} />
    </Poster>
    <Column stretch gap={0}>
      <TableTabs name="toggleGroupPrice" tabWidth={140} justify="center" />
      <Panel kind="inset" padding={22}>
        <RewardRow name="layout" iconScale={1} />
      </Panel>
    </Column>
    <StruckPrice name="root_originalPrice" textName="originalPrice" />
    <BuyButton name="BuyBtn" text="￥" click={calls('onClickPay')}>
      <Text role="button" name="lb_price" />
    </BuyButton>
    <GoButton name="AdBtn" w={280} h={84} icon="ui/video" text="观看广告" click={calls('onClickAd')} />
    <Countdown name="lb_time" format={secToClock} template="{time}后消失" />
    <sprite name="img_title" w={520} h={96} margins={{ top: -40, x: 0 }}>
      <Text role="title" size={40} letterSpacing={3} name="lb_name" w={400} h={56} y={7} />
    </sprite>
  </Popup>
));
