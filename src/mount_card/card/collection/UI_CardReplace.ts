import { nodeChildrenBackToPool } from '../../../core/pool/ObjectPool';
import { TableHelper } from '../../../core/TableHelper';
import type { Row_CardCfg } from '../../../data/rows/cards';
import { register } from '../../../engine';
import { fillCells } from '../../../ui/items/cells';
import { UIFramework } from '../../../ui/page/UIFramework';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { CardsData } from '../CardsData';
import { item_replace } from './item_replace';

const CELL = 'UI/mainPage/window/card/item_replace';

/** Asks which card leaves a full lineup for a new one. */
export class UI_CardReplace extends MiddleWindow {
  static {
    register(UI_CardReplace, 'UI_CardReplace');
  }

  row: Row_CardCfg | undefined;
  chooseCardId = 0;

  override init(row: Row_CardCfg): void {
    this.row = row;
    void this.fill(row);
  }

  override OnDisable(): void {
    for (const name of ['nowCard', 'battleCards']) nodeChildrenBackToPool(this.part(name));
  }

  private async fill(newcomer: Row_CardCfg): Promise<void> {
    const lineup = CardsData.Instance.nowLineUp.flatMap(id => TableHelper.getTableRow('CardCfg', id) ?? []);
    void fillCells(this.part('nowCard'), CELL, item_replace, [newcomer], (cell, row) => cell.init(row));
    const filled = await fillCells(this.part('battleCards'), CELL, item_replace, lineup, (cell, row, slot) => {
      cell.init(row, slot, true);
      cell.CallBack = () => this.chose(slot);
    });
    if (filled) this.chose(0);
  }

  chose(index: number): void {
    const cells = this.part('battleCards').all(item_replace);
    for (const cell of cells) cell.chose(index);
    this.chooseCardId = cells[index]?.row?.config.Id ?? 0;
  }

  /** The new card takes the last slot, not the freed one. */
  async replace(): Promise<void> {
    const cards = CardsData.Instance;
    const newcomer = this.row?.config.Id;
    if (!newcomer || !this.chooseCardId) return;
    // After a lost reply the new card may be in the lineup already.
    const staying = cards.nowLineUp.filter(id => id !== this.chooseCardId && id !== newcomer);
    if (!(await this.ask(() => cards.battleToggle([...staying, newcomer])))) return;
    this.close();
    UIFramework.instance.getOpen('UI_CardDetail')?.close();
  }
}
