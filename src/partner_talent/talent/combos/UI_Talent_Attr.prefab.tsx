import { prefab } from '../../../engine';
import { List, Panel, Popup, Text } from '../../../ui/kit';
import { item_talent_attr, UI_Talent_Attr } from './UI_Talent_Attr';

export default prefab(() => (
  <Popup name="UI_Talent_Attr" title="属性详情" use={UI_Talent_Attr} height={940} w={650}>
    <Panel kind="inset" grow h={10} padding={{ left: 12, right: 12, top: 4, bottom: 4 }}>
      <List name="scView" ends={8}>
        <row
          name="item_talent_attr"
          src="ui/card"
          w={574}
          h={104}
          gap={10}
          padding={{ left: 12 }}
          use={item_talent_attr}
        >
          <Text role="heading" name="lv" w={90} h={44} />
          <column gap={6} align="start">
            <row gap={6}>
              <Text size={25} name="condition" />
              <Text size={25} name="progress" />
            </row>
            <row>
              <Text size={25} name="add" />
              <Text size={25} name="attr" />
            </row>
          </column>
        </row>
      </List>
    </Panel>
  </Popup>
));
