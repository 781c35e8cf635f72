import { TableHelper } from '../../core/TableHelper';
import { isEquipId } from '../../data/access/equipId';
import { Label, register } from '../../engine';
import { bindItems } from '../../ui/items/bindItems';
import { GuiWindow } from '../../ui/window/GuiWindow';

/** One of the things that a gift may hold: its icon, its name, and how many as a number or a text such as "1-3". */
export class item_bag_tips extends GuiWindow {
  static {
    register(item_bag_tips, 'item_bag_tips');
  }

  init(id: number, count: number | string): void {
    void bindItems(this.part('root'), [{ key: id, val: 0 }], 1, false);
    this.part('name', Label).text = TableHelper.getConfig(isEquipId(id) ? 'EquipCfg' : 'ItemCfg', id)?.Name ?? '';
    const number = this.part('customNum', Label);
    number.text = String(count);
    number.node.active = Boolean(count);
  }
}
