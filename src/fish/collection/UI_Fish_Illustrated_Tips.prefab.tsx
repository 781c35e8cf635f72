import { prefab } from '../../engine';
import { Panel, Popup, RichText, Row, Text } from '../../ui/kit';
import { FishTile } from '../catch/FishCard';
import { UI_Fish_Illustrated_Tips } from './UI_Fish_Illustrated_Tips';

export default prefab(() => (
  <Popup name="UI_Fish_Illustrated_Tips" use={UI_Fish_Illustrated_Tips} w={620} closeOutside>
    <Row gap={22} padding={{ left: 8 }}>
      <FishTile size={140} />
      <column gap={8} align="start">
        <Text role="heading" name="Name" />
        <row gap={10}>
          <Text role="note" text="类型" />
          <Text name="Type" size={24} />
        </row>
        <Text role="price" name="fishSize" />
      </column>
    </Row>
    <Panel>
      <RichText name="desc" w={530} align="left" />
      <RichText role="gain" name="boxDesc" size={24} w={530} align="left" />
    </Panel>
  </Popup>
));
