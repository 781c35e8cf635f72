import { EChargeType, EGlobalId, PAY_MSG, PayGoodsType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { Label, RichText, register, Sprite } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { inRows } from '../../ui/lists/inRows';
import { CountdownText } from '../../ui/widgets/Countdown';
import { PopWindow } from '../../ui/window/PopWindow';
import { RechargeFirstCFGUtils } from '../pay/PayCFGUtils';
import { PayData } from '../pay/PayData';
import { order, yuan } from '../ShopWindow';

const PER_ROW = 3;

const offer = () => RechargeFirstCFGUtils.getCFGByType(EChargeType.oneRMBPay)[0]!.config;

/** A box for one yuan, for new roles that have recharged enough. */
export class UI_OneRMBPay extends PopWindow {
  static {
    register(UI_OneRMBPay, 'UI_OneRMBPay');
  }

  override _onLoad(): void {
    this.bindTouchEnd('btn_buy', this._onBtnBuy);
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.showProgress);
    this.on(PAY_MSG.ON_PAY_ACTIVITY_CHANGE, () => PayData.Instance.isBuyOneRMBPay() && this.Close());
  }

  override init(): void {
    const { Id, BG, Icon, GiftDesc, GiftName, Price, RMB } = offer();
    this.part('frame_bg', Sprite).path = `UIMainWin/UI_Pay_Res/${BG}`;
    this.part('frame_icon', Sprite).path = `UIMainWin/UI_Pay_Res/${Icon}`;
    this.part('txt_reward_title_1', Label).text = GiftDesc;
    this.part('txt_reward_title_2', Label).text = GiftName;
    this.part('txt_origin_price', Label).text = i18nLanguage('value_pack_tips09', { price: yuan(Price) });
    this.part('txt_price', Label).text = yuan(RMB);
    const end = Number(PayData.Instance.rolePayactivity?.firstCharge?.endTime ?? 0);
    this.part('txt_timer', CountdownText).until(end, () => this.Close());
    this.showProgress();

    const rewards = RechargeFirstCFGUtils.getCFGRewards(Id);
    const rows = inRows(rewards, PER_ROW);
    const list = this.part('root_reward_list', InfiniteList);
    // Half a row tells that there is more.
    list.node.height = (rows.length > 3 ? 2.5 : rows.length) * 150 + 8;
    list.setRows(rows);
  }

  private showProgress(): void {
    const total = GlobalCFGUtils.get(EGlobalId.oneYuanOfferThreshold);
    const key = PayData.Instance.oneRMBPayBuyEnable() ? 'txt_firstpay_tips06' : 'txt_firstpay_tips05';
    const num = RoleData.Instance.rolebase.totalRecharge;
    showReady(this.part('btn_buy'), PayData.Instance.oneRMBPayBuyEnable(), 0);
    this.part('txt_tips', RichText).text = i18nLanguage(key, { total1: total, total2: total, num });
  }

  private _onBtnBuy(): void {
    if (!PayData.Instance.oneRMBPayBuyEnable()) void showTips('txt_firstpay_tips04');
    else void order(this, offer().Id, PayGoodsType.EPayType_FirstCharge, { refused: 'quiet' });
  }
}
