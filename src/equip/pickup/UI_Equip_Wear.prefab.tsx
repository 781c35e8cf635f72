import { type ClickEvent, clickOf, type Element, type Node, prefab } from '../../engine';
import { EquipIcon } from '../../ui/items/ItemIcon';
import { Check, Column, DangerButton, Popup, PrimaryButton, Row, Tag, Text } from '../../ui/kit';
import { additionalRows, PiecePanel } from './PiecePanel';
import { choice, iconScale, iconStep, UI_Equip_Wear } from './UI_Equip_Wear';

const base = ['攻强', '生命', '护甲', '敏捷'];

const tap = (method: string): ClickEvent => clickOf(UI_Equip_Wear, 'onClickBtn', method);
const times = (count: number) => Array.from({ length: count }, (_, i) => i);

function Arrows({ of }: { of: string }): Element {
  return (
    <node w={28} h={28}>
      <sprite name={`${of}_up`} src="ui/arrow_gain" w={28} h={28} />
      <sprite name={`${of}_down`} src="ui/arrow_loss" w={28} h={28} />
    </node>
  );
}

function NewMark({ of }: { of: string }): Element {
  return (
    <node name={`${of}_isNew`} w={44} h={30}>
      <Tag text="新" tone="green" small />
    </node>
  );
}

function Additional({ name }: { name: string }): Element {
  return (
    <Column name={name} stretch gap={0} align="start">
      <Row gap={10} h={34}>
        <Text name={`${name}_title`} />
        <Text name={`${name}_num`} color="#B5560A" />
        <NewMark of={name} />
        <Arrows of={name} />
      </Row>
      <Text role="note" size={21} name={`${name}_desc`} color="#8D562CC0" maxWidth={480} />
    </Column>
  );
}

/** Between an icon's picture and its edge. */
const iconEdge = 4;

/** Of the waiting pieces only those are seen whose icons are whole beside the texts. */
function showWholeIcons(strip: Node): void {
  strip.on('size', () => {
    strip.children[0]!.height = Math.floor((strip.height + iconEdge) / iconStep) * iconStep;
  });
}

/** `icons` is the number of pieces that its strip can show. */
function PieceCard({
  name,
  icons,
  tag,
  tone,
}: {
  name: string;
  icons: number;
  tag: string;
  tone: 'grey' | 'red';
}): Element {
  return (
    <row
      name={name}
      src="UIMainWin/UI_Equip/frame_bg_gray"
      use={PiecePanel}
      stretch
      gap={14}
      align="start"
      padding={{ left: 14, right: 18, top: 26, bottom: 16 }}
    >
      <node w={100} h={100} stretch setup={showWholeIcons}>
        <mask w={100} h={iconStep} margins={{ top: 0, x: 0 }}>
          <node margins={{ top: 48, x: 0 }}>
            <node name="list">
              {times(icons).map(i => (
                <EquipIcon scale={iconScale} y={-i * iconStep} />
              ))}
            </node>
          </node>
        </mask>
      </node>
      <Column grow align="start" gap={6}>
        <Text role="heading" name="name" letterSpacing={2} maxWidth={480} />
        <grid columns={2} gap={8} rowGap={2}>
          {base.map((text, i) => (
            <row w={236} h={36} gap={10}>
              <Text text={text} color="#8D562CC0" />
              <Text name={`base_${i}_num`} />
              <Arrows of={`base_${i}`} />
            </row>
          ))}
        </grid>
        {times(additionalRows).map(i => (
          <Additional name={`add_${i}`} />
        ))}
        <Row name="suit" gap={10} h={40}>
          <Text role="gain" name="suit_title" />
          <Text role="gain" name="suit_num" />
          <button name={`${name}Suit`} w={40} h={40} click={tap(`B_${name}Suit`)}>
            <sprite src="ui/info" w={36} h={36} />
          </button>
          <NewMark of="suit" />
        </Row>
      </Column>
      <Tag textName="tag" text={tag} tone={tone} floating margins={{ right: 14, top: -12 }} />
    </row>
  );
}

export default prefab(() => (
  <Popup name="UI_Equip_Wear" use={UI_Equip_Wear} titleName="title" closeOutside gap={choice.gap}>
    <PieceCard name="nowEquip" icons={1} tag="当前装备" tone="grey" />
    <PieceCard name="newEquip" icons={4} tag="新获得" tone="red" />
    <Row src="ui/inset" h={68} justify="center" gap={14}>
      <Text role="heading" text="战力" />
      <Text role="heading" size={42} name="powerNum" />
      <sprite name="powerArrow" src="ui/arrow_gain" w={42} h={42} />
      <Text role="note" size={32} name="powerSame" text="不变" />
    </Row>
    <node w={600} h={92}>
      <DangerButton name="Btn_cancel" text="分解" w={270} h={92} x={-150} click={tap('B_cancel')} />
      <PrimaryButton name="Btn_confirm" text="替换" w={270} h={92} x={150} click={tap('B_confirm')} />
      <PrimaryButton name="Btn_wear" text="装备" w={570} h={92} click={tap('B_wear')} />
    </node>
    <node name="choice" w={600} h={choice.height}>
      {/* The words take no taps: they lie where the player has just been tapping the attack button. */}
      <Check name="autoCompare" x={-255} />
      <Text text="替换后自动分解原装备" ax={0} x={-217} />
    </node>
  </Popup>
));
