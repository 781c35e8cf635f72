import { COMMON_MSG, DATA_CHANGE, EAcitivityGiftType, EAcitivityType } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { Label, RichText, register, Sprite } from '../../engine';
import { serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';
import { yuan } from '../../shop/ShopWindow';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { CountdownText } from '../../ui/widgets/Countdown';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityData } from '../registry/ActivityData';
import { ActivityGiftCFGUtils as gifts } from '../registry/ActivityGiftUtils';
import { rewardCell, rewardLayout, showEntries, tabLayout } from './cells';
import { type Choices, type RewardEntry, rewardEntries } from './giftRewards';

const { TIME_LIMITED_GIFT } = EAcitivityType;

const PICTURES = 'UIMainWin/UI_ActivityGift/';
/** The width of the rewards once they fill a line of four. */
const FULL_WIDTH = 450;

/**
 * The packs of one time-limited activity. It closes when that ends or nothing is left to buy.
 * The four presets are layouts of this window, each with some of the decorations "_Gift…".
 */
export class UI_TimeLimitedGift extends PopWindow {
  static {
    register(UI_TimeLimitedGift, 'UI_TimeLimitedGift');
  }

  private m_activityId = 0;
  /** The gifts with purchases left. */
  private m_activityGiftIdList: number[] = [];
  /** The gift that shows; 0 for none. */
  private m_curActivityGiftId = 0;
  /** By gift. */
  private readonly m_selectGifts = new Map<number, Choices>();

  override InitUI(): void {
    super.InitUI();
    this.__logOpenTime__ = true;
    this.bindTouchEnd('btn_buy', this._onBtnBuy);
    this.on(COMMON_MSG.GAME_EVENT_SHOW, () => this.isClose || this._onActivityUpdate());
    this.onChangeOf(DATA_CHANGE.ACTIVITY_UPDATE, () => !this.isClose && this._onActivityUpdate());
  }

  override init(activityId: number): void {
    logger.log('[UI_TimeLimitedGift] opens', activityId);
    this.m_activityId = activityId;
    this.m_curActivityGiftId = 0;
    this._onActivityUpdate();
  }

  override async Show(...args: unknown[]): Promise<void> {
    await super.Show(...args);
    // The day's first opening has just been noted, which puts out the entrance's red point.
    this.emit(COMMON_MSG.REDPOINT_UPDATE, 'TIME_LIMITED_GIFT');
  }

  private _onActivityUpdate(): void {
    const end = G_ActivityData.getActivityEndTime(TIME_LIMITED_GIFT, this.m_activityId);
    this.m_activityGiftIdList = G_ActivityData.getBuyEnableGiftIdList(this.m_activityId);
    const [first] = this.m_activityGiftIdList;
    if (!end || !first) {
      this.Close();
      return;
    }
    this.part('rtxt_leftTime', CountdownText).until(end, () => this.Close());
    if (this.m_activityGiftIdList.includes(this.m_curActivityGiftId)) {
      this.showTabs();
      this.UIGiftLimit();
    } else {
      this.m_selectGifts.clear();
      this.SwitchGift(first);
    }
  }

  private SwitchGift(giftId: number): void {
    this.m_curActivityGiftId = giftId;
    this.part('txt_price', Label).text = yuan(gifts.getCFGBuyPrice(giftId));
    this.showTabs();
    this.showRewards();
    this.showDecorations();
  }

  private showTabs(): void {
    const tabs = this.part('root_tabs');
    tabs.active = this.m_activityGiftIdList.length > 1;
    showEntries(tabs, tabLayout, this.m_activityGiftIdList, (tab, giftId) => {
      void tab.Show(giftId, giftId === this.m_curActivityGiftId);
      tab.CallBack = () => this.SwitchGift(giftId);
    });
  }

  // Rewards and choices

  private get choices(): Choices {
    const choices = this.m_selectGifts.get(this.m_curActivityGiftId) ?? new Map();
    this.m_selectGifts.set(this.m_curActivityGiftId, choices);
    return choices;
  }

  /** The offer may end while the player chooses an item. */
  override OnDisable(): void {
    super.OnDisable();
    UIFramework.instance.getOpen('UI_TimeLimitedGiftChoose')?.close();
  }

  private showRewards(): void {
    const entries = rewardEntries(this.m_curActivityGiftId, this.choices);
    const list = this.part('root_reward_list');
    const { side, gap } = rewardCell;
    list.width = entries.length < 4 ? (side + gap) * entries.length - gap : FULL_WIDTH;
    showEntries(list, rewardLayout, entries, (cell, entry) => {
      void cell.Show(entry);
      cell.CallBack = () => this._onBtnChooseOption(entry);
    });
  }

  private async _onBtnChooseOption({ optionalId }: RewardEntry): Promise<void> {
    if (!optionalId) return;
    // Those of the gift that shows now: another one may show by the time that the chooser closes.
    const { choices } = this;
    const chooser = await openUI('UI_TimeLimitedGiftChoose', optionalId, choices.get(optionalId));
    if (!chooser) return;
    chooser.CallBack = (index: unknown) => {
      if (typeof index !== 'number' || !this.valid) return;
      choices.set(optionalId, index);
      this.showRewards();
    };
  }

  private _onBtnBuy(): void {
    const giftId = this.m_curActivityGiftId;
    const groups = rewardEntries(giftId, this.choices).filter(entry => entry.giftType === EAcitivityGiftType.OPTIONAL);
    if (groups.some(({ reward }) => !reward)) {
      void showTips('txt_timelimit_gift_04');
      return;
    }
    const selectList = [...this.choices].map(([key, value]) => ({ key, value }));
    const shop = serverproto.PayGoodsType.EPayType_NewActivityGift;
    // Another pack or choice is another order: the last one counts.
    const key = JSON.stringify([giftId, selectList]);
    void this.ask(() => PayData.Instance.getPayInfo(giftId, shop, 1, selectList), { refused: 'quiet', key });
  }

  // Decorations

  private showDecorations(): void {
    const id = this.m_curActivityGiftId;
    this.showPicture('_GiftBG_01', gifts.getCFGUIGiftBG(id, 0));
    this.showPicture('_GiftBG_02', gifts.getCFGUIGiftBG(id, 1));
    this.showPicture('_GiftName', gifts.getCFGUIGiftName(id));
    this.showPicture('_GiftBanner', gifts.getCFGUIGiftBanner(id));
    this.showText('txt_gift_name', gifts.getCFGById(id)?.Name);
    this.showText('_GiftDesc', gifts.getCFGUIGiftDesc(id));
    this.showText('_GiftTips', gifts.getCFGUIGiftTips(id));
    this.showText('_GiftPercent', `${gifts.getCFGUIGiftPercent(id) ?? 0}%`);
    this.UIGiftLimit();
  }

  private UIGiftLimit(): void {
    const left = G_ActivityData.getGiftIdBuyLeftNum(TIME_LIMITED_GIFT, this.m_curActivityGiftId);
    this.showText('_GiftLimit', gifts.getCFGUIGiftLimit(this.m_curActivityGiftId)?.replace('{num}', String(left)));
  }

  /** Without a name the picture stays as it is. */
  private showPicture(decoration: string, name: string | undefined): void {
    const sprite = this.node.find(decoration)?.get(Sprite);
    if (sprite && name) sprite.path = PICTURES + name;
  }

  private showText(decoration: string, text = ''): void {
    const node = this.node.find(decoration);
    const label = node?.get(RichText) ?? node?.get(Label);
    if (label) label.text = text;
  }
}
