import { TableHelper } from '../../core/TableHelper';
import { isEquipId } from '../../data/access/equipId';
import { Label, register } from '../../engine';
import { bindItems } from '../../ui/items/bindItems';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { item_changeNum } from './item_changeNum';

/** One option of a box, with the number of boxes that are to become it. */
export class item_bag_choose extends GuiWindow {
  static {
    register(item_bag_choose, 'item_bag_choose');
  }

  /** `count` of the item or piece of equipment come out of one box. */
  init(id: number, count: number, limit: () => number, changed: (boxes: number) => void): void {
    void bindItems(this.part('root'), [{ Id: id, num: count }]);
    this.part('name', Label).text = TableHelper.getConfig(isEquipId(id) ? 'EquipCfg' : 'ItemCfg', id)?.Name ?? '';
    this.part('itemChange', item_changeNum).init(limit, changed);
  }
}
