import { prefab } from '../../engine';
import { Panel, Popup, Row, Table, Text } from '../../ui/kit';
import { CrystalCount } from '../parts';
import { UI_ValuePack_Gift } from './UI_ValuePack_Gift';

export default prefab(() => (
  <Popup name="UI_ValuePack_Gift" use={UI_ValuePack_Gift} title="超值礼包" height="screen">
    <Row padding={{ right: 8 }}>
      <CrystalCount />
      <node grow h={10} />
      <Text role="note" text="每日凌晨0点刷新" />
    </Row>
    <Panel kind="well" grow padding={10}>
      <Table name="listView" cell="item_pay_gift" gap={6} />
    </Panel>
  </Popup>
));
