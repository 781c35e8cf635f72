import { TALENT_MSG } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import type { Row_GlyphsCfg, Row_TalentCfg } from '../../../data/rows/talents';
import { prefab, register, Sprite } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { showCells } from '../../../ui/items/cells';
import { setTone } from '../../../ui/kit';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';
import { GLYPH_ICON_Y, GlyphCell, item_talent_slot_tools } from './item_talent_slot_tools';

const listCell = prefab(() => <GlyphCell h={140} />);

/** Puts a glyph into a slot of a book, takes it out, and merges glyphs. */
export class UI_Talent_Slot extends MiddleWindow {
  static {
    register(UI_Talent_Slot, 'UI_Talent_Slot');
  }

  private row!: Row_TalentCfg;
  private sIndex = 1;
  /** A place in the list of owned glyphs; -1 for none. */
  private selectIndex = -1;
  private row_glyph: Row_GlyphsCfg | undefined;

  override InitUI(): void {
    this.on(TALENT_MSG.CHANGE, this.reset);
  }

  override init(bookId: number, slot: number): void {
    this.row = TalentData.getTalentById(bookId)!;
    this.sIndex = slot;
    // The best one is ready for an empty slot.
    const levels = TalentData.glyphsList(this.row.config.Type).map(({ config }) => config.Level);
    this.changeSelect(this.worn ? -1 : levels.indexOf(Math.max(...levels)));
  }

  /** The glyph that the player has chosen stays so when its place changes. */
  reset(): void {
    const place = TalentData.glyphsList(this.row.config.Type).indexOf(this.row_glyph!);
    this.changeSelect(place < 0 ? this.selectIndex : place);
  }

  /** The next slot does not wait for the answer about the last. */
  private get place(): string {
    return `${this.row.config.Id}/${this.sIndex}`;
  }

  private get worn(): number {
    return TalentData.getGlyph(this.row.config.Id, this.sIndex);
  }

  private changeSelect(index: number): void {
    const glyphs = TalentData.glyphsList(this.row.config.Type);
    this.row_glyph = glyphs[index];
    this.selectIndex = this.row_glyph ? index : -1;
    const selected = this.row_glyph?.config.Id ?? 0;
    for (const [name, glyphId] of [
      ['nowNode', this.worn],
      ['selectNode', selected],
    ] as const) {
      this.part(name).active = glyphId > 0;
      this.part(name, item_talent_slot_tools).init(glyphId);
    }
    this.part('btn_down').active = this.worn > 0;
    this.part('txt_choose').active = !selected && glyphs.length > 0;
    this.part('btn_up').active = selected > 0 && !this.worn;
    this.part('btn_replace').active = selected > 0 && this.worn > 0;
    // The glyph that is taken out is in the list, ready to be put back.
    const level = (glyphId: number) => TableHelper.getConfig('GlyphsCfg', glyphId)?.Level ?? 0;
    setTone(this.part('btn_replace'), level(selected) > level(this.worn) ? 'green' : 'blue');
    this.showList(glyphs);
    const mergeable = TalentData.canMerge(this.row.config.Type);
    this.part('btn_merge').children[0]!.get(Sprite)!.grey = !mergeable;
    showCornerHint(this.part('btn_merge'), mergeable);
  }

  private showList(glyphs: readonly Row_GlyphsCfg[]): void {
    const cells = showCells(this.part('list'), glyphs.length, listCell, item_talent_slot_tools);
    for (const [index, cell] of cells.entries())
      cell.init(glyphs[index]!.config.Id, false, true, () => this.changeSelect(index));
    this.part('none').active = !glyphs.length;
    const frame = this.part('selectBorder');
    const chosen = cells[this.selectIndex];
    frame.active = chosen !== undefined;
    chosen?.node.addChild(frame).setPosition(0, GLYPH_ICON_Y);
  }

  async B_up(): Promise<void> {
    const glyphId = this.row_glyph?.config.Id;
    if (!glyphId || glyphId === this.worn) return;
    const wear = () => TalentData.talentBookUseGlyph(this.row.config.Id, this.sIndex, glyphId);
    if (await this.ask(wear, { key: this.place, choice: glyphId })) void showTips('txt_glyph_poptips01');
  }

  B_down(): void {
    const takeOff = () => TalentData.talentBookDownGlyph(this.row.config.Id, this.sIndex);
    void this.ask(takeOff, { key: this.place, choice: 0 });
  }

  async B_merge(): Promise<void> {
    if (!TalentData.canMerge(this.row.config.Type)) return;
    if (await this.ask(() => TalentData.talentBookGlyphCompose())) void showTips('txt_glyph_poptips02');
  }
}
