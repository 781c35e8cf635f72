import { strToObj } from '../../core/cellText';
import { EChargeType, EConfirmType, EGlobalId, PAY_MSG, PayGoodsType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { Label, RichText, register, Shape } from '../../engine';
import { openUI, openUITeam } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { CountdownText } from '../../ui/widgets/Countdown';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { RechargeFirstCFGUtils } from '../pay/PayCFGUtils';
import { PayData } from '../pay/PayData';
import { order, ShopWindow, tipOnRefusal, yuan } from '../ShopWindow';
import { TabStrip } from '../TabStrip';
import { highlightFirst } from './highlight';

type Tier = CellsOf<'RechargeFirstCfg'>;

/** By the place of the tier. */
const tierColors = [
  { back: '#0E3A69', day: '#145b9d', top: '#317ABF', head: '#1676b2', tip: '#8bc4ff', note: '#18caef' },
  { back: '#5C2510', day: '#9e4420', top: '#c25d33', head: '#893400', tip: '#e57436', note: '#ffa53a' },
  { back: '#451413', day: '#742521', top: '#8e2e2a', head: '#893400', tip: '#e57436', note: '#ffa53a' },
];

const claimFailed = tipOnRefusal(() => '领取失败！');

/** The three first-charge tiers, each of which pays out over three days, and the bundle of all three. */
export class UI_FirstPay extends ShopWindow {
  static {
    register(UI_FirstPay, 'UI_FirstPay');
  }

  private cfgList: Tier[] = [];
  /** The place of the shown tier. */
  private index = 0;
  /** Buyers by the place of the tier, from 1. */
  private firstTotal: Record<number, number> = {};
  private m_isPayAll = false;

  private get itemCfg(): Tier {
    return this.cfgList[this.index]!;
  }

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_FOR_GOODS, this.onPayForGoods);
    this.on(PAY_MSG.ON_RECEIVE_PAY_ITEM, this.onReceivedPayItem);
    this.on(PAY_MSG.ON_PAY_ACTIVITY_CHANGE, this.refresh);
  }

  override _beforeOpen(): void {
    this.m_isPayAll = PayData.Instance.isBuyAllFirstPay();
    this.cfgList = RechargeFirstCFGUtils.getCFGByType(EChargeType.firstPay)
      .map(({ config }) => config)
      .sort((a, b) => a.SortId - b.SortId);
    const titles = this.cfgList.map(({ RMB }) => i18nLanguage('txt_rechargefirst_rmb', { 0: RMB }));
    this.part('toggleContainer', TabStrip).show(titles, index => this.onClickToogle(index));
    this.part('lb_priceAll', Label).text = yuan(PayData.Instance.firstPayDiscountConfigRow()?.config.RMB);
    this.onClickToogle(this.firstOpenTier());
    void this.countBuyers();
  }

  private async countBuyers(): Promise<void> {
    const reply = await PayData.Instance.sendRechargeInfoReq().catch(() => undefined);
    if (!reply || !this.valid) return;
    this.firstTotal = reply.firstTotal;
    this.bindDataByIndex();
  }

  override _afterClose(): void {
    const data = PayData.Instance;
    if (!this.m_isPayAll && data.isBuyAllFirstPay() && !data.isBuyAllSecondPay()) void openUITeam('UI_SecondPay');
  }

  onClickToogle(index: number): void {
    this.index = index;
    this.refresh();
  }

  // Buttons

  /** Before the first purchase the bundle is offered once more, since a single tier ends its discount. */
  async pay(): Promise<void> {
    const { Id } = this.itemCfg;
    const buy = () => order(this, Id, PayGoodsType.EPayType_FirstCharge);
    if (PayData.Instance.firstPayPurchased()) {
      await buy();
      return;
    }
    const dialog = await openUI('UI_FirstPayConfirmDialog', EConfirmType.cancel_and_confirm, '', this.itemCfg);
    if (dialog) dialog.CallBack = answer => (answer === 0 ? buy() : answer === 1 && this.payAll());
  }

  payAll(): void {
    const bundle = PayData.Instance.firstPayDiscountConfigRow();
    if (bundle) void order(this, bundle.config.Id, PayGoodsType.EPayType_FirstCharge);
  }

  async receive(): Promise<void> {
    const { Id } = this.itemCfg;
    if (await this.ask(() => PayData.Instance.sendReceiveChargeDayReward(Id), { ...claimFailed, key: Id }))
      this.onPayForGoods();
  }

  /** Over this window, whose closing may bring the next offer. */
  openOneRMBPay(): void {
    void openUI('UI_OneRMBPay');
  }

  async onClickReceiveHeadFrame(): Promise<void> {
    const time = PayData.Instance.rolePayactivity?.firstCharge;
    if (!time?.timeRewardCanClaim || time.timeRewardClaimed) {
      const { num: itemId } = strToObj(TableHelper.getGlobalValue(EGlobalId.earlyRechargeFrame));
      await openUI('UI_Bag_Tips', TableHelper.itemIdToRow(itemId));
    } else if (await this.ask(() => PayData.Instance.sendReceiveHeadFrame(), claimFailed)) {
      this.emit(PAY_MSG.ON_RECEIVE_HEAD_FRAME);
    }
  }

  // Changes

  private onPayForGoods(): void {
    const data = PayData.Instance;
    data.payToWinTime = 0;
    if (!this.shown || !this.cfgList.length) return;
    if (data.isReceivedAllCharge(EChargeType.firstPay)) this.close();
    else this.onClickToogle(data.isReceivedAllById(this.itemCfg.Id) ? this.firstOpenTier() : this.index);
  }

  private onReceivedPayItem(): void {
    this.scheduleOnce(() => this.onClickToogle(this.firstOpenTier()), 0.1);
  }

  /** The first tier that has days left to claim. */
  private firstOpenTier(): number {
    return Math.max(
      0,
      this.cfgList.findIndex(({ Id }) => !PayData.Instance.isReceivedAllById(Id)),
    );
  }

  // Drawing

  private refresh(): void {
    if (!this.cfgList.length) return;
    this.refreshToggle();
    this.bindDataByIndex();
    void this.bindUIByCfg(this.itemCfg);
    this.showBtn();
    this.showHeadFrame();
  }

  private refreshToggle(): void {
    const tabs = this.part('toggleContainer', TabStrip);
    tabs.tick(this.index);
    this.cfgList.forEach(({ Id }, index) => {
      const tab = tabs.tab(index);
      tab.active = !PayData.Instance.isReceivedAllById(Id);
      showRedPoint(tab, PayData.Instance.isFirstPayCanReceiveById(Id));
    });
  }

  /** The stage and the colours of the shown tier. */
  private bindDataByIndex(): void {
    const { Id, Value, GiftDesc, GiftName } = this.itemCfg;
    for (const stage of this.part('stages').children) stage.active = stage.name === `item_firstPay_${Id}`;
    this.part('lb_fanli', Label).text = `${Value}%`;
    this.part('desc', Label).text = GiftDesc;
    this.part('giftName', Label).text = GiftName;
    const buyers = this.firstTotal[this.index + 1];
    this.part('lb_buytips', RichText).text = buyers ? i18nLanguage('txt_firstrechargebuy', { 0: buyers }) : '';

    const colors = tierColors[this.index] ?? tierColors[0]!;
    this.part('back', Shape).color = colors.back;
    for (const panel of this.part('reward_content').children) {
      panel.get(Shape)!.color = colors.day;
      panel.child('top')!.get(Shape)!.color = colors.top;
    }
    this.part('head_bg', Shape).color = colors.head;
    this.part('lb_tip', Label).color = colors.tip;
    this.part('lb_tip2', Label).color = colors.note;
  }

  private async bindUIByCfg({ Id, RMB, BuyRewardOne, BuyRewardTwo, BuyRewardThree }: Tier): Promise<void> {
    const claimed = (day: number) => PayData.Instance.checkChangeReward(Id, day);
    const rewards = (day: number) => this.part(`rewards${day}`, RewardIcons);
    this.part('lb_price', Label).text = yuan(RMB);
    this.part('clickTips').active = this.index === 0 && !claimed(1);
    const days = [BuyRewardOne, BuyRewardTwo, BuyRewardThree];
    await Promise.all(days.map((items, i) => rewards(i + 1).show(items, { got: claimed(i + 1) })));
    if (this.valid) await highlightFirst(rewards(1), Id === 1);
  }

  private showBtn(): void {
    const data = PayData.Instance;
    const { Id } = this.itemCfg;
    const waits = data.isFirstPayCanReceiveById(Id);
    this.part('btn_receive').active = waits;
    this.part('btn_receive_tip').active = data.isBuy(Id) && !waits;
    this.part('layout_recharge').active = !data.isBuy(Id);
    this.part('btn_pay_discount').active = this.part('lb_tip2').active = !data.isRechargedAny();
  }

  /** While the offers for new roles run, the one-yuan offer takes the place of the head frame. */
  private showHeadFrame(): void {
    const data = PayData.Instance;
    const time = data.rolePayactivity?.firstCharge;
    const entry = this.part('layout_oneRMBPay');
    entry.active = !time?.timeRewardClaimed && !data.isFirstRechargeTimeEnd() && !data.isBuyOneRMBPay();
    if (!time || !entry.active) return;
    const { id: amount, num: itemId } = strToObj(TableHelper.getGlobalValue(EGlobalId.earlyRechargeFrame));
    const name = TableHelper.getConfig('ItemCfg', itemId)?.Name;
    if (name) this.part('lb_tips', RichText).text = i18nLanguage('txt_rechargefirst_exreward', { 0: amount, 1: name });
    this.part('lb_time', CountdownText).until(Number(time.endTime), () => {
      entry.active = false;
    });
  }
}
