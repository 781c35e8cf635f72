import { prefab } from '../../engine';
import { Column, Currency, Panel, Popup, PrimaryButton, RichText, Row, Section, Tag, Text } from '../../ui/kit';
import { UI_Fish_Rod } from './UI_Fish_Rod';

export default prefab(() => (
  <Popup name="UI_Fish_Rod" use={UI_Fish_Rod} titleName="title">
    <Panel>
      <Row gap={20}>
        <sprite src="ui/tile_blue" w={150} h={154}>
          <sprite name="rodIcon" w={118} h={118} y={4} fit="inside" />
        </sprite>
        <column grow gap={12} align="start">
          <Row justify="between">
            <Text role="heading" name="level" />
            <Currency iconName="resIcon" textName="resnum" />
          </Row>
          <RichText name="desc" size={25} w={420} align="left" />
        </column>
      </Row>
    </Panel>
    <Section text="上钩品质概率" />
    <Panel kind="inset" gap={8}>
      <Row justify="between" padding={{ left: 8, right: 46 }}>
        <Text size={25} text="鱼类掉落概率" />
        <Text name="nextHead" size={25} text="下一级概率" />
      </Row>
      <Column name="dropList_1" gap={6} />
      <Row padding={{ left: 8, top: 8 }}>
        <Text size={25} text="杂物掉落概率" />
      </Row>
      <Column name="dropList_2" gap={6} />
    </Panel>
    <Column name="btns" gap={6}>
      <row gap={8}>
        <sprite name="costIcon" w={38} h={38} />
        <Text name="costnum" />
      </row>
      <PrimaryButton name="Btn_rod" text="锤炼" w={280} h={88} />
    </Column>
    <Tag name="maxNode" tone="gold" text="已满级" scale={1.3} />
  </Popup>
));
