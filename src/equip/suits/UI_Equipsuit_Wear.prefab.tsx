import { type Element, prefab, whole } from '../../engine';
import { EquipIcon } from '../../ui/items/ItemIcon';
import {
  Column,
  DangerButton,
  Popup,
  PrimaryButton,
  RichText,
  RoundButton,
  Row,
  SmallButton,
  Tag,
  Text,
} from '../../ui/kit';
import { effectTitles } from './effectText';
import { item_suit } from './item_suit';
import { item_suit_desc } from './item_suit_desc';
import { UI_Equipsuit_Wear } from './UI_Equipsuit_Wear';

const mostPieces = 12;

function SuitPiece(): Element {
  return (
    <node name="item_suit" w={142} h={156} use={item_suit}>
      <shape color="#8A5A2E" radius={5} w={134} h={10} y={-39} />
      <EquipIcon y={20} />
      <Text role="pill" size={23} name="attr" y={-62} maxWidth={138} />
      <button name="canActive" w={116} h={116} y={20}>
        <sprite src="ui/edge" color="#FFF3A0" margins={whole} />
        <Tag text="点击激活" tone="green" />
      </button>
    </node>
  );
}

function SuitEffect(): Element {
  return (
    <Row name="item_suit_desc" src="ui/card" h={118} padding={{ left: 20, right: 16 }} use={item_suit_desc}>
      <Column grow align="start" gap={4}>
        <row gap={16}>
          <Text role="heading" size={29} name="title" />
          <Text name="attr" />
        </row>
        <RichText role="note" name="desc" w={440} h={52} align="left" fit="shrink" />
      </Column>
      <node w={136} h={56}>
        <Tag name="nodeActive" text="已激活" tone="gold" />
        <SmallButton name="btnActive" text="激活" w={132} />
      </node>
    </Row>
  );
}

export default prefab(() => (
  <Popup name="UI_Equipsuit_Wear" use={UI_Equipsuit_Wear} title="套装柜" closeOutside gap={14}>
    <node w={638} h={76}>
      <row gap={10}>
        <sprite name="badge" w={60} h={60} fit="inside" />
        <Text role="heading" size={36} name="title" />
        <Text role="gain" name="num" />
      </row>
      <RoundButton name="btn_prev" tone="blue" icon="ui/arrow_left" x={-272} />
      <RoundButton name="btn_next" tone="blue" icon="ui/arrow_right" x={272} />
    </node>
    <column stretch padding={{ top: 20, bottom: 16 }}>
      <shape color="#4A2C16" radius={22} border={{ color: '#8A5A2E', width: 6 }} floating margins={whole} />
      <grid name="suits" columns={4} gap={8} rowGap={10}>
        {Array.from({ length: mostPieces }, () => (
          <SuitPiece />
        ))}
      </grid>
    </column>
    <Column name="suitNums" stretch gap={8}>
      {effectTitles.map(() => (
        <SuitEffect />
      ))}
    </Column>
    <PrimaryButton name="btn_wear" text="穿戴" w={250} />
    <DangerButton name="btn_down" text="脱卸" w={250} />
  </Popup>
));
