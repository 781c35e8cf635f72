import { TableHelper } from '../../core/TableHelper';
import type { RowOf } from '../../core/tables';
import { Button, register, Sprite } from '../../engine';
import { itemLooks } from '../../ui/items/itemLooks';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { heroHead } from '../heroes/heroLooks';

/** A hero or an item that can be drawn. A tap tells more. */
export class item_heroHead extends UIbase {
  static {
    register(item_heroHead, 'item_heroHead');
  }

  heroCfg: RowOf<'HeroCfg'> | undefined;
  itemCfg: RowOf<'ItemCfg'> | undefined;

  override InitUI(): void {
    this.bindTouchEndByBtn(this.node.get(Button)!, this.onClick);
  }

  bingData(id: number): void {
    this.heroCfg = TableHelper.getTableRow('HeroCfg', id);
    this.itemCfg = this.heroCfg ? undefined : TableHelper.getTableRow('ItemCfg', id);
    const row = this.heroCfg ?? this.itemCfg;
    if (!row) return;
    this.part('img_quality', Sprite).path = itemLooks.getBgUrl(row.config.Quality);
    this.part('border', Sprite).path = itemLooks.getBorderUrl(row.config.Quality);
    this.part('img_head', Sprite).path = this.itemCfg?.config.Icon ?? heroHead(id);
  }

  onClick(): void {
    if (this.heroCfg) void openUI('UI_Hero_RoleInfo', this.heroCfg.config.Id);
    else if (this.itemCfg) void openUI('UI_Bag_Tips', this.itemCfg);
  }
}
