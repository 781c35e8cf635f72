import { prefab } from '../../engine';
import { Column, Section } from '../../ui/kit';
import { PassiveLine } from '../passives/PetPassive';
import { ResultPopup } from '../widgets/ResultPopup';
import { UI_PetSummonResult } from './UI_PetSummonResult';

export default prefab(() => (
  <ResultPopup name="UI_PetSummonResult" use={UI_PetSummonResult} title="召唤成功">
    <Section text="txt_zhujiao_jiacheng" />
    <Column name="root_attributes" gap={8} />
    <PassiveLine gap={12} />
  </ResultPopup>
));
