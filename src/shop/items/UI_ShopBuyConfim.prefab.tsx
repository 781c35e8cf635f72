import { prefab } from '../../engine';
import { Column, Currency, GoButton, Panel, Popup, PrimaryButton, RichText, Row, Text } from '../../ui/kit';
import { CountSlider } from '../../ui/widgets/CountSlider';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { calls } from '../../ui/window/buttons';
import { UI_ShopBuyConfim } from './UI_ShopBuyConfim';

export default prefab(() => (
  <Popup name="UI_ShopBuyConfim" use={UI_ShopBuyConfim} title="确认购买" w={620} gap={24}>
    <Panel name="content_single">
      <Row gap={18}>
        <RewardRow name="icon" iconScale={1} w={116} />
        <Column align="start" gap={8}>
          <Text role="heading" name="lb_name" />
          <Text role="note" name="lb_ownnum" />
        </Column>
      </Row>
      <RichText name="lb_desc" size={25} w={520} align="left" lineHeight={36} />
    </Panel>
    <Panel name="content_multi" padding={24}>
      <RewardRow name="layout" iconScale={1} wrap />
    </Panel>
    <CountSlider />
    <Row name="root_cost" justify="center">
      <Text text="总价" />
      <Currency iconName="cost_icon" textName="lb_costnum" />
    </Row>
    <PrimaryButton name="btn_confim" w={250} text="购买" click={calls('sendBuyMsg')} />
    <GoButton name="btn_confim_free" w={250} text="免费" click={calls('sendBuyMsg')} />
  </Popup>
));
