import { fishTypeLabel } from '../../data/rows/fish';
import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Grid, Panel, Popup, Row, SmallButton, space, Text } from '../../ui/kit';
import { item_scroll_dc } from '../../ui/lists/item_scroll_dc';
import { fishTypes } from '../fishRules';
import { UI_Fish_Illustrated } from './UI_Fish_Illustrated';

export default prefab(() => (
  <Popup name="UI_Fish_Illustrated" use={UI_Fish_Illustrated} title="图鉴" height="screen" gap={6}>
    <Row justify="end">
      <RulesButton rule="UI_FishIdentity_Rule" />
    </Row>
    <scroll w={space.inner} h={100} grow use={item_scroll_dc}>
      <column w={space.inner} gap={14}>
        {fishTypes.map(type => (
          <Panel kind="inset">
            <Row justify="between">
              <Text role="heading" text={`${fishTypeLabel(type)}展示`} />
              <SmallButton name={`btn_type_${type}`} tone="blue" textName={`level_${type}`} />
            </Row>
            <Grid name={`list_${type}`} columns={6} gap={7} />
          </Panel>
        ))}
      </column>
    </scroll>
  </Popup>
));
