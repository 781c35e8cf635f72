import { DefaultRes } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { Row_ItemCfg } from '../../data/rows/items';
import { Button, Component, register, Sprite } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';
import { openUI } from '../page/opening';
import { Effect_Enum, playSound } from '../sound/SoundMgr';

/**
 * The small icon of an item. A tap tells where to get the item or, when there is no such place, what it is.
 * On a button, where it belongs to the price, it leaves the taps to that.
 */
export class item_resType extends Component {
  static {
    register(item_resType, 'item_resType');
  }

  resId = 0;
  /** 1: the picture of the layout stays. */
  showIcon = 0;
  /** 1: taps do nothing. */
  canClick = 0;
  private clickable = true;

  override onLoad(): void {
    const button = this.node.need(Button);
    button.face = this.node.children[0] ?? null;
    button.clickEvents.push({ handler: () => this.click() });
  }

  override onEnable(): void {
    this.enableIconClick(this.clickable);
  }

  override start(): void {
    this.setSp();
  }

  changeResId(id: number): void {
    if (id === this.resId) return;
    this.resId = id;
    this.setSp();
  }

  /** Shows the item's picture. */
  setSp(): void {
    const row = this.row;
    const sprite = this.node.first(Sprite);
    if (this.showIcon || !row || !sprite) return;
    BundleMgr.loadSpriteFrame(row.config.MiniIcon || row.config.Icon, sprite, sprite.node.width > 0).catch(() => {
      if (sprite.valid) sprite.path = DefaultRes.ic_res_none;
    });
  }

  click(): void {
    const row = this.row;
    if (!this.clickable || this.canClick || !row) return;
    playSound(Effect_Enum.click);
    if (row.config.ItemJump) void openUI('UI_PropsGetWays', this.resId, 0);
    else void openUI('UI_Bag_Tips', row);
  }

  enableIconClick(on: boolean): void {
    this.clickable = on;
    // A button that is switched off leaves the taps to what lies below it.
    const button = this.node.get(Button);
    if (button) button.enabled = on && !this.canClick && !this.isOnButton;
  }

  private get isOnButton(): boolean {
    for (let above = this.node.parent; above; above = above.parent) if (above.get(Button)) return true;
    return false;
  }

  private get row(): Row_ItemCfg | undefined {
    return this.resId ? TableHelper.getTableRow('ItemCfg', this.resId) : undefined;
  }
}
