import { SMALL_PREFEB } from '../../../core/Enums';
import { nodeChildrenBackToPool } from '../../../core/pool/ObjectPool';
import { TableHelper } from '../../../core/TableHelper';
import type { Row_CardComboCfg } from '../../../data/rows/cards';
import { arrangeNow, Label, register, ScrollView } from '../../../engine';
import { fillCells } from '../../../ui/items/cells';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { item_carry_level } from './item_carry_level';

/** The list opens at the beginning of a group of this many levels. */
const GROUP = 5;

/** All levels of one combo, scrolled to where the player is. */
export class UI_CardCarryLvUp extends MiddleWindow {
  static {
    register(UI_CardCarryLvUp, 'UI_CardCarryLvUp');
  }

  /** How many levels have been reached. */
  startIndex = 0;

  override init(row: Row_CardComboCfg, _level?: number): void {
    const levels = TableHelper.getTableRows('CardComboCfg', row.config.ComboId, 'ComboId');
    this.part('title', Label).text = row.config.Name;
    this.startIndex = row.nowlevel;
    void fillCells(this.part('list'), SMALL_PREFEB.item_carry_level, item_carry_level, levels, (cell, level) =>
      cell.init(level),
    ).then(filled => filled && this.scrollToReached());
  }

  override OnDisable(): void {
    nodeChildrenBackToPool(this.part('list'));
  }

  private scrollToReached(): void {
    arrangeNow();
    const cells = this.part('list').children;
    const top = cells[GROUP * Math.floor(Math.max(0, this.startIndex - 1) / GROUP)];
    if (top) this.part('view', ScrollView).scrollTo({ y: cells[0]!.y - top.y });
  }
}
