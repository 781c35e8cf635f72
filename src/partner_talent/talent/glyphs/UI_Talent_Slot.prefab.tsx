import { type Children, type Element, prefab } from '../../../engine';
import { EmptyState, OpenButton, Panel, Popup, Row, Section, SmallButton, Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { GLYPH_ICON_Y, GlyphCell } from './item_talent_slot_tools';
import { UI_Talent_Slot } from './UI_Talent_Slot';

const Side = ({ text, cell, children }: { text: string; cell: string; children?: Children }): Element => (
  <column src="ui/card" w={313} h={300} gap={6} padding={{ top: 14 }}>
    <Text role="heading" size={29} text={text} />
    <node w={140} h={164}>
      <sprite src="ui/tile_empty" w={88} h={88} y={GLYPH_ICON_Y} />
      <GlyphCell name={cell} />
    </node>
    {children}
  </column>
);

export default prefab(() => (
  <Popup name="UI_Talent_Slot" title="印记" use={UI_Talent_Slot} gap={14}>
    <Row>
      <Side text="当前穿戴" cell="nowNode">
        <SmallButton name="btn_down" tone="red" text="卸下" click={calls('B_down')} />
      </Side>
      <Side text="选中印记" cell="selectNode">
        <Text role="note" name="txt_choose" text="从下方选择一枚印记" />
        <SmallButton name="btn_up" text="装备" click={calls('B_up')} />
        <SmallButton name="btn_replace" text="替换" click={calls('B_up')} />
      </Side>
    </Row>
    <Section text="当前拥有" />
    <Panel kind="inset" h={330} padding={4}>
      <scroll w={10} h={10} grow stretch>
        <grid name="list" w={630} columns={4} gap={12} padding={16} />
      </scroll>
      <EmptyState name="none" text="还没有这类专精的印记，打开印记福袋可随机获得" floating />
      <sprite name="selectBorder" src="ui/chosen" w={106} h={106} floating active={false} />
    </Panel>
    <Text role="note" text="各类专精的印记会一起融合" />
    <OpenButton name="btn_merge" text="一键融合" w={240} click={calls('B_merge')} />
  </Popup>
));
