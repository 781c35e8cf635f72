import { prefab } from '../../engine';
import { ListWell, Popup, Row, Text } from '../../ui/kit';
import { CrystalCount } from '../parts';
import { UI_ValuePack_Spar } from './UI_ValuePack_Spar';

export default prefab(() => (
  <Popup name="UI_ValuePack_Spar" use={UI_ValuePack_Spar} title="充值" height={1160}>
    <Row padding={{ right: 8 }}>
      <CrystalCount />
      <node grow h={10} />
      <Text role="note" text="适度游戏，理性消费" />
    </Row>
    <ListWell name="list" cell="item_sparShop" gap={4} />
  </Popup>
));
