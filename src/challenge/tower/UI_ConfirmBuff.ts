import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { Label, register } from '../../engine';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { showSlots } from './buffCells';
import { describeBuff } from './buffLooks';
import { failureTip } from './failureTip';
import type { item_towerBuff } from './item_towerBuff';
import { type Offer, TowerData } from './TowerData';
import { BuffChoice } from './towerRules';
import { UI_ChoseBuff } from './UI_ChoseBuff';

/** Asks which held buff makes room for an offer. */
export class UI_ConfirmBuff extends MiddleWindow {
  static {
    register(UI_ConfirmBuff, 'UI_ConfirmBuff');
  }

  private offer: Offer | undefined;
  private cells: item_towerBuff[] = [];
  private selectIndex = 0;

  override _onLoad(): void {
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      const isOver = !this.offer || !TowerData.Instance.offers.includes(this.offer);
      if (kind === DATA_CHANGE.TOWER_ROLE && !this.isClose && isOver) this.close();
    });
  }

  override init(offer?: Offer): void {
    const { name, value } = describeBuff(offer?.cfgId ?? 0);
    this.offer = offer;
    this.part('txt_new', Label).text = `${name}+${value}`;
    this.cells = showSlots(this.part('chooseBuffList'));
    for (const cell of this.cells) {
      cell.node.active = cell.buffInfo !== undefined;
      cell.CallBack = () => this.onChooseBuff(cell.index);
    }
    this.onChooseBuff(0);
  }

  onChooseBuff(index: number): void {
    this.selectIndex = index;
    for (const cell of this.cells) cell.onChoose(index);
    const { buffCfgId = 0, buffLv } = this.cells[index]?.buffInfo ?? {};
    const { name, value } = describeBuff(buffCfgId, buffLv);
    this.part('txt_old', Label).text = `${name}+${value}`;
  }

  async confirm(): Promise<void> {
    const { offer } = this;
    const slot = this.cells[this.selectIndex]?.buffInfo?.slotId;
    if (!offer || !slot) return;
    const replace = () => TowerData.Instance.towerBuffSelect(BuffChoice.replace, offer.index, slot);
    if (!(await this.ask(replace, { refused: failureTip('替换失败') }))) return;
    this.close();
    UI_ChoseBuff.Instance?.follow();
  }
}
