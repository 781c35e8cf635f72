import type { CardSkill, Row_CardCfg } from '../../data/rows/cards';
import { type Element, Label, type LayoutProps, type NodeProps, RichText as Rich, Sprite } from '../../engine';
import { showStarRow } from '../../hero/detail/cardLooks';
import { Gleam } from '../../ui/effects/shine';
import { showAttributeLines } from '../../ui/items/attributeLines';
import { Panel, RichText, Row, Stars, StatLine, Text } from '../../ui/kit';
import type { GuiWindow } from '../../ui/window/GuiWindow';
import { CardsData } from './CardsData';

// What the card windows have in common. Each element has a function that fills it by the names of its nodes.

export const levelText = (level: number): string => (level ? `${level}级` : '');

/** A card's small picture in its frame, with level and stars. */
export function CardHead({ size, children, ...props }: NodeProps & { size: number }): Element {
  return (
    <node w={size} h={size} {...props}>
      <sprite name="icon" w={size - 4} h={size - 4} />
      <sprite name="border" w={size} h={size} />
      <Text role="count" size={Math.max(19, size * 0.21)} name="lv" margins={{ left: size * 0.08, top: size * 0.04 }} />
      <Stars name="stars" size={size * 0.18} gap={0} y={-size * 0.37} />
      {children}
    </node>
  );
}

/** A card that the player does not own is grey. */
export function showHead(cell: GuiWindow, row: Row_CardCfg): void {
  const grey = !row.pb2;
  Object.assign(cell.part('icon', Sprite), { path: row.config.CardHead, grey });
  Object.assign(cell.part('border', Sprite), { path: CardsData.Instance.getColorImg(row.config.Quality), grey });
  showRank(cell, row);
}

/** A card's large picture in its frame, over which a light runs. With `ranked` it has level and stars. */
export function CardPicture({
  w,
  pictureName = 'icon',
  ranked = true,
  children,
  ...props
}: NodeProps & { w: number; pictureName?: string; ranked?: boolean }): Element {
  const h = Math.round(w * 1.36);
  return (
    <node w={w} h={h} {...props}>
      <sprite name={pictureName} w={w - 8} h={h - 8} />
      <mask name="light" w={w - 12} h={h - 12}>
        <Gleam w={w * 2} h={h * 1.2} every={4} />
      </mask>
      <sprite name="border" w={w} h={h} />
      {ranked && <Text role="count" size={w * 0.14} name="lv" margins={{ left: 16, top: 10 }} />}
      {ranked && <Stars name="stars" size={w * 0.15} y={-h * 0.39} />}
      {children}
    </node>
  );
}

export function showPicture(cell: GuiWindow, { config }: Row_CardCfg, pictureName = 'icon'): void {
  cell.part(pictureName, Sprite).path = config.CardImg;
  cell.part('border', Sprite).path = CardsData.Instance.getColorImg(config.Quality);
}

/** Level and stars; neither for a card that is not owned. */
export function showRank(cell: GuiWindow, row: Row_CardCfg): void {
  cell.part('lv', Label).text = levelText(row.level);
  showStarRow(cell.part('stars'), row.star, row.starColor);
}

/** An attribute's name and what a card adds to it. */
export const AttrLine = (props: LayoutProps): Element => <StatLine textName="Label" gainName="num" h={50} {...props} />;

/** The skill of a stage with the stage's attributes. `w` is the width within the panel. */
export function SkillPanel({ w, lines }: { w: number; lines?: number }): Element {
  const line = (name: string) => <StatLine name={name} textName="name" gainName="add" w={w / 2 - 6} h={50} />;
  return (
    <Panel name="skill" align="start" gap={6} padding={{ left: 18, right: 18, top: 12, bottom: 16 }}>
      <Text role="heading" size={29} name="infoLbl" />
      <RichText role="note" name="desLbl" w={w} {...(lines && { h: lines * 31 })} align="left" valign="top" />
      <Row name="attrAdd">
        {line('attrAdd_0')}
        {line('attrAdd_1')}
      </Row>
    </Panel>
  );
}

export function showSkillPanel(owner: GuiWindow, { name = '', lv = 0, desc = '', attrs }: CardSkill): void {
  owner.part('infoLbl', Label).text = `·${name} ${lv}级`;
  owner.part('desLbl', Rich).text = desc;
  showAttributeLines(owner.part('attrAdd'), attrs.slice(0, 2));
}
