import { clickOf, prefab, whole } from '../../engine';
import { Panel, RichText, Row, Text } from '../../ui/kit';
import { item_Notice2 } from './item_Notice2';

const width = 606;
export default prefab(() => (
  <column name="item_Notice2" w={width} use={item_Notice2}>
    <Panel gap={0} padding={0}>
      <button stretch h={84} transition="none" click={clickOf(item_Notice2, 'onClickArrow')}>
        <Row w={10} h={10} margins={whole} padding={{ left: 20, right: 20 }}>
          <Text role="heading" name="lb_title" size={29} />
          <node grow h={10} />
          <Text role="note" name="lb_time" />
          <node w={38} h={38} scaleX={-1}>
            <sprite name="arrow" src="ui/arrow_down" w={38} h={38} angle={-90} />
          </node>
        </Row>
      </button>
      <column name="layout_info" stretch padding={{ left: 20, right: 20, bottom: 22 }} active={false}>
        <RichText name="richtxt" size={26} lineHeight={40} align="left" w={width - 44} />
      </column>
    </Panel>
  </column>
));
