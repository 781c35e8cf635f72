import type { CellsOf } from '../../core/tables';
import { register, Sprite } from '../../engine';
import { itemLooks } from '../../ui/items/itemLooks';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { heroHead } from '../heroes/heroLooks';

export interface HeroEntry {
  config: CellsOf<'HeroCfg'>;
  /** The stage's buff works for this hero. */
  active: boolean;
}

export const slots = [1, 2, 3, 4];

/** Four heroes to choose from. Its list hears the id of the one that was tapped. */
export class item_iconhero_row_cell extends InfiniteCell {
  static {
    register(item_iconhero_row_cell, 'item_iconhero_row_cell');
  }

  /** The hero who carries the selection marker. */
  static SelectId = 0;

  private entries: readonly HeroEntry[] = [];

  override InitUI(): void {
    for (const slot of slots) this.bindTouchEnd(`idx${slot}`, () => this.CallBack(this.entries[slot - 1]!.config.Id));
  }

  override UpdateContent(entries: readonly HeroEntry[]): void {
    this.entries = entries;
    for (const slot of slots) {
      const entry = entries[slot - 1];
      this.part(`idx${slot}`).active = entry !== undefined;
      if (!entry) continue;
      const { Id, Quality } = entry.config;
      this.part(`framebg${slot}`, Sprite).path = itemLooks.getBgUrl(Quality);
      this.part(`head${slot}`, Sprite).path = heroHead(Id);
      this.part(`frame${slot}`, Sprite).path = itemLooks.getBorderUrl(Quality);
      this.part(`selectNode${slot}`).active = Id === item_iconhero_row_cell.SelectId;
      this.part(`Up${slot}`).active = entry.active;
    }
  }
}
