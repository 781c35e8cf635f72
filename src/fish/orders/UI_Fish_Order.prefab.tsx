import { countdownTime } from '../../core/common/durations';
import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Currency, OpenButton, Panel, Popup, Row, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { UI_Fish_Order } from './UI_Fish_Order';

export default prefab(() => (
  <Popup name="UI_Fish_Order" use={UI_Fish_Order} title="订单列表" height="screen" gap={10}>
    <Row justify="between">
      <Currency iconName="resIcon" textName="resNum" />
      <row gap={4}>
        <Countdown name="time" format={countdownTime} />
        <Text text="后刷新" />
      </row>
      <RulesButton rule="UI_FishOrder_Rule" />
    </Row>
    <Panel kind="well" grow padding={10}>
      <scroll w={618} h={100} grow>
        <column name="list" w={618} gap={10} />
      </scroll>
    </Panel>
    <row gap={2}>
      <Text role="note" text="高级刷新必出4" />
      <sprite src="ui/star_on" w={28} h={28} />
      <Text role="note" text="及以上订单" />
    </row>
    <Row justify="center" gap={8}>
      <sprite name="costIcon" w={44} h={44} />
      <Text name="costNum" w={40} align="left" />
      <OpenButton name="btn_refresh" text="高级刷新" w={260} h={84} />
      <node w={92} h={10} />
    </Row>
  </Popup>
));
