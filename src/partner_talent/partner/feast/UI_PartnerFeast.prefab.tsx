import { type Element, prefab, whole } from '../../../engine';
import { Panel, Popup, PrimaryButton, Row, Section, Text } from '../../../ui/kit';
import { RewardRow } from '../../../ui/widgets/RewardRow';
import { calls } from '../../../ui/window/buttons';
import { PartnerHead } from '../cells/item_PartnerHead';
import { item_feastCellLock } from './item_feastCellLock';
import { UI_PartnerFeast } from './UI_PartnerFeast';

const SEAT = 140;

const Seat = (): Element => (
  <button name="seat" w={SEAT} h={SEAT} click={calls('onClickChooseParner')}>
    <sprite src="ui/tile_empty" margins={whole} />
    <sprite src="ui/plus" w={56} h={56} />
    <PartnerHead size={SEAT} />
    <button name="lock" margins={whole} use={item_feastCellLock} click={calls('onClickTip')}>
      <sprite src="ui/tile_gray" margins={whole} />
      <sprite src="ui/lock" w={44} h={44} y={36} />
      <Text role="count" size={23} name="lb_tip" y={-22} />
    </button>
  </button>
);

export default prefab(() => (
  <Popup name="UI_PartnerFeast" title="伙伴盛宴" use={UI_PartnerFeast}>
    <Section text="盛宴奖励" />
    <Panel gap={8}>
      <RewardRow name="layout_reward" iconScale={1} />
      <Text role="note" name="lb_attr1" />
      <Text role="note" name="lb_attr2" />
    </Panel>
    <Section text="选择参与盛宴伙伴" />
    <Panel kind="inset" padding={{ top: 24, bottom: 24 }}>
      <Row name="layout_items" gap={36} justify="center">
        <Seat />
        <Seat />
        <Seat />
      </Row>
      <Text role="gain" name="lb_tip" />
    </Panel>
    <row gap={10}>
      <sprite src="FunUnlock/feast" w={44} h={44} />
      <Text text="盛宴时长" />
      <Text role="price" name="lb_time" />
    </row>
    <PrimaryButton name="btn_start" text="开盛宴" w={260} click={calls('feast_start')} />
    <row>
      <Text role="note" text="可开启盛宴次数：" />
      <Text role="note" name="lb_num" />
      <Text role="note" name="lb_max" />
    </row>
  </Popup>
));
