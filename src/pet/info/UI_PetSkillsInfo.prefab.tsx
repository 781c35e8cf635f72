import { prefab } from '../../engine';
import { Panel, Popup, Scroll } from '../../ui/kit';
import { UI_PetSkillsInfo } from './UI_PetSkillsInfo';

export default prefab(() => (
  <Popup name="UI_PetSkillsInfo" use={UI_PetSkillsInfo} title="UI_Title_PetSkillsInfo" w={660}>
    <Panel>
      <Scroll maxHeight={800}>
        <column name="root_list" w={572} gap={16} padding={{ top: 6, bottom: 6 }} />
      </Scroll>
    </Panel>
  </Popup>
));
