import type { Row_TalentCfg } from '../../data/rows/talents';
import { type Element, type NodeProps, register, Sprite, whole } from '../../engine';
import { itemLooks } from '../../ui/items/itemLooks';
import { UIbase } from '../../ui/window/UIbase';
import { GLYPH_SLOTS } from './talentRules';

/** A book on the tile of its quality, with a star for each glyph in it. Grey while it is not owned. */
export class item_talent_star extends UIbase {
  static {
    register(item_talent_star, 'item_talent_star');
  }

  override init(row: Row_TalentCfg): void {
    const { Icon = '', Quality = 1 } = row.item?.config ?? {};
    const paths = { icon: Icon, bg: itemLooks.getBgUrl(Quality), border: itemLooks.getBorderUrl(Quality) };
    for (const [name, path] of Object.entries(paths)) {
      const sprite = this.part(name, Sprite);
      sprite.path = path;
      // The frame keeps its colour: it tells what is worth hoping for.
      sprite.grey = !row.slot && name !== 'border';
    }
    const stars = GLYPH_SLOTS.flatMap(slot => row.glyIcon(slot) ?? []);
    for (const [index, star] of this.part('stars').children.entries()) {
      star.active = index < stars.length;
      if (star.active) star.get(Sprite)!.path = stars[index]!;
    }
  }
}

export function BookIcon({ size = 104, ...props }: NodeProps & { size?: number }): Element {
  const star = size * 0.27;
  return (
    <node name="item_talent_star" w={size} h={size} {...props} use={item_talent_star}>
      <sprite name="bg" margins={whole} />
      <sprite name="icon" w={size * 0.84} h={size * 0.84} />
      <sprite name="border" margins={whole} />
      <row name="stars" gap={-3} y={star * 0.25 - size / 2}>
        {GLYPH_SLOTS.map(() => (
          <sprite w={star} h={star} active={false} />
        ))}
      </row>
    </node>
  );
}
