import { isSameDay } from '../../core/common/dates';
import { ELocalStorage } from '../../core/ELocalStorage';
import {
  COMMON_MSG,
  EChargeType,
  EGlobalId,
  ERechargeGiftType,
  ERechargeMonthId,
  ERewardStatus,
  EUnlockId,
  PAY_MSG,
  PayGoodsType,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import type { RowOf } from '../../core/tables';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { player } from '../../data/player';
import { RoleData } from '../../hero/RoleData';
import { Refusal } from '../../net/Refusal';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { showFailure } from '../../ui/feedback/failure';
import { GameMgr } from '../../ui/GameMgr';
import { openUITeam } from '../../ui/page/opening';
import { PayGoodCFGUtils, RechargeFirstCFGUtils, RechargeMonthCFGUtils } from './PayCFGUtils';
import { ignoreRefusal, PayRecords } from './PayRecords';

export type GiftRow = RowOf<'RechargeGiftCfg'>;

/** Days over which a first-charge tier pays out. */
const CHARGE_DAYS = 3;
const FIRST_CHARGE_TIERS = [1, 2, 3];
const FREE_GIFT = 1;

const idsOf = (type: EChargeType) => RechargeFirstCFGUtils.getCFGByType(type).map(({ config }) => config.Id);
const giftsOf = (type: ERechargeGiftType) => TableHelper.getTableRows('RechargeGiftCfg', type, 'Type');

/** The part of `PayData` that answers for first charge, cards, gift bags and crystal packs, and claims their rewards. */
export class PayOffers extends PayRecords {
  // First charge

  getChargeBundle(goodsId: number | string): serverproto.FirstChargeBundle | null {
    return this.rolePayactivity?.goods.find(bundle => bundle.goodsId === Number(goodsId)) ?? null;
  }

  isBuy(goodsId: number | string): boolean {
    return this.getChargeBundle(goodsId) !== null;
  }

  isBuyPay(goodsId: number | string): boolean {
    return this.isBuy(goodsId);
  }

  /** Whether the reward of a day, from 1, has been claimed. */
  checkChangeReward(goodsId: number, day: number): boolean {
    return this.getChargeBundle(goodsId)?.claimedDays.includes(day) ?? false;
  }

  isReceivedAllById(goodsId: number): boolean {
    return (this.getChargeBundle(goodsId)?.claimedDays.length ?? 0) >= CHARGE_DAYS;
  }

  isReceivedAllCharge(type: EChargeType): boolean {
    return idsOf(type).every(id => this.isReceivedAllById(id));
  }

  isBuyAllPay(type: EChargeType): boolean {
    return idsOf(type).every(id => this.isBuy(id));
  }

  isBuyAllFirstPay(): boolean {
    return this.isBuyAllPay(EChargeType.firstPay);
  }

  isBuyAllSecondPay(): boolean {
    return this.isBuyAllPay(EChargeType.SecondPay);
  }

  isBuyAnyPay(type: EChargeType): boolean {
    return Boolean(this.rolePayactivity?.goods.length) && idsOf(type).some(id => this.isBuy(id));
  }

  firstPayPurchased(): boolean {
    return this.isBuyAnyPay(EChargeType.firstPay);
  }

  isRechargedAny(): boolean {
    return FIRST_CHARGE_TIERS.some(id => this.isBuy(id));
  }

  /** The bundle of all tiers. */
  firstPayDiscountConfigRow(): RowOf<'RechargeFirstCfg'> | undefined {
    return RechargeFirstCFGUtils.getCFGByType(EChargeType.firstPayDiscount).at(-1);
  }

  isFirstChargeCanReceive(): boolean {
    return this.rolePayactivity?.goods.some(({ goodsId }) => this.isFirstPayCanReceiveById(goodsId)) ?? false;
  }

  isFirstPayCanReceiveById(goodsId: number): boolean {
    const bundle = this.getChargeBundle(goodsId);
    return bundle !== null && bundle.claimedDays.length < Math.min(bundle.curDay, CHARGE_DAYS);
  }

  isFirstPayCanReceive(): boolean {
    return idsOf(EChargeType.firstPay).some(id => this.isFirstPayCanReceiveById(id));
  }

  /** Seconds left of the offers for new roles. */
  getFirstRechargeTime(): number {
    const end = Number(this.rolePayactivity?.firstCharge?.endTime ?? 0);
    return Math.max(end / 1000 - TimeMgr.Instance.serverTimeSec, 0);
  }

  isFirstRechargeTimeEnd(): boolean {
    return this.getFirstRechargeTime() === 0;
  }

  oneRMBPayBuyEnable(): boolean {
    return RoleData.Instance.rolebase.totalRecharge >= GlobalCFGUtils.get(EGlobalId.oneYuanOfferThreshold);
  }

  isBuyOneRMBPay(): boolean {
    const [id] = idsOf(EChargeType.oneRMBPay);
    return id !== undefined && this.isBuy(id);
  }

  /** How many players bought each tier. An error in the reply does not matter; it rejects only when none came. */
  async sendRechargeInfoReq(): Promise<serverproto.SCRechargeInfoAck> {
    const reply = await WS.sendMsg(CMD.CS_RECHARGE_INFO_REQ, null, CMD.SC_RECHARGE_INFO_ACK, () => {});
    if (!reply) throw new Refusal(0);
    return reply;
  }

  /** Claims the next day's reward of a tier and shows it. */
  async sendReceiveChargeDayReward(rechargeFirstId: number): Promise<serverproto.SCRoleFirstChargeDayRewardAck> {
    const reply = await request('ROLE_FIRST_CHARGE_DAY_REWARD', { rechargeFirstId });
    GameMgr.Instance.showReward(reply.rewardList);
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_RECEIVE_PAY_ITEM);
    return reply;
  }

  /** Claims the head frame for recharging early, and shows it. */
  async sendReceiveHeadFrame(): Promise<serverproto.SCRoleFirstChargeTimeRewardAck> {
    const reply = await request('ROLE_FIRST_CHARGE_TIME_REWARD');
    GameMgr.Instance.showReward(reply.rewardList);
    return reply;
  }

  /** Server seconds of the last offer after a lost battle. */
  get payToWinTime(): number {
    return Number(LocalStorage.get(ELocalStorage.payToWin) ?? 0);
  }

  set payToWinTime(seconds: number) {
    LocalStorage.set(ELocalStorage.payToWin, seconds);
  }

  // Cards

  /** The buy entry of a card (`ERechargeMonthId`) while it is held. */
  getMonthPayItem(id: number): serverproto.PayShopItem | undefined {
    if (!this.rolePay?.shopList.length) return undefined;
    const shop = PayGoodCFGUtils.getCFGById(RechargeMonthCFGUtils.getCFGPayGoodId(id))?.Type;
    const entry = shop ? this.isBuyGoods(shop, id) : undefined;
    if (!entry) return undefined;
    if (id === ERechargeMonthId.MONTH_DOUBLE) return entry.buyNum > 0 ? entry : undefined;
    if (id === ERechargeMonthId.MONTH) return Number(entry.endTime) >= TimeMgr.Instance.serverTime ? entry : undefined;
    return entry;
  }

  getMonthPayItemRewardStatus(id: number): ERewardStatus {
    const card = this.getMonthPayItem(id);
    if (!card) return ERewardStatus.NONE;
    return card.reward.length ? ERewardStatus.CAN_RECIEVE : ERewardStatus.RECIEVED;
  }

  /** The state of the bonus for holding both the month and the lifetime card. */
  getMonthPaySpecialRewardStatus(): ERewardStatus {
    const special = this.rolePay?.specialData;
    const both = this.getMonthPayItem(ERechargeMonthId.MONTH) && this.getMonthPayItem(ERechargeMonthId.LIFE);
    if (!both || !special?.specialOpen) return ERewardStatus.NONE;
    return special.specialReward ? ERewardStatus.RECIEVED : ERewardStatus.CAN_RECIEVE;
  }

  rdpCheckMonthPay(): boolean {
    return [
      this.getMonthPaySpecialRewardStatus(),
      this.getMonthPayItemRewardStatus(ERechargeMonthId.MONTH),
      this.getMonthPayItemRewardStatus(ERechargeMonthId.LIFE),
    ].includes(ERewardStatus.CAN_RECIEVE);
  }

  /** Claims that bonus and shows it, or the error. */
  async requestMonthPaySpecialReward(callback?: (claimed: boolean) => void): Promise<void> {
    const reply = await request('PAY_SPECIAL_REWARD').catch(showFailure);
    callback?.(Boolean(reply));
    if (!reply) return;
    if (reply.rewardItem.length) GameMgr.Instance.showReward(reply.rewardItem);
    EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_SHOP_CHANGE);
  }

  /** Claims today's reward of a card and shows it; a refusal shows nothing. */
  async requestGoodsReward(payGoodId: number, cardId: number): Promise<void> {
    const good = this.payGood(payGoodId);
    const reply = good && (await this.getGoodsReward(cardId, good.Type).catch(ignoreRefusal));
    if (reply?.reward.length) GameMgr.Instance.showReward(reply.reward);
  }

  async getGoodsReward(goodsId: number, shopId: number): Promise<serverproto.SCDrawGoodsRewardAck> {
    const reply = await request('DRAW_GOODS_REWARD', { goodsId, shopId });
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.RES_CHANGE);
    return reply;
  }

  // Gift bags and crystal packs

  /** Whether a gift can be bought that the player has not seen yet. */
  isNewGift(row: GiftRow): boolean {
    return row.buyTime > 0 && !LocalStorage.get(`${ELocalStorage.payGift}_${row.config.Id}`);
  }

  setOldGift(row: GiftRow): void {
    LocalStorage.set(`${ELocalStorage.payGift}_${row.config.Id}`, 1);
  }

  /** The gift bags on offer, the sold-out ones last. */
  get giftList(): GiftRow[] {
    const soldOut = (row: GiftRow) => Number(row.buyTime <= 0);
    return giftsOf(ERechargeGiftType.type_1)
      .filter(row => row.isShow)
      .sort((a, b) => soldOut(a) - soldOut(b) || a.config.SortId - b.config.SortId || a.config.Id - b.config.Id);
  }

  /** The first gift of a type that was never bought. */
  getGiftNext(type: ERechargeGiftType): GiftRow | null {
    return giftsOf(type).find(({ config }) => !this.isBuyGoods(PayGoodsType.EPayType_GiftBag, config.Id)) ?? null;
  }

  /** 0 before any gift bag was bought, 1 while one of the type is left, 2 when all are bought. */
  isBuyAnyTypeGift(type: ERechargeGiftType): 0 | 1 | 2 {
    if (!this.payShop(PayGoodsType.EPayType_GiftBag)) return 0;
    return this.getGiftNext(type) ? 1 : 2;
  }

  /** Whether the free gift can be taken. */
  judgeFreeGift(): boolean {
    return !this.isBuyGoods(PayGoodsType.EPayType_GiftBag, FREE_GIFT)?.buyNum;
  }

  /** Offers the next limited gift bag, each at most once a day. With `goodsId`, only after one of them was delivered. */
  moilJump(goodsId?: number): void {
    const type = ERechargeGiftType.type_2;
    if (goodsId && !giftsOf(type).some(({ config }) => config.Id === goodsId)) return;
    const next = player.isFunUnlock(EUnlockId.giftOffer) && this.getGiftNext(type);
    if (!next) return;
    const key = `${ELocalStorage.activity_1016}_${next.config.Id}`;
    const now = TimeMgr.Instance.serverTimeSec;
    if (isSameDay(Number(LocalStorage.get(key) ?? 0), now)) return;
    LocalStorage.set(key, now);
    void openUITeam('UI_Moil', next);
  }

  /** Whether a crystal pack still gives double. */
  isSperPayFirst(goodsId: number): boolean {
    return !this.isBuyGoods(PayGoodsType.EPayType_Gold, goodsId);
  }
}
