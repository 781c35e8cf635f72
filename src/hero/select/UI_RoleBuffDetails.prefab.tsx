import { prefab } from '../../engine';
import { Panel, Popup, RichText, Text } from '../../ui/kit';
import { UI_RoleBuffDetails } from './UI_RoleBuffDetails';

export default prefab(() => (
  <Popup name="UI_RoleBuffDetails" title="效果详情" use={UI_RoleBuffDetails} w={600}>
    <Panel name="Info">
      <Text role="heading" name="title" />
      <RichText name="des" w={500} align="center" />
    </Panel>
  </Popup>
));
