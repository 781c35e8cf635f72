import { prefab } from '../../engine';
import { Panel, Popup, RichText } from '../../ui/kit';
import { UI_PetAwakenLevelInfo } from './UI_PetAwakenLevelInfo';

export default prefab(() => (
  <Popup name="UI_PetAwakenLevelInfo" use={UI_PetAwakenLevelInfo} titleName="txt_title" w={600}>
    <Panel padding={26}>
      <RichText name="rtxt_desc" w={490} />
    </Panel>
  </Popup>
));
