import { strToServerKv } from '../../core/cellText';
import { COMMON_MSG, ERechargeMonthId, PAY_MSG, PayGoodsType, SMALL_PREFEB } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, RichText, register, Sprite } from '../../engine';
import { serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';
import { order } from '../../shop/ShopWindow';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { fillCells } from '../../ui/items/cells';
import { showCornerPoint } from '../../ui/redpoint/showRedPoint';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { FishData } from '../FishData';
import { FishPopup } from '../FishPopup';
import { item_equity_fish } from './item_equity_fish';

const card = [ERechargeMonthId.FISH, PayGoodsType.EPayType_MonthCard] as const;

/** Sells the fishing card, and pays its reward of the day. */
export class UI_ValuePack_Fish extends FishPopup {
  static {
    register(UI_ValuePack_Fish, 'UI_ValuePack_Fish');
  }

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.init);
    this.on(COMMON_MSG.PRIVILEGE_CHANGE, this.init);
    this.bindTouchEnd('buyBtn', this.B_pay);
    this.bindTouchEnd('getBtn', this.B_get);
  }

  override async init(): Promise<void> {
    const config = TableHelper.getConfig('RechargeMonthCfg', ERechargeMonthId.FISH);
    if (!config) return;
    const { privilegeCard, privilegeReward } = FishData.Instance;
    const held = Boolean(privilegeCard);
    const gains = strToServerKv(config.BuyReward).map(
      ({ key, value }) =>
        `<img src='${TableHelper.getTableRow('ItemCfg', key)?.miniIconName}' width=40 height=40 />x${value}`,
    );
    this.part('lb_1', RichText).text = i18nLanguage('txt_tequan_tips01', { 0: gains.join('') });
    this.part('price', Label).text = `￥${config.RMB}`;
    this.part('offer').active = !held;
    this.part('discount').active = !held && config.PercentOff !== 0;
    this.part('PercentOff', Label).text = `超值\n${config.PercentOff}折`;
    const price = `${GameMgr.Instance.getCurrencyUnit()}${config.OriPrice}`;
    this.part('originalPrice', Label).text = i18nLanguage('value_pack_tips09', { price });

    const claim = this.part('getBtn');
    claim.active = held;
    claim.first(Sprite)!.grey = !privilegeReward;
    this.part('getLb', Label).text = privilegeReward ? '领取' : '今日已领取';
    showCornerPoint(claim, privilegeReward);
    const privileges = i18nLanguage(config.Desc).split('\n');
    await Promise.all([
      this.part('prizelist', RewardIcons).show(config.DayReward, { got: held && !privilegeReward }),
      fillCells(this.part('list'), SMALL_PREFEB.item_equity_fish, item_equity_fish, privileges, (line, text) =>
        line.init(text),
      ),
    ]);
  }

  private B_pay(): void {
    const refused = (code: number) =>
      code !== serverproto.ErrorCode.ERROR_PAY_PRODUCTION_MODE && void showTips('购买失败！');
    void order(this, ...card, { refused });
  }

  private B_get(): void {
    const claim = async () => GameMgr.Instance.showReward((await PayData.Instance.getGoodsReward(...card)).reward);
    if (FishData.Instance.privilegeReward) void this.ask(claim, { refused: () => void showTips('领取失败！') });
    else if (!this.asking) void showTips('txt_fishReward_geted');
  }
}
