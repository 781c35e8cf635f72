import { prefab } from '../../engine';
import { Panel, RichText, Text } from '../../ui/kit';
import { ResultPopup } from '../widgets/ResultPopup';
import { UI_PetAwakenResult } from './UI_PetAwakenResult';

export default prefab(() => (
  <ResultPopup name="UI_PetAwakenResult" use={UI_PetAwakenResult} title="觉醒成功">
    <Text name="txt_level" />
    <Panel>
      <Text role="price" size={30} name="txt_type" />
      <RichText name="rtxt_desc" w={510} />
    </Panel>
  </ResultPopup>
));
