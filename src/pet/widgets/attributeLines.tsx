import type { Attribute } from '../../data/access/PetCFGUtils';
import {
  type Color,
  Label,
  type LayoutProps,
  type Node,
  type Prefab,
  prefab,
  RichText as RichLabel,
  register,
  whole,
} from '../../engine';
import { colors, RichText, Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData } from '../PetData';
import { fill } from './helpers';
import { colored } from './looks';

/** An attribute, perhaps with what it would gain or has become. */
export interface ShownLine extends Attribute {
  updateValue?: number;
}

const signed = (type: number, value: number) => `+${G_PetData.describe({ type, value }).valuestr}`;

/** One attribute in a pill, with a gain in green brackets. A text that is too long shrinks. */
export class PetSkillAttributeItem extends UIbase {
  static {
    register(PetSkillAttributeItem, 'PetSkillAttributeItem');
  }

  override async Show({ type, value, updateValue }: ShownLine): Promise<void> {
    const gain = updateValue ? ` ${colored(`(${signed(type, updateValue)})`, colors.green)}` : '';
    this.part('rtxt_des', RichLabel).text = `${G_PetData.describe({ type, value }).name}${signed(type, value)}${gain}`;
  }
}

/** The name and value of an attribute; with `updateValue` also an arrow and what it has become. */
export class PetSkillAttributeChangeItem extends UIbase {
  static {
    register(PetSkillAttributeChangeItem, 'PetSkillAttributeChangeItem');
  }

  override async Show({ type, value, updateValue }: ShownLine): Promise<void> {
    this.part('txt_name', Label).text = G_PetData.describe({ type, value }).name;
    this.part('txt_value', Label).text = signed(type, value);
    this.part('txt_update', Label).text = signed(type, updateValue ?? 0);
    for (const name of ['sp_arrow', 'txt_update']) this.part(name).active = updateValue !== undefined;
  }

  SetColor(color: Color): void {
    for (const name of ['txt_name', 'txt_value']) this.part(name, Label).color = color;
  }
}

function pill(w: number, src: string, color: string): Prefab {
  return prefab(() => (
    <node name="pet_skill_attribute_item" w={w} h={44} use={PetSkillAttributeItem}>
      <sprite src={src} margins={whole} />
      <RichText
        role={color === colors.ink ? 'body' : 'pill'}
        name="rtxt_des"
        size={25}
        color={color}
        w={w - 16}
        h={36}
        fit="shrink"
      />
    </node>
  ));
}

function pair(name: string, props: LayoutProps, size: number, spread: boolean): Prefab {
  return prefab(() => (
    <row name={name} gap={10} {...props} use={PetSkillAttributeChangeItem}>
      <Text name="txt_name" size={size} />
      {spread && <node grow h={10} />}
      <Text name="txt_value" size={size} />
      <sprite name="sp_arrow" src="UIMainWin/UI_Pet/arrow" w={38} h={30} fit="inside" />
      <Text role="gain" name="txt_update" size={size} />
    </row>
  ));
}

const well = { src: 'ui/inset', padding: { left: 18, right: 16, top: 2 } };

/** The looks of attribute lines, by where they are used. */
export const lineLayouts = {
  panel: pill(196, 'ui/inset', colors.ink),
  dark: pill(206, 'ui/pill_night', '#fff0c3'),
  preview: pill(226, 'ui/pill_light', colors.ink),
  change: pair('pet_skill_attribute_change_item', { ...well, w: 500, h: 52 }, 27, true),
  combo: pair('pet_skill_attribute_combo_item', { gap: 4 }, 27, false),
  total: pair('pet_skill_attribute_help_total_item', { w: 178, h: 38, gap: 8 }, 23, false),
};

export function showLines(container: Node, layout: Prefab, lines: readonly ShownLine[]): void {
  fill(container, layout, lines, (node, line) => node.get(UIbase)!.Show(line));
}
