import { DAY_MS } from '../../core/common/durations';
import { EGlobalId, ERechargeMonthId, ERewardStatus, PAY_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { Label, RichText, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import type { Reward } from '../../ui/GameMgr';
import { item_tools } from '../../ui/items/item_tools';
import { showReady } from '../../ui/kit';
import { CountdownText } from '../../ui/widgets/Countdown';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { UIbase } from '../../ui/window/UIbase';
import { PayGoodCFGUtils, RechargeMonthCFGUtils } from '../pay/PayCFGUtils';
import { PayData } from '../pay/PayData';
import { order, yuan } from '../ShopWindow';

/** Rewards that shine while they wait, and are ticked once they are claimed. */
export async function showRewardState(
  row: RewardIcons,
  rewards: readonly Reward[],
  state: ERewardStatus,
): Promise<void> {
  await row.show(rewards, { got: state === ERewardStatus.RECIEVED });
  if (row.valid)
    for (const icon of row.icons) icon.get(item_tools)?.setEffectLight(state === ERewardStatus.CAN_RECIEVE);
}

/** The panel of a card: what it gives, what it costs, and its daily reward. */
export abstract class item_valuePackMonthLife extends UIbase {
  abstract readonly __id__: ERechargeMonthId;

  /** Whether a tap on the panel brings it to the middle, by `CallBack`. */
  set choosable(on: boolean) {
    this.part('btn_choose').active = on;
  }

  protected get held() {
    return PayData.Instance.getMonthPayItem(this.__id__);
  }

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, () => this.node.active && this.updateContent());
    this.bindTouchEnd('btn_choose', () => this.CallBack());
    this.bindTouchEnd('btn_purchase', this.buy);
    this.bindTouchEnd('btn_daily_rewards', this.claim);
  }

  updateContent(): void {
    const id = this.__id__;
    const state = PayData.Instance.getMonthPayItemRewardStatus(id);
    const held = state !== ERewardStatus.NONE;
    this.part('btn_purchase').active = !held;
    this.part('btn_daily_rewards').active = state === ERewardStatus.CAN_RECIEVE;
    this.part('root_daily_rewards_get').active = state === ERewardStatus.RECIEVED;
    this.part('rtxt_des', RichText).text = i18nLanguage(RechargeMonthCFGUtils.getCFGById(id)?.Desc ?? '');
    void this.part('root_reward_purchase', RewardIcons).show(RechargeMonthCFGUtils.getCFGBuyRewards(id), { got: held });
    void showRewardState(
      this.part('root_reward_daily', RewardIcons),
      RechargeMonthCFGUtils.getCFGDayRewards(id),
      state,
    );

    const { price, originPrice, value } = RechargeMonthCFGUtils.getCFGPrice(id);
    this.part('txt_purchase_price', Label).text = yuan(price);
    this.part('root_discount').active = Boolean(originPrice) && !held;
    this.part('txt_origin_price', Label).text = i18nLanguage('value_pack_tips09', { price: yuan(originPrice) });
    this.part('txt_discount', Label).text = `${value ?? 0}%`;
    this.showDiscountTime();
  }

  protected buy(): void {
    const shop = PayGoodCFGUtils.getCFGById(RechargeMonthCFGUtils.getCFGPayGoodId(this.__id__))?.Type;
    if (shop) void order(this, this.__id__, shop, { refused: 'quiet' });
  }

  private claim(): void {
    const payGoodId = RechargeMonthCFGUtils.getCFGPayGoodId(this.__id__) ?? 0;
    void this.ask(() => PayData.Instance.requestGoodsReward(payGoodId, this.__id__));
  }

  /** The countdown starts over at every multiple of its length since the role was created. */
  private showDiscountTime(): void {
    const period = (RechargeMonthCFGUtils.getCFGCountDown(this.__id__) ?? 0) * 1000;
    const timer = this.part('txt_discount_timer', CountdownText);
    const { serverTime, createTime = serverTime } = TimeMgr.Instance;
    if (!period) timer.stop();
    else
      timer.until(createTime + Math.ceil((serverTime - createTime) / period) * period, () => this.showDiscountTime());
  }
}

export class item_valuePackLife extends item_valuePackMonthLife {
  static {
    register(item_valuePackLife, 'item_valuePackLife');
  }

  readonly __id__ = ERechargeMonthId.LIFE;
}

export class item_valuePackMonthDouble extends item_valuePackMonthLife {
  static {
    register(item_valuePackMonthDouble, 'item_valuePackMonthDouble');
  }

  readonly __id__ = ERechargeMonthId.MONTH_DOUBLE;
}

/** The month card also tells how long it lasts, and can be renewed. */
export class item_valuePackMonth extends item_valuePackMonthLife {
  static {
    register(item_valuePackMonth, 'item_valuePackMonth');
  }

  readonly __id__ = ERechargeMonthId.MONTH;

  override _onLoad(): void {
    super._onLoad();
    this.bindTouchEnd('btn_renewal', this.onBtnRenewal);
  }

  override updateContent(): void {
    super.updateContent();
    this.part('btn_renewal').active = this.held !== undefined;
    this.part('txt_renewal_price', Label).text = yuan(RechargeMonthCFGUtils.getCFGPrice(this.__id__).price);
    showReady(this.part('btn_renewal'), !this.isAtLimit, this.__id__);
    this.setLeftTime();
  }

  private setLeftTime(): void {
    const { held } = this;
    const label = this.part('txt_valid_left_time', CountdownText);
    const validFor = (day: number | string) => i18nLanguage('value_pack_tips07', { day });
    label.format = seconds => validFor(String(Math.ceil((seconds * 1000) / DAY_MS)).padStart(2, '0'));
    if (held) label.until(Number(held.endTime), () => this.updateContent());
    else label.stop(validFor(RechargeMonthCFGUtils.getCFGAddTime(this.__id__) ?? 0));
  }

  /** Whether no more days can be added. */
  private get isAtLimit(): boolean {
    const left = Number(this.held?.endTime ?? 0) - TimeMgr.Instance.serverTime;
    return left > Number(TableHelper.getGlobalValue(EGlobalId.maxCardRenewalDays)) * DAY_MS;
  }

  private onBtnRenewal(): void {
    if (this.isAtLimit) void showTips('value_pack_tips17');
    else this.buy();
  }
}
