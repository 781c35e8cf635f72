import { prefab } from '../../engine';
import { Panel, Popup, Scroll } from '../../ui/kit';
import { UI_PetSkillsInfo } from './UI_PetSkillsInfo';

export default prefab(() => (
  <Popup name="UI_PetSkillsInfo" use={UI_PetSkillsInfo} title="UI_Title_PetSkillsInfo" companion>
    <Panel kind="well" padding={10}>
      <Scroll maxHeight={900}>
        <column name="root_list" w={618} gap={8} />
      </Scroll>
    </Panel>
  </Popup>
));
