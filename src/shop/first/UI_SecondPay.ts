import { EChargeType, PAY_MSG, PayGoodsType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Label, register } from '../../engine';
import { openUI } from '../../ui/page/opening';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { RechargeFirstCFGUtils } from '../pay/PayCFGUtils';
import { PayData } from '../pay/PayData';
import { order, ShopWindow, yuan } from '../ShopWindow';
import { highlightFirst } from './highlight';

/** The rune card whose pieces the pack holds. */
const CARD = 50004;

const offer = () => RechargeFirstCFGUtils.getCFGByType(EChargeType.SecondPay)[0]!.config;

/** The pack that follows the first charge. */
export class UI_SecondPay extends ShopWindow {
  static {
    register(UI_SecondPay, 'UI_SecondPay');
  }

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_FOR_GOODS, this.onPayForGoods);
  }

  override init(): void {
    const { RMB, Value, BuyRewardOne } = offer();
    this.part('lb_price', Label).text = yuan(RMB);
    this.part('lb_fanli', Label).text = `${Value}%`;
    this.part('lb_card', Label).text = `【${TableHelper.getConfig('CardCfg', CARD)?.Name ?? ''}】`;
    const rewards = this.part('listLayout', RewardIcons);
    void rewards.show(BuyRewardOne).then(() => highlightFirst(rewards));
  }

  async B_pay(): Promise<void> {
    if (await order(this, offer().Id, PayGoodsType.EPayType_FirstCharge)) this.close();
  }

  B_skill(): void {
    void openUI('UI_CardTips', TableHelper.createTableRow('CardCfg', CARD));
  }

  /** Over a new connection the server also tells again of the first charge, after which this is offered. */
  private onPayForGoods(): void {
    if (!this.shown) return;
    PayData.Instance.payToWinTime = 0;
    if (PayData.Instance.isBuyAllSecondPay()) this.close();
  }
}
