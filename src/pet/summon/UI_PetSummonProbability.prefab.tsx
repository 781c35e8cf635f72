import { prefab } from '../../engine';
import { Column, Popup } from '../../ui/kit';
import { UI_PetSummonProbability } from './UI_PetSummonProbability';

export default prefab(() => (
  <Popup name="UI_PetSummonProbability" use={UI_PetSummonProbability} title="UI_Title_Summon_Probability" w={560}>
    <Column name="root_list" gap={8} />
  </Popup>
));
