import { countdownTime } from '../../../core/common/durations';
import { type Element, type NodeProps, prefab, whole } from '../../../engine';
import { RoleHead } from '../../../hero/heads/RoleHead';
import { Chosen, EmptyState, Grid, List, Panel, Popup, Row, SmallButton, Text } from '../../../ui/kit';
import { Countdown } from '../../../ui/widgets/Countdown';
import { CountSlider } from '../../../ui/widgets/CountSlider';
import { PriceButton } from '../../../ui/widgets/PriceButton';
import { priceBands } from '../CrusadeState';
import { Holdings } from '../Holdings';
import { item_season_canHandIn, item_season_handIn_guild } from './handInCells';
import { UI_Season_Pet_HandIn } from './UI_Season_Pet_HandIn';

const SUPPLIES = 6;
const clock = { rich: true, role: 'note', format: (seconds: number) => countdownTime(seconds, true) } as const;

function Supply(): Element {
  return (
    <node name="item_season_canHandIn" w={200} h={116} use={item_season_canHandIn}>
      <button name="click" margins={whole} transition="none">
        <sprite name="frame" margins={whole} />
        <sprite name="icon" w={64} h={64} scale={1.2} x={-54} y={17} fit="inside" />
        <sprite name="sp_icon" w={34} h={34} x={10} y={19} fit="inside" />
        <Text role="heading" size={36} name="price" x={58} y={19} />
        <Text role="count" size={22} name="num" y={-35} />
        <Chosen name="selected" active={false} />
      </button>
    </node>
  );
}

function OfferRow(props: NodeProps): Element {
  return (
    <node name="item_season_handIn_guild" w={618} h={96} {...props} use={item_season_handIn_guild}>
      <node name="cell" margins={whole}>
        <sprite src="ui/card" margins={whole} />
        <RoleHead x={-258} scale={0.66} />
        <Text size={25} name="nickName" ax={0} x={-210} y={21} />
        <row gap={6} margins={{ left: 98, top: 50 }}>
          <Text role="note" text="单价" />
          <sprite name="sp_price" w={26} h={26} fit="inside" />
          <Text size={26} name="priceLb" />
        </row>
        <row gap={8} margins={{ right: 158, y: 0 }}>
          <sprite name="sp_total" w={46} h={46} fit="inside" />
          <Text role="gain" size={36} name="canGet" />
        </row>
        <SmallButton name="B_handIn" text="上交" w={130} x={230} />
      </node>
    </node>
  );
}

export default prefab(() => (
  <Popup name="UI_Season_Pet_HandIn" title="上交补给" height="screen" gap={10} use={UI_Season_Pet_HandIn}>
    <Holdings />
    <Grid name="list">
      {Array.from({ length: SUPPLIES }, () => (
        <Supply />
      ))}
    </Grid>
    <Row h={44} gap={8}>
      <Text text="价格区间" />
      {priceBands.map(({ color }, i) => (
        <row w={10} grow justify="center">
          <Text role="heading" size={26} color={color} name={`price_${i}`} />
        </row>
      ))}
    </Row>
    <Row>
      <Text text="上交数量" />
      <CountSlider />
    </Row>
    <Panel kind="well" grow padding={10} gap={6}>
      <OfferRow name="self" />
      <Text role="pill" size={22} text="可以在自己或公会成员处上交补给，获得更多收益" />
      <node w={10} h={10} grow stretch>
        <List name="other" gap={6} margins={whole}>
          <OfferRow />
        </List>
        <EmptyState name="root_empty" text="有公会成员时，即可按他们的价格上交" active={false} />
      </node>
    </Panel>
    <Row h={56}>
      <Countdown name="refreshTime" {...clock} role="body" template="<color=#00ab65>{time}</color>后，价格刷新" />
      <node grow h={10} />
      <PriceButton name="btn_refresh" small tone="blue" text="刷新" rest={2} />
    </Row>
    <Countdown name="seasonEnd" {...clock} template="<color=#00ab65>{time}</color>后,按当时价格自动上交补给道具" />
  </Popup>
));
