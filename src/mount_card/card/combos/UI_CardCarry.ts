import { CARD_MSG, SMALL_PREFEB } from '../../../core/Enums';
import { nodeChildrenBackToPool } from '../../../core/pool/ObjectPool';
import type { Row_CardComboCfg } from '../../../data/rows/cards';
import { register, ScrollView } from '../../../engine';
import { fillCells } from '../../../ui/items/cells';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { CardsData } from '../CardsData';
import { item_carry } from './item_carry';

/** The level of a combo that is to be reached next, or its highest. */
function displayRow(comboId: number): Row_CardComboCfg {
  const cards = CardsData.Instance;
  return cards.carryRow(comboId, Math.min(cards.getCarryLevel(comboId) + 1, cards.getCarryMaxLevel(comboId)))!;
}

/** Those that can be raised come first, and among equals those that are not active yet. */
function urgency(row: Row_CardComboCfg): number {
  const full = row.nowlevel >= row.config.ComboLv;
  return full ? 0 : 2 * row.canLevelUp + row.isFirst;
}

/** All combos. They keep their order for as long as the window is open. */
export class UI_CardCarry extends MiddleWindow {
  static {
    register(UI_CardCarry, 'UI_CardCarry');
  }

  rows: Row_CardComboCfg[] = [];

  override InitUI(): void {
    this.on(CARD_MSG.CHANGE, () => this.node.active && this.init(this.rows));
  }

  /** With `rows` it refreshes those in their order. */
  override init(rows?: Row_CardComboCfg[]): void {
    const ids = rows?.map(({ config }) => config.ComboId) ?? [...CardsData.Instance.maxLevelGroup.keys()];
    this.rows = ids.map(displayRow);
    if (!rows) {
      this.rows.sort((a, b) => urgency(b) - urgency(a));
      this.part('view', ScrollView).scrollToTop();
    }
    void fillCells(this.part('list'), SMALL_PREFEB.item_carry, item_carry, this.rows, (cell, row) =>
      cell.init(row, row.nowlevel),
    );
  }

  override OnDisable(): void {
    nodeChildrenBackToPool(this.part('list'));
  }
}
