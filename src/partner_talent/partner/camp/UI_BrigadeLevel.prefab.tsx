import { prefab, whole } from '../../../engine';
import { Panel, Popup, Table, Text } from '../../../ui/kit';
import { item_brigadeLevel, UI_BrigadeLevel } from './UI_BrigadeLevel';

export default prefab(() => (
  <Popup name="UI_BrigadeLevel" title="等级加成" use={UI_BrigadeLevel} height="screen">
    <Panel kind="inset" grow h={10} padding={6}>
      <Table name="listView" ends={8}>
        <node name="item_brigadeLevel" w={614} h={128} use={item_brigadeLevel}>
          <sprite name="bg" src="ui/card" margins={whole} />
          <Text role="price" size={34} name="lb_level" x={-246} />
          <column w={480} x={56} gap={4} align="start">
            <row gap={6}>
              <Text size={25} name="lb_tip" />
              <Text size={25} name="lb_progress" />
            </row>
            <row gap={8}>
              <Text role="note" text="属性加成:" />
              <Text role="note" name="lb_attri" />
            </row>
            <row name="privilege" gap={8}>
              <Text role="note" text="额外特权:" />
              <Text role="note" name="lb_attr2" />
            </row>
          </column>
        </node>
      </Table>
    </Panel>
    <Text role="note" text="所有属性累计生效" />
  </Popup>
));
