import { type Element, prefab } from '../../engine';
import { EquipIcon } from '../../ui/items/ItemIcon';
import { Column, Panel, Popup, RichText, Row, StatLine, Tag, Text } from '../../ui/kit';
import { UI_Equip_Info } from './UI_Equip_Info';

const base = ['攻强', '生命', '护甲', '敏捷'];

function Additional({ index }: { index: number }): Element {
  return (
    <Column name={`add_${index}`} stretch gap={2} align="start">
      <Row gap={12}>
        <Text name={`title_${index}`} />
        <Text role="gain" name={`num_${index}`} />
      </Row>
      <Text role="note" name={`desc_${index}`} />
    </Column>
  );
}

export default prefab(() => (
  <Popup name="UI_Equip_Info" use={UI_Equip_Info} title="装备详情" closeOutside w={640}>
    <row name="equip_bg" src="UIMainWin/UI_Equip/frame_bg_gray" stretch gap={20} padding={18}>
      <EquipIcon />
      <Column grow align="start" gap={10}>
        <Text role="heading" name="name" size={34} />
        <Tag textName="type" tone="blue" />
      </Column>
    </row>
    <grid stretch columns={2} gap={12}>
      {base.map((text, i) => (
        <StatLine text={text} valueName={`base_${i}`} w={288} />
      ))}
    </grid>
    <Panel name="add_list" gap={14}>
      <Additional index={0} />
      <Additional index={1} />
    </Panel>
    <Panel gap={8}>
      <RichText role="heading" name="suitName" w={550} align="left" />
      <RichText role="note" name="suitInfo" w={550} align="left" lineHeight={36} />
      <Text role="note" name="suitEmpty" text="暂时没有套装" />
    </Panel>
  </Popup>
));
