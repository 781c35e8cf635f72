import { prefab } from '../../engine';
import { Panel, Popup, PrimaryButton, Row, Scroll, Text } from '../../ui/kit';

import { ItemHead } from '../bag/itemParts';
import { UI_Bag_Choose } from './UI_Bag_Choose';

export default prefab(() => (
  <Popup name="UI_Bag_Choose" use={UI_Bag_Choose} titleName="nameLbl" closeOutside>
    <ItemHead />
    <Panel kind="well" padding={{ left: 8, right: 8, top: 12, bottom: 12 }}>
      <Scroll name="scView" maxHeight={700}>
        <column w={622}>
          <grid name="listNode" columns={1} gap={8} rowGap={8} />
        </column>
      </Scroll>
    </Panel>
    <Row justify="center" gap={8}>
      <Text text="已选择" />
      <Text role="gain" name="useNum" />
    </Row>
    <PrimaryButton name="btn" text="选择" />
  </Popup>
));
