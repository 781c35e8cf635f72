import { type Element, prefab, whole } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Gleam } from '../../ui/effects/shine';
import { Grid, Panel, Popup, RichText, Row, Scroll, Section, Stars, StatLine, Text } from '../../ui/kit';
import { item_battle_card_roleinfo } from './item_battle_card_roleinfo';
import { UI_RoleCard } from './UI_RoleCard';

const [w, h] = [186, 250];

function Slot(): Element {
  return (
    <button w={w} h={h} use={item_battle_card_roleinfo}>
      <sprite name="empty" src="ui/inset" margins={whole}>
        <Text role="note" text="未上阵" />
      </sprite>
      <node name="battle" margins={whole}>
        <sprite name="pic" w={w - 8} h={h - 8} />
        <Gleam w={w + 60} h={h * 0.9} />
        <sprite name="border" margins={whole} />
        <Text role="count" name="lv" margins={{ left: 16, top: 12 }} />
        <Stars name="stars" size={28} y={-96} />
      </node>
    </button>
  );
}

export default prefab(() => (
  <Popup name="UI_RoleCard" title="符文卡" use={UI_RoleCard}>
    <Row name="cards" justify="center" gap={26} h={h + 14}>
      <Slot />
      <Slot />
      <Slot />
    </Row>
    <Panel name="skill" align="start" gap={8} active={false}>
      <Row>
        <Text role="heading" name="nameLbl" />
        <node grow h={10} />
        <RulesButton rule="CardRule" />
      </Row>
      <Text name="infoLbl" />
      <RichText role="note" name="desLbl" w={600} align="left" />
      <Row name="attrAdd">
        <StatLine textName="key" gainName="val" w={295} />
      </Row>
    </Panel>
    <Section text="卡片总属性" />
    <Scroll maxHeight={340}>
      <Grid name="attrs" w={638} columns={2} rowGap={8} justify="start">
        <StatLine textName="key" gainName="val" />
      </Grid>
    </Scroll>
    <Text role="note" name="noAttrs" text="当前没有激活任何卡片" />
    <sprite name="select" src="ui/chosen" w={w + 14} h={h + 14} floating active={false} />
  </Popup>
));
