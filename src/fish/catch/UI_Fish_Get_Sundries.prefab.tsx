import { prefab } from '../../engine';
import { Panel, Popup, PrimaryButton, RichText, Row, Text } from '../../ui/kit';
import { FishTile } from './FishCard';
import { UI_Fish_Get_Sundries } from './UI_Fish_Get_Sundries';

export default prefab(() => (
  <Popup name="UI_Fish_Get_Sundries" use={UI_Fish_Get_Sundries} title="上钩啦" w={600} gap={22}>
    <Panel>
      <Row gap={20}>
        <FishTile />
        <column gap={10} align="start">
          <Text role="heading" name="Name" />
          <row gap={10}>
            <Text role="note" text="类型" />
            <Text size={24} text="杂物" />
          </row>
        </column>
      </Row>
      <RichText name="desc" w={510} align="left" />
    </Panel>
    <PrimaryButton name="btn_confirm" text="分解" w={260} h={88} />
  </Popup>
));
