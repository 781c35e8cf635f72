import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import type { RowOf } from '../../core/tables';
import { Label, type Node, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { item_tools } from '../../ui/items/item_tools';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { item_ul } from '../../ui/widgets/item_ul';
import { UIbase } from '../../ui/window/UIbase';
import { TerritoryData } from '../TerritoryData';

const UPWARDS = 0;
const LIST_HEIGHT = 376;
const FRAME_QUALITY = 4;

/** An item that the foreman can gather: whether to gather it, and from which level on. */
export class item_territory_autoRow extends UIbase {
  static {
    register(item_territory_autoRow, 'item_territory_autoRow');
  }

  private itemId = 0;

  /** The open list of levels is drawn in `listRoot`. */
  override init(row: RowOf<'ItemCfg'>, listRoot: Node): void {
    const data = TerritoryData.Instance;
    const itemId = row.config.Id;
    const locked = !data.isItemUnlock(itemId);
    this.itemId = itemId;
    this.part('lock').active = locked;
    this.part('title', Label).text = row.config.Name;
    this.part('item_tools', item_tools).init(
      row,
      itemId,
      1,
      true,
      0.55,
      false,
      false,
      true,
      false,
      false,
      true,
      FRAME_QUALITY,
    );
    const levels = Array.from({ length: data.canGetItemsLevel.get(itemId) ?? 1 }, (_, i) => ({
      label: `${i + 1}级及以上`,
      val: i + 1,
      noChange: locked,
      cb: () => this.checkOpen() && data.saveAutoModeLv(itemId, i + 1),
    }));
    this.part('item_ul', item_ul).init(
      levels,
      data.autoModeLv.get(itemId) ?? 1,
      listRoot,
      UPWARDS,
      LIST_HEIGHT,
      undefined,
      20,
      20,
    );
    this.setChecked();
  }

  setChecked(): void {
    const data = TerritoryData.Instance;
    this.part('checkedNode').active = data.isItemUnlock(this.itemId) && Boolean(data.autoMode.get(this.itemId));
  }

  /** Points at the box while nothing has been ticked. */
  showHint(shown: boolean): void {
    // The finger's field is larger than the box.
    showRedPoint(this.part('btn_check'), shown && TerritoryData.Instance.isItemUnlock(this.itemId) && 'hint', 6, 10);
  }

  /** `CallBack` hears of each change. */
  B_checked(): void {
    const data = TerritoryData.Instance;
    if (!this.checkOpen()) return;
    data.saveAutoModeChecked(this.itemId, data.autoMode.get(this.itemId) ? 0 : 1);
    this.setChecked();
    if (!data.haveChecked()) {
      void showTips('txt_homeauto_tips01');
      data.stopAutoMode();
    }
    this.CallBack();
  }

  /** Whether the item is unlocked; else a tip names the condition. */
  private checkOpen(): boolean {
    const unlockId = TerritoryData.Instance.getFunUnlockIdByItemId(this.itemId);
    return !unlockId || G_FunUnlockMgr.checkUnlockAndTip(unlockId);
  }
}
