import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { GoButton, Panel, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { CountSlider } from '../../ui/widgets/CountSlider';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_CelebrationBuyConfim } from './UI_CelebrationBuyConfim';

export default prefab(() => (
  <Popup name="UI_CelebrationBuyConfim" use={UI_CelebrationBuyConfim} title="确认购买" w={620} gap={22}>
    <Panel name="content_single">
      <Row gap={18}>
        <ItemIcon name="icon" />
        <column align="start" gap={6}>
          <Text role="heading" name="lb_name" />
          <Text role="note" name="lb_ownnum" />
        </column>
      </Row>
      <Text name="lb_desc" size={25} align="left" w={520} />
    </Panel>
    <Panel name="content_multi" padding={24}>
      <RewardRow name="rewards" iconScale={1} wrap />
    </Panel>
    <CountSlider />
    <row src="ui/pill_brown" h={54} gap={10} padding={{ left: 10, right: 24 }}>
      <sprite name="cost_icon" w={44} h={44} fit="inside" />
      <Text role="pill" name="lb_costnum" />
    </row>
    <PrimaryButton name="btn_confim" text="购买" />
    <GoButton name="btn_confim_free" text="免费" />
  </Popup>
));
