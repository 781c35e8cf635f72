import { prefab } from '../../engine';
import { Column, Panel, Popup, RichText, Row, Text } from '../../ui/kit';
import { PetHead } from '../widgets/PetHeadItem';
import { UI_PetComboInfo } from './UI_PetComboInfo';

export default prefab(() => (
  <Popup name="UI_PetComboInfo" use={UI_PetComboInfo} w={600}>
    <Row gap={20}>
      <PetHead />
      <Column align="start" gap={8}>
        <Text role="heading" size={38} name="txt_name" />
        <row name="root_skill_tag" gap={8} />
      </Column>
    </Row>
    <Panel>
      <RichText name="rtxt_des" w={508} align="left" />
    </Panel>
  </Popup>
));
