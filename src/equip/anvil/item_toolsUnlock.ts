import type { RowOf } from '../../core/tables';
import { Label, register } from '../../engine';
import { item_tools } from '../../ui/items/item_tools';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { AnvilDta } from './AnvilDta';

/** An item that chests drop from an anvil level on. */
export class item_toolsUnlock extends GuiWindow {
  static {
    register(item_toolsUnlock, 'item_toolsUnlock');
  }

  init({ ExtraItem, currentLv }: RowOf<'ChestLvCfg'>): void {
    this.part('tools', item_tools).init(undefined, Number(ExtraItem), 0, true, 0.93, false);
    const unlocked = currentLv <= AnvilDta.Instance.lv;
    const label = this.part('desLbl', Label);
    label.text = unlocked ? '已解锁' : `${currentLv}级解锁`;
    label.color = unlocked ? '#01B163' : '#FF4B14';
  }
}
