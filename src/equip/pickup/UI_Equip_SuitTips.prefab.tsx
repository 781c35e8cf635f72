import { prefab } from '../../engine';
import { Panel, Popup, Row, Text } from '../../ui/kit';
import { UI_Equip_SuitTips } from './UI_Equip_SuitTips';

export default prefab(() => (
  <Popup name="UI_Equip_SuitTips" use={UI_Equip_SuitTips} title="套装效果" closeOutside w={620}>
    <Row justify="center">
      <sprite name="suitIcon" w={76} h={76} fit="inside" />
      <Text role="heading" name="suitName" />
      <Text role="gain" name="suitNum" />
    </Row>
    <Panel name="list" gap={16} />
  </Popup>
));
