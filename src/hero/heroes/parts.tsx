import { type Element, type LayoutProps, whole } from '../../engine';
import { RichText, Row, Text } from '../../ui/kit';
import { item_hero_skills } from './item_hero_skills';

/** Details that appear over what was tapped. It stands on its lower edge. */
export function Bubble(props: LayoutProps): Element {
  const padding = { left: 22, right: 22, top: 18, bottom: 26 };
  return <column src="ui/sheet" gap={6} padding={padding} ay={0} active={false} floating {...props} />;
}

/** A hero's stage skills with the bubble that explains them. */
export function SkillStrip(): Element {
  return (
    <node name="item_hero_skills" w={330} h={92} use={item_hero_skills}>
      <row name="list" gap={10} ax={0} x={-165} />
      <Bubble name="item_skillInfo" w={480} x={40} y={50}>
        <Text role="heading" size={29} name="skill_name" />
        <RichText role="note" name="skill_desc" w={436} />
        <shape name="line" color="#D9A862" w={436} h={2} />
        <Row name="nextSkillTiTleRow" justify="center" gap={6}>
          <Text name="skill_name_next" />
          <Text role="lack" size={23} name="skill_next_unlock" />
        </Row>
        <RichText role="note" name="skill_desc_next" w={436} />
      </Bubble>
    </node>
  );
}

export function Fame(): Element {
  return (
    <row src="ui/pill_night" h={42} gap={4} padding={{ left: 16, right: 16 }}>
      <Text role="pill" size={24} text="名望:" />
      <Text role="pill" size={24} name="mwNum" />
    </row>
  );
}

/** A caption before a row of skills or passives. */
export function Captioned({ text, children, ...props }: LayoutProps & { text: string }): Element {
  return (
    <Row gap={14} {...props}>
      <Text text={text} />
      {children}
    </Row>
  );
}

/** The head of a hero on the tile of its quality. */
export function HeadTile({ size }: { size: number }): Element {
  return (
    <node margins={whole}>
      <sprite name="img_quality" w={size} h={size} />
      <sprite name="img_head" w={size * 0.84} h={size * 0.84} fit="inside" />
      <sprite name="border" w={size} h={size} />
    </node>
  );
}
