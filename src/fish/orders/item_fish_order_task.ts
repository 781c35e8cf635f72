import type { FishOrderTask } from '../../data/rows/fish';
import { Label, register } from '../../engine';
import { colors } from '../../ui/kit';
import { GuiWindow } from '../../ui/window/GuiWindow';

/** One target of an order with its progress. */
export class item_fish_order_task extends GuiWindow {
  static {
    register(item_fish_order_task, 'item_fish_order_task');
  }

  init({ desc, target }: FishOrderTask, reached: number): void {
    this.part('title', Label).text = desc;
    Object.assign(this.part('num', Label), {
      text: `${reached}/${target}`,
      color: reached >= target ? colors.green : colors.red,
    });
  }
}
