import { TableHelper } from '../../../core/TableHelper';
import { Button, type Element, Label, type NodeProps, register } from '../../../engine';
import { GameMgr } from '../../../ui/GameMgr';
import { ItemIcon } from '../../../ui/items/ItemIcon';
import { item_tools } from '../../../ui/items/item_tools';
import { Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { UIbase } from '../../../ui/window/UIbase';
import { TalentData } from '../TalentData';

const ICON_SCALE = 0.85;

/** A glyph with its attribute or its name below. */
export class item_talent_slot_tools extends UIbase {
  static {
    register(item_talent_slot_tools, 'item_talent_slot_tools');
  }

  private clicked: (() => void) | undefined;

  override init(glyphId: number, withDescription = true, withCount = false, clicked?: () => void): void {
    this.clicked = clicked;
    this.node.get(Button)!.enabled = clicked !== undefined;
    const glyph = TableHelper.getTableRow('GlyphsCfg', glyphId);
    this.part('desc').active = glyph !== undefined && withDescription;
    this.part('nameLab').active = glyph !== undefined && !withDescription;
    if (!glyph) return;
    this.part('item_tools', item_tools).init(
      undefined,
      glyphId,
      TalentData.glyphNum(glyphId),
      false,
      ICON_SCALE,
      withCount,
    );
    this.part('desc', Label).text = GameMgr.Instance.attrsToStr(glyph.attrs, true);
    this.part('nameLab', Label).text = TableHelper.itemIdToRow(glyphId)?.name ?? '';
  }

  B_click(): void {
    this.clicked?.();
  }
}

/** The middle of the icon lies this far above the cell's. */
export const GLYPH_ICON_Y = 24;

export function GlyphCell(props: NodeProps): Element {
  return (
    <button
      name="item_talent_slot_tools"
      w={140}
      h={150}
      {...props}
      use={item_talent_slot_tools}
      click={calls('B_click')}
    >
      <ItemIcon y={GLYPH_ICON_Y} />
      <Text size={21} name="desc" y={-52} maxWidth={134} />
      <Text size={21} name="nameLab" y={-44} maxWidth={134} />
    </button>
  );
}
