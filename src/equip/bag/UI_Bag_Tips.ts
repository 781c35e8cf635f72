import { EItemType, ERoleHeadTab } from '../../core/Enums';
import type { Row_ItemCfg } from '../../data/rows/items';
import { register } from '../../engine';
import { G_RoleHeadData } from '../../hero/heads/RoleHeadData';
import { item_tools } from '../../ui/items/item_tools';
import { openUI } from '../../ui/page/opening';
import { choicesOf, dropsOf } from './giftContent';
import { ItemPopup } from './ItemPopup';

/** Widths of the panel, without and with a list of contents. */
const narrow = 556;
const wide = 616;

/** What an item is, how many the player has, and what it may hold. */
export class UI_Bag_Tips extends ItemPopup {
  static {
    register(UI_Bag_Tips, 'UI_Bag_Tips');
  }

  override _onLoad(): void {
    this.bindTouchEnd('btn_active', this.openHeads);
  }

  /** `from` tells where it was opened; from the "bag" heads and frames can be put to use. */
  override init(item: Row_ItemCfg, closed?: () => void, from = ''): void {
    const { config } = item;
    super.init(item, closed);
    this.part('btn_active').active = from === 'bag' && this.isLockedHead(item);
    this.part('ownNode').active = !config.OwnNum;
    this.part('item_tools', item_tools).init(item, config.Id, 0, false, 1, false);

    const contents = config.ComposeItem ? choicesOf(item) : config.DropId ? dropsOf(item) : [];
    this.part('frame').width = contents.length ? wide : narrow;
    this.listContents(contents);
  }

  private isLockedHead({ config }: Row_ItemCfg): boolean {
    const frame = config.ResType === EItemType.head_frame;
    if (!frame && config.ResType !== EItemType.head_img) return false;
    const row = G_RoleHeadData.getConfigByItemId(config.Id, config.ResType);
    if (!row) return true;
    return !(frame ? G_RoleHeadData.checkHeadFrameIdIsUnlock(row.Id) : G_RoleHeadData.checkHeadIdIsUnlock(row.Id));
  }

  /** Where a head or frame is put to use. */
  private openHeads(): void {
    const { Id, ResType } = this.item.config;
    const row = G_RoleHeadData.getConfigByItemId(Id, ResType);
    this.close();
    const tab = ResType === EItemType.head_frame ? ERoleHeadTab.FRAME : ERoleHeadTab.HEAD;
    void openUI('UI_RoleHead', tab, row?.Id);
  }
}
