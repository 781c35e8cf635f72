import type { Row_TalentCfg } from '../../../data/rows/talents';
import { type Element, Label, register, whole } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { Tag, Text } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { calls } from '../../../ui/window/buttons';
import { UIbase } from '../../../ui/window/UIbase';
import { TalentData } from '../TalentData';
import { GlyphCell, item_talent_slot_tools } from './item_talent_slot_tools';

/** A glyph slot of a book: locked, empty or filled. */
export class item_talent_info_listItem extends UIbase {
  static {
    register(item_talent_info_listItem, 'item_talent_info_listItem');
  }

  private row: Row_TalentCfg | undefined;
  private slot = 1;

  override init(row: Row_TalentCfg, index: number): void {
    this.row = row;
    this.slot = index + 1;
    const open = TalentData.isSlotOpen(row, this.slot);
    const level = TalentData.slotUnlockLv(row, this.slot);
    const glyphId = TalentData.getGlyph(row.config.Id, this.slot);
    const bonus = row.LvCfg?.slotAdd[this.slot] ?? 0;
    this.part('lock').active = !open;
    this.part('unlock').active = open;
    this.part('lockLab', Label).text = level === 1 ? '获得\n解锁' : `${level}级\n解锁`;
    this.part('empty').active = !glyphId;
    this.part('glyph').active = glyphId > 0;
    this.part('item_talent_slot_tools', item_talent_slot_tools).init(glyphId);
    this.part('bonus').active = bonus > 0;
    this.part('addLab', Label).text = `+${bonus}%`;
    showCornerHint(this.node, TalentData.canFillSlot(row, this.slot));
  }

  B_glyph(): void {
    const { row, slot } = this;
    if (!row) return;
    const level = TalentData.slotUnlockLv(row, slot);
    if (TalentData.isSlotOpen(row, slot)) void openUI('UI_Talent_Slot', row.config.Id, slot);
    else void showTips(level === 1 ? 'txt_talent_condition01' : 'txt_talent_condition02', { 0: level });
  }
}

export function GlyphSlot(): Element {
  return (
    <button name="item_talent_info_listItem" w={142} h={180} use={item_talent_info_listItem} click={calls('B_glyph')}>
      <sprite src="ui/inset" margins={whole} />
      <node name="lock">
        <sprite src="ui/lock" w={56} h={56} y={32} />
        <Text role="note" name="lockLab" y={-40} />
      </node>
      <node name="unlock">
        <node name="empty">
          <sprite src="ui/tile_empty" w={92} h={92} y={28} />
          <sprite src="ui/plus" w={40} h={40} y={28} />
          <Text role="note" text="可镶嵌" y={-48} />
        </node>
        <node name="glyph" y={4}>
          <GlyphCell />
        </node>
        <Tag name="bonus" tone="green" textName="addLab" x={-32} y={78} small />
      </node>
    </button>
  );
}
