import { TableHelper } from '../../core/TableHelper';
import { attrName, attrNumString } from '../../data/access/attributes';
import { type Children, type Element, Label, type LayoutProps, RichText as Rich, register, Sprite } from '../../engine';
import { equipLooks } from '../../ui/items/equipLooks';
import { RichText, Row, Tag, Text } from '../../ui/kit';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { FishData } from '../FishData';
import { sizeText } from '../FishPopup';
import { type FishInfo, fishRow } from '../FishRecord';

/** The main attribute and four secondary ones. */
const lines = 5;

/** All about one fish: name, size, level, attributes and skill. */
export class FishCard extends GuiWindow {
  static {
    register(FishCard, 'FishCard');
  }

  /** With `unlockLevels`, a line that the fish lacks tells from which level on fish have it. */
  showFish(fish: FishInfo, unlockLevels?: readonly number[]): void {
    const row = fishRow(fish);
    if (!row) return;
    const { QualityName, Name, Quality } = row.config;
    this.part('mutation').active = fish.variation;
    this.part('tile', Sprite).path = equipLooks.getBgUrl(Quality);
    this.part('border', Sprite).path = equipLooks.getBorderUrl(Quality);
    this.part('icon', Sprite).path = FishData.Instance.getFishIcon(row.config);
    Object.assign(this.part('Name', Label), { text: QualityName + Name, color: equipLooks.getQualityColor(Quality) });
    this.part('type', Label).text = row.type ?? '';
    this.part('size', Label).text = sizeText(fish.fishSize);
    this.part('level', Label).text = `${fish.level}级`;
    this.part('desc', Rich).text = TableHelper.getConfig('SkillCfg', fish.skillList[0])?.Desc ?? '无';

    const attributes = [fish.attrList[0], ...fish.exAttrList];
    for (let i = 0; i < lines; i++) {
      const line = this.part(`attr_${i + 1}`);
      const write = (name: string, text: string) => (line.child(name)!.get(Label)!.text = text);
      const from = unlockLevels?.[i] ?? 0;
      const attribute = fish.level >= from ? attributes[i] : undefined;
      write('title', attribute ? attrName(attribute.key) : '');
      write('label', attribute ? attrNumString({ key: attribute.key, val: attribute.value }) : '');
      write('lock', unlockLevels && !attribute ? `等级${from}以上的鱼解锁` : '');
      line.opacity = attribute || unlockLevels ? 255 : 90;
    }
  }
}

function Attribute({ number, w }: { number: number; w: number }): Element {
  return (
    <sprite name={`attr_${number}`} src="ui/inset" w={w} h={44}>
      <Text name="title" size={24} ax={0} x={14 - w / 2} />
      <Text name="label" role="gain" size={24} ax={1} x={w / 2 - 14} />
      <Text name="lock" role="note" size={22} maxWidth={w - 16} />
    </sprite>
  );
}

/** A picture on the tile of its quality. */
export function FishTile({ size = 124, children }: { size?: number; children?: Children }): Element {
  return (
    <node w={size} h={size}>
      <sprite name="tile" src="UIMain/frame_bg_gray" w={size} h={size} />
      <sprite name="icon" w={size * 0.8} h={size * 0.8} y={2} fit="inside" />
      <sprite name="border" w={size} h={size} />
      {children}
    </node>
  );
}

export interface FishCardProps extends LayoutProps {
  w: number;
  /** At the right of the name. */
  aside?: Element;
}

/** The layout of a `FishCard`. Its children lie over it. */
export function FishCardLayout({ w, aside, children, ...props }: FishCardProps): Element {
  const inner = w - 36;
  const half = (inner - 8) / 2;
  return (
    <column
      src="ui/card"
      w={w}
      gap={8}
      padding={{ left: 18, right: 18, top: 16, bottom: 18 }}
      use={FishCard}
      {...props}
    >
      <Row gap={16}>
        <FishTile size={116}>
          <Text role="count" name="level" margins={{ right: 9, bottom: 4 }} />
          <Tag name="mutation" tone="purple" text="异变" small x={-30} y={50} />
        </FishTile>
        <column grow gap={6} align="start">
          <Text role="heading" name="Name" />
          <row gap={10}>
            <Text role="note" text="类型" />
            <Text name="type" size={24} />
          </row>
          <Text role="price" name="size" size={24} />
        </column>
        {aside}
      </Row>
      <Row gap={8} justify="between">
        <Text role="note" text="主属性" />
        <Attribute number={1} w={inner - 92} />
      </Row>
      <Row gap={8} justify="between">
        <Text role="note" text="副属性" />
        <grid columns={2} gap={8}>
          {[2, 3, 4, 5].map(number => (
            <Attribute number={number} w={half - 46} />
          ))}
        </grid>
      </Row>
      <Row h={34}>
        <Text role="note" text="特殊技能" />
        <RichText name="desc" size={24} />
      </Row>
      {children}
    </column>
  );
}
