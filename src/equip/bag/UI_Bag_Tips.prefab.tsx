import { type Element, prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Column, GoButton, Panel, Popup, RichText, Row, Scroll, Text } from '../../ui/kit';
import { UI_Bag_Tips } from './UI_Bag_Tips';

function Fact({ name, text, valueName }: { name: string; text: string; valueName: string }): Element {
  return (
    <Row name={name} gap={6} stretch={false}>
      <Text role="note" text={text} />
      <Text name={valueName} />
    </Row>
  );
}

export default prefab(() => (
  <Popup name="UI_Bag_Tips" use={UI_Bag_Tips} titleName="nameLbl" closeOutside>
    <Row gap={18}>
      <ItemIcon />
      <Column grow align="start" gap={6}>
        <Fact name="ownNode" text="持有数量:" valueName="numLbl" />
        <Fact name="needLv" text="使用等级:" valueName="level" />
        <RichText name="descLbl" stretch fit="wrap" align="left" lineHeight={38} />
      </Column>
    </Row>
    <Panel name="contents" kind="inset" padding={{ left: 8, right: 8, top: 14, bottom: 12 }}>
      <Scroll name="scView" maxHeight={450}>
        <column w={548}>
          <grid name="listNode" columns={4} rowGap={10} />
        </column>
      </Scroll>
    </Panel>
    <GoButton name="btn_active" text="txt_bag_headframe_actived" />
  </Popup>
));
