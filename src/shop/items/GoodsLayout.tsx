import { type ClipData, Clips, type Element, whole } from '../../engine';
import { OpenButton, Panel, Popup, type PopupProps, Row, Text } from '../../ui/kit';
import { item_scroll_dc } from '../../ui/lists/item_scroll_dc';
import { Countdown } from '../../ui/widgets/Countdown';
import { calls } from '../../ui/window/buttons';
import { TableTabs } from '../TabStrip';
import { goodsGrid } from './GoodsWindow';
import { renewalText } from './shopTimes';

const letters = [...'商品备货中.'];

/** Once a second the letters hop, one after the other. */
const wave: ClipData = {
  duration: 1,
  loop: true,
  tracks: Object.fromEntries(
    letters.map((_, i) => [
      `letter${i}`,
      {
        y: [
          [0.1 * i, 0, 'circOut'],
          [0.1 * i + 0.15, 33, 'circIn'],
          [0.1 * i + 0.3, 0],
        ],
      },
    ]),
  ),
};

function CurrencySlot({ name }: { name: string }): Element {
  return (
    <button name={name} w={170} h={46} active={false}>
      <sprite src="ui/pill_brown" margins={whole} />
      <sprite name="pic" w={38} h={38} x={-60} fit="inside" />
      <Text role="pill" name="num" w={110} h={36} x={17} />
    </button>
  );
}

/** The layout of a `GoodsWindow`. Its children are below the goods. */
export function GoodsLayout({ children, ...props }: PopupProps): Element {
  const { columns, gap, ends, tall } = goodsGrid;
  return (
    <Popup gap={0} {...props}>
      <Row h={66} align="start">
        <row name="layout_currency" gap={12} h={46}>
          <CurrencySlot name="currency1" />
          <CurrencySlot name="currency2" />
        </row>
        <node grow h={10} />
        <button name="btn_info_1" w={110} h={46} click={calls('info')}>
          <row gap={8}>
            <sprite src="ui/info" w={36} h={36} />
            <Text role="note" size={26} text="规则" />
          </row>
        </button>
      </Row>
      <TableTabs name="toggleContainer" />
      <Panel kind="well" padding={{ left: 0, right: 0, top: 4, bottom: 4 }}>
        <scroll name="scrollView" w={638} h={tall} use={item_scroll_dc}>
          <grid name="content" w={638} columns={columns} gap={gap} padding={{ left: 10, top: ends, bottom: ends }} />
        </scroll>
        <node name="empty_tip" floating active={false}>
          <node name="lb_layout" use={[Clips, { clips: { wave }, playOnShow: true }]}>
            {letters.map((letter, i) => (
              <Text role="heading" size={44} name={`letter${i}`} text={letter} x={(i - 2.3) * 50} />
            ))}
          </node>
        </node>
      </Panel>
      <Row name="refresh_node" padding={{ top: 18, left: 8 }} active={false}>
        <Countdown name="lb_time" format={renewalText} />
        <node grow h={10} />
        <OpenButton name="btn_refresh" icon="ui/refresh" text="刷新" click={calls('refreshStore')} />
      </Row>
      {children}
      <button
        name="currency_bubble"
        w={420}
        h={104}
        margins={{ left: 26, top: 116 }}
        click={calls('onClickHide')}
        active={false}
      >
        <sprite src="ui/sheet" margins={whole} />
        <Text name="lb_desc" size={24} w={376} h={72} y={3} balanced />
      </button>
    </Popup>
  );
}
