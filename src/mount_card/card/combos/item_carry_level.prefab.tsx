import { prefab } from '../../../engine';
import { Text } from '../../../ui/kit';
import { item_carry_level } from './item_carry_level';

export default prefab(() => (
  <row
    name="item_carry_level"
    src="ui/card"
    w={574}
    h={98}
    gap={14}
    padding={{ left: 12, right: 20, bottom: 2 }}
    use={item_carry_level}
  >
    <Text role="price" size={32} name="lvLbl" w={92} />
    <column align="start" gap={2}>
      <row gap={0}>
        <Text text="属性加成：" />
        <Text name="attrLbl" />
      </row>
      <Text role="note" name="condition" />
    </column>
    <node grow h={10} />
    <Text name="proLbl" />
  </row>
));
