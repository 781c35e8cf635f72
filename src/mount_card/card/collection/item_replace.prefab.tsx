import { prefab } from '../../../engine';
import { Chosen, RichText, Row, Text } from '../../../ui/kit';
import { CardHead } from '../cardFace';
import { item_replace } from './item_replace';

export default prefab(() => (
  <button
    name="item_replace"
    w={626}
    h={180}
    use={item_replace}
    transition="none"
    click={{ component: 'item_replace', handler: 'click' }}
  >
    <Row src="ui/card" w={626} h={180} gap={16} padding={{ left: 18, right: 16, bottom: 2 }}>
      <CardHead size={120} />
      <column align="start" gap={2}>
        <Text role="heading" size={28} name="skill" />
        <RichText role="note" size={21} name="skillDesc" w={456} h={58} align="left" valign="top" />
        <grid name="attr" w={456} columns={2} gap={16} rowGap={0} justify="start">
          <row w={200} h={28} gap={8}>
            <Text size={22} name="Label" />
            <Text role="gain" size={22} name="num" />
          </row>
        </grid>
      </column>
    </Row>
    <Chosen name="chooseBorder" active={false} />
  </button>
));
