import { SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { nodeChildrenBackToPool } from '../../core/pool/ObjectPool';
import type { Row_ItemCfg } from '../../data/rows/items';
import { Button, Label, Layout, register } from '../../engine';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { setUsable } from '../../ui/kit';
import { BagData } from '../BagData';
import { choicesOf } from '../bag/giftContent';
import { ItemPopup } from '../bag/ItemPopup';
import { item_bag_choose } from './item_bag_choose';
import { item_changeNum } from './item_changeNum';

/** Up to this many options have a line each; more stand side by side. */
const mostLines = 6;
const smallColumns = 3;

/** Opens boxes whose contents the player picks, one option for each box. */
export class UI_Bag_Choose extends ItemPopup {
  static {
    register(UI_Bag_Choose, 'UI_Bag_Choose');
  }

  /** Boxes by the option that they are to become. */
  private chosen: Record<number, number> = {};

  override _onLoad(): void {
    this.bindTouchEnd('btn', this.use);
    this.followBag();
  }

  override init(item: Row_ItemCfg, closed?: () => void): void {
    super.init(item, closed);
    this.chosen = {};
    this.showChoseNum();
    this.showOptions(item).catch(error => logger.error('The options of a box cannot be shown', error));
  }

  private async showOptions(item: Row_ItemCfg): Promise<void> {
    const options = choicesOf(item);
    const small = options.length > mostLines;
    const cell = small ? 'item_bag_choose' : 'item_bag_choose_big';
    const list = this.part('listNode');
    if (list.children[0]?.name !== cell) nodeChildrenBackToPool(list);
    list.get(Layout)!.columns = small ? smallColumns : 1;
    if (!(await fillNodeFromPool(SMALL_PREFEB[cell], list, options.length)) || this.item !== item) return;
    for (const [index, [id, count]] of options.entries()) {
      const changed = (boxes: number) => {
        this.chosen[index] = boxes;
        this.showChoseNum();
      };
      list.children[index]!.get(item_bag_choose)!.init(id, Number(count), () => this.maxNum(index), changed);
    }
  }

  private get total(): number {
    return Object.values(this.chosen).reduce((sum, boxes) => sum + boxes, 0);
  }

  /** The boxes that the other options leave for one. */
  maxNum(index: number): number {
    return this.stackSize - this.total + (this.chosen[index] ?? 0);
  }

  showChoseNum(): void {
    this.part('useNum', Label).text = `${this.total}/${this.stackSize}`;
    setUsable(this.part('btn', Button), this.total > 0);
    for (const stepper of this.part('listNode').all(item_changeNum)) stepper.showLimit();
  }

  async use(): Promise<void> {
    if (!this.checkLevel()) return;
    const { configId, id } = this.item;
    const isLast = this.stackSize <= 1 && !BagData.Instance.findConfig(configId, Number(id));
    const open = async () =>
      isLast ? this.closeAndSend('使用失败', 1, this.chosen) : this.send('使用失败', 1, this.chosen);
    if (await this.ask(open, { key: configId })) this.showRest();
  }
}
