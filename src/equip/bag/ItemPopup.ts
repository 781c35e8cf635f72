import { BAG_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { player } from '../../data/player';
import type { Row_ItemCfg } from '../../data/rows/items';
import { Label, RichText, ScrollView } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { Refusal } from '../../net/Refusal';
import { errorText } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';
import { UI_Wait } from '../../ui/feedback/UI_Wait';
import { item_tools } from '../../ui/items/item_tools';
import { openUINoTeam } from '../../ui/page/opening';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { BagData } from '../BagData';
import { type Contents, showContents } from './giftContent';

const enough = '#00ab65';
const short = '#ff0c00';
/** Seconds after which a wait for the server shows itself. */
const patience = 0.3;

/** The base of the popups about one item. Their layouts begin with `ItemHead`. */
export abstract class ItemPopup extends MiddleWindow {
  protected item!: Row_ItemCfg;
  private closed: (() => void) | undefined;
  /** How many the player had when the popup was filled. */
  private owned = 0;

  /** `closed` is called once after the popup has closed. */
  override init(item: Row_ItemCfg, closed?: () => void): void {
    const { config } = item;
    this.item = item;
    if (closed) this.closed = closed;
    this.part('item_tools', item_tools).init(item, config.Id, 0, true, 1, false);
    this.part('nameLbl', Label).text = config.Name;
    this.owned = player.ownNum(config.Id);
    this.part('numLbl', Label).text = String(this.owned);
    this.part('descLbl', RichText).text = config.Describe;
    this.part('needLv').active = Boolean(config.NeedLevel);
    const level = this.part('level', Label);
    level.text = i18nLanguage('PrivilegeCard_Tips03', { 0: config.NeedLevel });
    level.color = this.levelReached ? enough : short;
  }

  override _afterClose(): void {
    const { closed } = this;
    this.closed = undefined;
    closed?.();
  }

  /** How many lie in this stack; the player may have further stacks. */
  protected get stackSize(): number {
    return this.item.num ?? 0;
  }

  /** For popups that stay open: the items may have been used although the reply was lost with the connection. */
  protected followBag(): void {
    this.on(BAG_MSG.BAG_REFRESH, () => {
      if (!this.isClose && !this.asking && player.ownNum(this.item.configId) < this.owned) this.showRest();
    });
  }

  /** The popup stays for as long as some are left, in this stack or in another. */
  protected showRest(): void {
    const bag = BagData.Instance;
    const rest = bag.find(Number(this.item.id)) ?? bag.findConfig(this.item.configId);
    if (rest) this.init(rest);
    else this.close();
  }

  private get levelReached(): boolean {
    return RoleData.Instance.rolebase.baseLevel >= this.item.config.NeedLevel;
  }

  /** Whether the role may use the item; a tip tells why not. */
  protected checkLevel(): boolean {
    if (!this.levelReached) void showTips('txt_item_uselv_enough', { 0: this.item.config.NeedLevel });
    return this.levelReached;
  }

  protected showStackOnIcon(): void {
    this.part('item_tools', item_tools).init(this.item, this.item.configId, this.stackSize, true);
  }

  /** For layouts with `ItemContents`. */
  protected listContents(contents: Contents): void {
    this.part('contents').active = contents.length > 0;
    if (!contents.length) return;
    void showContents(this.part('listNode'), contents);
    this.part('scView', ScrollView).scrollToTop();
  }

  /** Uses the item and shows what came of it, or else the tip `failed`. Gives whether it worked. */
  protected async send(failed: string, count: number, choices?: Record<number, number>): Promise<boolean> {
    try {
      const { itemList } = await BagData.Instance.useItem(this.item, count, choices);
      if (itemList.length) await openUINoTeam('UI_GetItem', itemList);
      return true;
    } catch (failure) {
      if (!(failure instanceof Refusal)) throw failure;
      void showTips(errorText(`ErrorCode_${failure.code}`) ?? failed);
      return false;
    }
  }

  /** The same, closing the popup at once. The screen takes no touches until the outcome shows. */
  protected async closeAndSend(failed: string, count: number, choices?: Record<number, number>): Promise<void> {
    UI_Wait.Instance?.toggle(true, patience);
    this.close();
    try {
      await this.send(failed, count, choices);
    } finally {
      UI_Wait.Instance?.toggle(false);
    }
  }
}
