import { type Element, prefab } from '../../../engine';
import { Row, SmallButton, Tag, Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { BookIcon } from '../item_talent_star';
import { item_talent_combination, item_talent_trammels } from './item_talent_trammels';

const Book = (): Element => (
  <button name="item_talent_combination" w={112} h={164} use={item_talent_combination} click={calls('B_detail')}>
    <BookIcon size={100} y={30} />
    <Text role="count" size={21} name="lv" ax={0} x={-45} y={64} />
    <Text size={23} name="title" y={-42} />
    <Text role="note" size={20} name="type" y={-68} />
  </button>
);

export default prefab(() => (
  <column
    name="item_talent_trammels"
    src="ui/card"
    w={614}
    h={278}
    gap={4}
    align="start"
    padding={{ left: 16, right: 14, top: 12 }}
    use={item_talent_trammels}
  >
    <Row gap={10} h={46}>
      <Text role="heading" name="title" />
      <Text role="price" name="lv" />
      <node grow h={10} />
      <Text name="attr" />
      <button name="btn_attr" w={44} h={44} click={calls('B_attr')}>
        <sprite src="ui/info" w={36} h={36} />
      </button>
    </Row>
    <Row justify="between" h={168}>
      <scroll name="view" horizontal w={450} h={168}>
        <row name="list">{Array.from({ length: 4 }, Book)}</row>
      </scroll>
      <SmallButton name="btn_unlock" text="解锁" w={118} click={calls('B_unlock')} />
      <SmallButton name="btn_lvUp" tone="gold" text="升级" w={118} click={calls('B_lvUp')} />
      <Tag name="maxNode" tone="gold" text="已满级" />
    </Row>
    <row name="conditionNode" gap={6}>
      <Text role="note" name="condition" />
      <Text role="note" name="conditionNum" />
    </row>
  </column>
));
