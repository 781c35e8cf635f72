import { type Element, prefab } from '../../../engine';
import { CostLine } from '../../../ui/items/CostLine';
import { Panel, Popup, PrimaryButton, RichText, Row, Section, Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { BookIcon } from '../item_talent_star';
import { item_talent, UI_Talent_LvUp } from './UI_Talent_LvUp';

const Book = ({ name, role }: { name: string; role: 'price' | 'gain' }): Element => (
  <column name={name} w={170} gap={8} use={item_talent}>
    <BookIcon size={124} />
    <Text name="title" />
    <Text role={role} size={32} name="lv" />
  </column>
);

const Change = ({ name, text = '' }: { name: string; text?: string }): Element => (
  <row name={name} src="ui/inset" stretch h={58} gap={14} padding={{ left: 24, right: 24 }}>
    <Text name="title" text={text} />
    <node grow h={10} />
    <Text name="before" />
    <sprite src="ui/arrow_next" w={32} h={32} />
    <Text role="gain" name="after" />
  </row>
);

export default prefab(() => (
  <Popup name="UI_Talent_LvUp" title="专精升级" use={UI_Talent_LvUp} w={620} gap={12}>
    <Row gap={20} justify="center">
      <Book name="item_talent_left" role="price" />
      <sprite src="ui/arrow_next" w={64} h={64} />
      <Book name="item_talent_right" role="gain" />
    </Row>
    <Section text="升级效果" />
    <Change name="attrChange" />
    <Change name="skillChange" text="技能" />
    <Panel align="start" gap={6}>
      <Text role="note" text="下一级技能：" />
      <RichText size={25} name="nextLvDesc" w={530} align="left" />
    </Panel>
    <CostLine />
    <PrimaryButton name="btn_lvUp" text="升级" w={240} click={calls('B_lvUp')} />
  </Popup>
));
