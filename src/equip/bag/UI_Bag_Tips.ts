import { EItemType, ERoleHeadTab, ViewDirection } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import type { Row_ItemCfg } from '../../data/rows/items';
import { Label, RichText, register, ScrollView } from '../../engine';
import { G_RoleHeadData } from '../../hero/heads/RoleHeadData';
import { RoleData } from '../../hero/RoleData';
import { item_tools } from '../../ui/items/item_tools';
import { openUI } from '../../ui/page/opening';
import { UIbase, UIType } from '../../ui/window/UIbase';
import { BagData } from '../BagData';
import { choicesOf, dropsOf, showContents } from './giftContent';

/** Widths of the panel, without and with a list of contents. */
const narrow = 556;
const wide = 616;

const enough = '#00ab65';
const short = '#ff0c00';

/** What an item is, how many the player has, and what it may hold. */
export class UI_Bag_Tips extends UIbase {
  static {
    register(UI_Bag_Tips, 'UI_Bag_Tips');
  }

  static Instance: UI_Bag_Tips | undefined;

  override direction = ViewDirection.Middle;
  override UItype = UIType.PopWin;

  private item: Row_ItemCfg | undefined;
  private closed: (() => void) | undefined;

  override _onLoad(): void {
    this.bindTouchEnd('btn_active', this.openHeads);
  }

  /** `from` tells where it was opened; from the "bag" heads and frames can be put to use. */
  override init(item: Row_ItemCfg, closed?: () => void, from = ''): void {
    const { config } = item;
    this.item = item;
    if (closed) this.closed = closed;
    this.part('btn_active').active = from === 'bag' && this.isLockedHead(item);
    this.part('nameLbl', Label).text = config.Name;
    this.part('ownNode').active = !config.OwnNum;
    this.part('numLbl', Label).text = String(BagData.Instance.ownNum(config.Id));

    const level = this.part('level', Label);
    this.part('needLv').active = Boolean(config.NeedLevel);
    level.text = i18nLanguage('PrivilegeCard_Tips03', { 0: config.NeedLevel });
    level.color = config.NeedLevel > RoleData.Instance.rolebase.baseLevel ? short : enough;

    this.part('descLbl', RichText).text = config.Describe;
    this.part('item_tools', item_tools).init(item, config.Id, 0, false, 1, false);

    const contents = config.ComposeItem ? choicesOf(item) : config.DropId ? dropsOf(item) : [];
    const holds = contents.length > 0;
    this.part('frame').width = holds ? wide : narrow;
    this.part('contents').active = holds;
    if (!holds) return;
    void showContents(this.part('listNode'), contents);
    this.part('scView', ScrollView).scrollToTop();
  }

  override _afterClose(): void {
    const { closed } = this;
    this.closed = undefined;
    closed?.();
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
    const { Id, ResType } = this.item!.config;
    const row = G_RoleHeadData.getConfigByItemId(Id, ResType);
    this.close();
    const tab = ResType === EItemType.head_frame ? ERoleHeadTab.FRAME : ERoleHeadTab.HEAD;
    void openUI('UI_RoleHead', tab, row?.Id);
  }
}
