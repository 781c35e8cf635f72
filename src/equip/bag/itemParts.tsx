import type { Element } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Column, Panel, RichText, Row, Scroll, Text } from '../../ui/kit';

/** Width of the popups in which an item is used. */
export const itemPopupWidth = 616;

function Fact({ name, text, valueName }: { name: string; text: string; valueName: string }): Element {
  return (
    <Row name={name} gap={6} stretch={false}>
      <Text role="note" text={text} />
      <Text name={valueName} />
    </Row>
  );
}

/** The icon of an item beside its count, level and description. */
export function ItemHead(): Element {
  return (
    <Row gap={18}>
      <ItemIcon />
      <Column grow align="start" gap={6}>
        <Fact name="ownNode" text="持有数量:" valueName="numLbl" />
        <Fact name="needLv" text="使用等级:" valueName="level" />
        <RichText name="descLbl" stretch fit="wrap" align="left" lineHeight={38} />
      </Column>
    </Row>
  );
}

/** What a box may hold. */
export function ItemContents(): Element {
  return (
    <Panel name="contents" kind="inset" padding={{ left: 8, right: 8, top: 14, bottom: 12 }}>
      <Scroll name="scView" maxHeight={450}>
        <column w={548}>
          <grid name="listNode" columns={4} centreLast rowGap={10} />
        </column>
      </Scroll>
    </Panel>
  );
}
