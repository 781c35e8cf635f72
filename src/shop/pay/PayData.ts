import { registerData } from '../../core/DataMgr';
import { COMMON_MSG, ConditionBagType, EUnlockId, PAY_MSG, PayGoodsType } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { startRequest } from '../../core/pendingRequests';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { supplyPlayer } from '../../data/player';
import { HeroData } from '../../hero/heroes/HeroData';
import { RoleData } from '../../hero/RoleData';
import { CMD, serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { GameMgr } from '../../ui/GameMgr';
import { openWindow } from '../../ui/neighbours';
import { PayConditionPacks } from './PayConditionPacks';

/** Seconds between a delivery and its popup, in which the offer's own window closes. */
const REWARD_DELAY = 0.025;

/**
 * Everything that is bought for money. This file follows the server's notices; orders and queries are in the classes
 * that it extends: `PayRecords`, `PayOffers`, `PayFunds` and `PayConditionPacks`.
 */
export class PayData extends PayConditionPacks {
  static readonly Instance = new PayData();

  /** They come together after a lost connection, and share one popup. */
  private readonly deliveries: serverproto.SCPayForGoodsNtf[] = [];

  get rechargeCfg() {
    return TableHelper.getTable('RechargeCfg');
  }

  get rechargeGoldCfg() {
    return TableHelper.getTable('RechargeGoldCfg');
  }

  init(): void {
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_PAY_ACTIVITY_CHANGE_NTF, this.onActivityChange, this);
    NetEvent.Register(CMD.SC_PAY_SHOP_INFO_CHANGE_NTF, this.onShopChange, this);
    NetEvent.Register(CMD.SC_PAY_FOR_GOODS_NTF, this.onPayForGoods, this);
    NetEvent.Register(CMD.SC_FUND_INFO_CHANGE_NTF, this.onFundChange, this);
    NetEvent.Register(CMD.SC_PAY_CONDITION_BAG_CHANGE_NTF, this.onConditionBagChange, this);
    NetEvent.Register(CMD.SC_PAY_SPECIAL_REWARD_CHANGE_NTF, this.onSpecialChange, this);
    NetEvent.Register(CMD.SC_PAY_INFO_NTF, this.onPayInfo, this);
    NetEvent.Register(CMD.SC_BASE_LEVEL_UP_NTF, this.onLevelUp, this);
    GameEvent.Register(PAY_MSG.ON_REWARD_CLOSE, this.moilJump, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.rolePay = undefined;
    this.rolePayactivity = undefined;
    this.roleFund = undefined;
    this.delivered = [];
    this.bagList = [];
    this.mainCheckSet.clear();
    this.LastLabor = -1;
    this.IsCanShowLabor = false;
  }

  private onStartup({ rolePay, rolePayactivity, roleFund }: serverproto.SCStartupInfoNtf): void {
    const reconnected = this.rolePay !== undefined;
    this.rolePay = rolePay ?? new serverproto.RolePay();
    this.rolePayactivity = rolePayactivity ?? new serverproto.RolePayActivity();
    this.roleFund = roleFund ?? new serverproto.RoleFund();
    this.LastLabor = RoleData.Instance.stoneNum;
    if (!reconnected) {
      // What was ordered before the login comes to a player who has been elsewhere since.
      this.goodsCome = startRequest();
      this.rebuildBagList(this.rolePay.conditionBag);
      return;
    }
    for (const goods of this.delivered) goods.mayRepeat = true;
    // Paying takes the player out of the game, so notices are easily lost: open windows must not go on selling.
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_SHOP_CHANGE);
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_ACTIVITY_CHANGE);
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_MONTH_SPECIAL_DATA_CHANGE);
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_FUND_INFO_CHANGE);
    this.onConditionBagChange(this.rolePay);
  }

  private onActivityChange({ rolePayActivity }: serverproto.SCPayActivityChangeNtf): void {
    if (rolePayActivity) this.rolePayactivity = rolePayActivity;
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_ACTIVITY_CHANGE);
  }

  private onShopChange({ shopInfo }: serverproto.SCPayShopInfoChangeNtf): void {
    if (!shopInfo || !this.rolePay) return;
    const { shopList } = this.rolePay;
    const index = shopList.findIndex(({ ShopId }) => ShopId === shopInfo.ShopId);
    this.rolePay.shopList =
      index < 0 ? [...shopList, shopInfo] : shopList.map((old, i) => (i === index ? shopInfo : old));
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_SHOP_CHANGE);
  }

  private async onPayForGoods(delivery: serverproto.SCPayForGoodsNtf): Promise<void> {
    const { GameEvent } = EventMgr.Instance;
    const notice = JSON.stringify(delivery);
    const repeated = this.delivered.find(goods => goods.mayRepeat && goods.notice === notice);
    if (repeated) repeated.mayRepeat = false;
    else this.delivered.push({ goodsId: delivery.goodsId, notice, mayRepeat: false });
    GameEvent.Dispatch(PAY_MSG.ON_PAY_FOR_GOODS);
    if (!delivery.itemList.length) return;
    // Otherwise players who leave the game right after a purchase are told of it again.
    WS.confirm();
    if (repeated) return;
    this.deliveries.push(delivery);
    if (this.deliveries.length > 1) return;
    // What was paid while the player was away comes with the login, before there is a screen to show it on.
    do await TimeMgr.Instance.awaitTime(REWARD_DELAY);
    while (this.rolePay && !openWindow('UI_Main'));
    const deliveries = this.deliveries.splice(0);
    if (!this.rolePay) return;
    const items = deliveries.flatMap(({ itemList }) => itemList);
    this.goodsCome();
    GameMgr.Instance.showBought(items, () => {
      for (const { goodsId } of deliveries) GameEvent.Dispatch(PAY_MSG.ON_REWARD_CLOSE, goodsId);
      // The hero may have reached the top stage while the player paid for more of its pieces.
      HeroData.Instance.showChipResolve();
    });
  }

  private onFundChange(notice: serverproto.SCFundInfoChangeNtf): void {
    this.roleFund = notice;
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_FUND_INFO_CHANGE);
  }

  private onConditionBagChange({ conditionBag }: Pick<serverproto.RolePay, 'conditionBag'>): void {
    const before = this.bagList.length;
    this.rebuildBagList(conditionBag);
    if (this.bagList.length > before) EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_CONDITION_BAG_CHANGE);
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_CONDITION_BAG_UPDATE);
  }

  private onSpecialChange({ specialData }: serverproto.SCPaySpecialRewardChangeNtf): void {
    if (this.rolePay) this.rolePay.specialData = specialData;
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_MONTH_SPECIAL_DATA_CHANGE);
  }

  private onLevelUp(): void {
    this.checkConditionBag(ConditionBagType.Type_LevelUp);
  }

  private onPayInfo({ totalRecharge }: serverproto.SCPayInfoNtf): void {
    if (Number(totalRecharge)) RoleData.Instance.rolebase.totalRecharge = Number(totalRecharge);
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_SHOP_CHANGE);
    if (this.firstPayPurchased()) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.FUN_UNLOCK, EUnlockId.fasterFights);
  }
}

registerData('PayData', () => PayData.Instance);
supplyPlayer({
  hasMonthCard: id => PayData.Instance.getMonthPayItem(id) !== undefined,
  giftBagBuy(goodsId) {
    const entry = PayData.Instance.isBuyGoods(PayGoodsType.EPayType_GiftBag, goodsId);
    return entry && { buyNum: entry.buyNum, refreshTime: Number(entry.refreshTime) };
  },
});
