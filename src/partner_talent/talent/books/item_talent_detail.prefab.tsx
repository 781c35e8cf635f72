import { prefab } from '../../../engine';
import { CostLine } from '../../../ui/items/CostLine';
import { Column, Panel, Popup, PrimaryButton, RichText, Row, Section, SmallButton, Tag, Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { GlyphSlot } from '../glyphs/item_talent_info_listItem';
import { BookIcon } from '../item_talent_star';
import { GLYPH_SLOTS } from '../talentRules';
import { item_talent_detail } from './item_talent_detail';

export default prefab(() => (
  <Popup name="item_talent_detail" title="专精详情" use={item_talent_detail} w={650} gap={14}>
    <Row gap={20} h={146}>
      <BookIcon size={136} />
      <Column grow w={10} align="start" gap={10}>
        <Text role="heading" size={38} name="title" />
        <row gap={12} h={40}>
          <Tag name="typeLine" tone="purple" textName="type" />
          <Text role="price" size={30} name="lv" />
          <Text role="note" name="missing" text="未获得" />
        </row>
      </Column>
      <Tag name="battle" tone="green" text="出战中" />
      <SmallButton name="btn_battle" text="出战" click={calls('B_up')} />
    </Row>
    <Panel name="desc" align="start" h={214} gap={8} padding={{ left: 24, right: 24, top: 16, bottom: 18 }}>
      <row gap={10}>
        <Text role="heading" size={29} name="skill_title" />
        <Text role="price" size={25} name="skill_lv" />
      </row>
      <RichText size={25} name="skill_desc" w={548} align="left" />
      <node grow w={10} />
      <Text role="gain" name="attr_desc" />
    </Panel>
    <Section text="印记" />
    <Row name="slots" gap={8} justify="center">
      {GLYPH_SLOTS.map(GlyphSlot)}
    </Row>
    <RichText role="note" name="nextStage" />
    <Column gap={6}>
      <CostLine />
      <PrimaryButton name="btn_lvUp" text="升级" w={240} click={calls('B_lvUp')} />
      <Tag name="maxNode" tone="gold" text="已满级" />
    </Column>
  </Popup>
));
