import { prefab } from '../../engine';
import { Column, Row, Section, Stars } from '../../ui/kit';
import { PassiveLine } from '../passives/PetPassive';
import { ResultPopup } from '../widgets/ResultPopup';
import { UI_PetBreakThroughResult } from './UI_PetBreakThroughResult';

export default prefab(() => (
  <ResultPopup name="UI_PetBreakThroughResult" use={UI_PetBreakThroughResult} title="突破成功">
    <Row justify="center" gap={18}>
      <Stars name="root_star_0" size={30} opacity={170} />
      <sprite name="node_star_change_arrow" src="UIMainWin/UI_Pet/arrow" w={46} h={38} fit="inside" />
      <Stars name="root_star_1" size={60} />
    </Row>
    <Section text="txt_zhujiao_jiacheng" />
    <Column name="root_attributes" gap={8} />
    <PassiveLine gap={12} />
  </ResultPopup>
));
