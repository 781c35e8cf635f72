import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { ListWell, Popup, Row, Text } from '../../ui/kit';
import { UI_Leader } from './UI_Leader';

export default prefab(() => (
  <Popup name="UI_Leader" title="首领战" use={UI_Leader} height="screen" gap={8}>
    <Row justify="between">
      <Text role="note" text="每日5点重置扫荡次数和消耗" />
      <RulesButton name="info" rule="UI_BossLvDes" />
    </Row>
    <ListWell cell="item_leader" />
  </Popup>
));
