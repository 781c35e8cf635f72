import { prefab } from '../../engine';
import { LabelledButton, List, Panel, Popup, RichText, Row, Text } from '../../ui/kit';
import { BuyButton, Hovering, Poster } from '../parts';
import { UI_LvUpRights } from './UI_LvUpRights';

export default prefab(() => (
  <Popup name="UI_LvUpRights" use={UI_LvUpRights} titleName="lb_title" height="screen" gap={12}>
    <Poster pictureName="TitleImg" h={196}>
      <Hovering x={-236}>
        <sprite name="TitleIcon" w={140} h={140} fit="inside" />
      </Hovering>
      <RichText role="scene" size={34} name="TitleDes" w={290} lineHeight={46} align="left" x={-14} />
    </Poster>
    <Text role="note" name="Des" />
    <Panel name="title1" h={84} justify="center">
      <Text name="TopDes" />
    </Panel>
    <Panel name="title2" h={92} justify="center" padding={8}>
      <Row justify="center">
        <RichText name="cur_leftdes" size={25} w={270} />
        <shape color="#D9A862" w={3} h={56} radius={2} />
        <RichText name="cur_rightdes" size={24} w={310} balanced />
      </Row>
    </Panel>
    <column name="item_frame" src="ui/inset" stretch grow padding={10}>
      <List name="listview" cell="Item_rights_lvup" gap={0} />
    </column>
    <RichText name="bottom_title" size={25} />
    <BuyButton name="BtnBuy" textName="BtnDes" />
    <LabelledButton name="BuyFlag" tone="grey" w={260} text="已购买" interactable={false} />
  </Popup>
));
