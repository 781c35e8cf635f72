import { prefab } from '../../../engine';
import { Panel, PlaceHead, Popup, Table, Text } from '../../../ui/kit';
import { LevelRow } from '../../../ui/widgets/LevelRow';
import { item_brigadeLevel, UI_BrigadeLevel } from './UI_BrigadeLevel';

export default prefab(() => (
  <Popup name="UI_BrigadeLevel" title="等级加成" use={UI_BrigadeLevel} height="screen">
    <PlaceHead place="scenery/band_hills" keeper="Spine/Partner/cook" says="所有属性累计生效" />
    <Panel kind="well" grow h={10} padding={6}>
      <Table name="listView" ends={8}>
        <LevelRow
          name="item_brigadeLevel"
          w={614}
          h={116}
          use={item_brigadeLevel}
          level="lb_level"
          condition="lb_tip"
          progress="lb_progress"
          caption="属性加成:"
          bonus="lb_attri"
        >
          <row name="privilege" gap={4}>
            <Text role="note" size={22} text="额外特权:" />
            <Text role="note" size={22} name="lb_attr2" />
          </row>
        </LevelRow>
      </Table>
    </Panel>
  </Popup>
));
