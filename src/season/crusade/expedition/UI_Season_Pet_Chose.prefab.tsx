import { prefab } from '../../../engine';
import { Panel, Popup, Text } from '../../../ui/kit';
import { PetChoiceList } from '../../pets/PetChoice';
import { UI_Season_Pet_Chose } from './UI_Season_Pet_Chose';

export default prefab(() => (
  <Popup name="UI_Season_Pet_Chose" title="随从选择" height={900} use={UI_Season_Pet_Chose}>
    <Panel kind="well" grow padding={10}>
      <PetChoiceList />
    </Panel>
    <Text role="note" text="特性与首领弱点相同的随从，收益翻倍" />
  </Popup>
));
