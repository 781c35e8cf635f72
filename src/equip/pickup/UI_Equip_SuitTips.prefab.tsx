import { prefab } from '../../engine';
import { Panel, Popup } from '../../ui/kit';
import { SuitHeading } from '../suits/SuitHeading';
import { UI_Equip_SuitTips } from './UI_Equip_SuitTips';

export default prefab(() => (
  <Popup name="UI_Equip_SuitTips" use={UI_Equip_SuitTips} title="套装效果" closeOutside w={620}>
    <SuitHeading names={['suitIcon', 'suitName', 'suitNum']} />
    <Panel name="list" gap={16} />
  </Popup>
));
