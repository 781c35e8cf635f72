import { prefab } from '../../engine';
import { Panel, Popup, Text } from '../../ui/kit';
import { UI_PetSkillTagInfo } from './UI_PetSkillTagInfo';

export default prefab(() => (
  <Popup name="UI_PetSkillTagInfo" use={UI_PetSkillTagInfo} title="Pet_Tips12" w={620} gap={22}>
    <Panel kind="inset" padding={34}>
      <row name="root_list" gap={20} scale={1.3} />
    </Panel>
    <Text role="note" size={25} text="Pet_Tips13" />
  </Popup>
));
