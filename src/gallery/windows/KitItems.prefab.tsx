import { prefab } from '../../engine';
import { CostLine } from '../../ui/items/CostLine';
import { Column, Panel, Popup, Row, Section } from '../../ui/kit';
import { CountSlider } from '../../ui/widgets/CountSlider';
import { BuffIcon, CurrencyCounter } from '../../ui/widgets/CurrencyCounter';
import { Dropdown } from '../../ui/widgets/Dropdown';

/** Everything that shows items, as windows use it. */
export default prefab(() => (
  <Popup name="KitItems" title="道具">
    <Row>
      <CurrencyCounter name="coin" />
      <CurrencyCounter name="spar" />
      <CurrencyCounter name="potion" />
      <node grow h={10} />
      <BuffIcon />
    </Row>
    <Panel kind="inset">
      <grid name="items" columns={5} gap={4} />
    </Panel>
    <Panel kind="inset">
      <grid name="pieces" columns={5} gap={4} />
    </Panel>
    <Section text="花费" />
    <Row justify="center" gap={16}>
      <CostLine name="cost_need" />
      <CostLine name="cost_both" pill />
      <CostLine name="cost_short" />
      <CostLine name="cost_own" pill />
    </Row>
    <CountSlider name="slider" />
    <CountSlider name="slider_1" />
    <Row>
      <Column>
        <Dropdown name="quality" />
      </Column>
      <Dropdown name="locked" />
      <node name="host" />
    </Row>
  </Popup>
));
