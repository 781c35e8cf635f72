import { pieces, strToObj } from '../../core/cellText';
import { registerData } from '../../core/DataMgr';
import { COMMON_MSG, DATA_CHANGE, EShopId, EShopQuota, type EUnlockId, SHOP_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { FishData } from '../../fish/FishData';
import { RoleData } from '../../hero/RoleData';
import { CardsData } from '../../mount_card/card/CardsData';
import { Refusal } from '../../net/Refusal';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { BuyCondition, ShopUnlock } from './shopRules';

const quotaCaptions: Record<number, string> = {
  [EShopQuota.life]: '终生限购',
  [EShopQuota.day]: '日限购',
  [EShopQuota.timed]: '限时限购',
  [EShopQuota.week]: '周限购',
  [EShopQuota.stock]: '限购',
};

export function pondLevel(): number {
  return FishData.Instance.pondLevel;
}

/** The shops whose goods are paid with the game's currencies. A shop is known from its first fetch on. */
export class ShopData {
  static readonly Instance = new ShopData();

  /** By the id of `ShopCfg`. */
  readonly shopMap = new Map<number, serverproto.ShopData>();

  init(): void {
    const { NetEvent, GameEvent } = EventMgr.Instance;
    // The role comes again after a lost connection, which may have taken the reply to a purchase with it.
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.fetchAgain, this);
    // The quotas begin anew.
    GameEvent.Register(COMMON_MSG.NEW_DAY, this.fetchAgain, this);
    GameEvent.Register(COMMON_MSG.FUN_UNLOCK, this.onUnlock, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.shopMap.clear();
  }

  // Requests: each rejects with a `Refusal`. Each reply finds its own, so they may overlap.

  async sendShopInfoReq(shopId: number): Promise<serverproto.SCShopInfoAck> {
    const reply = await request('SHOP_INFO', { shopId });
    this.store(shopId, reply.shopData);
    return reply;
  }

  /** The caller shows the reply's `itemList`. */
  async sendShopBuyItemReq(goodsId: number, goodsNum: number, shopId: number): Promise<serverproto.SCShopBuyItemAck> {
    let reply: serverproto.SCShopBuyItemAck;
    try {
      reply = await request('SHOP_BUY_ITEM', { goodsId, goodsNum, shopId });
    } catch (error) {
      // It may be sold out by now.
      if (error instanceof Refusal && error.code) this.fetch(shopId);
      throw error;
    }
    this.notePurchase(reply);
    EventMgr.Instance.GameEvent.Dispatch(SHOP_MSG.ON_SHOP_CHANGE, reply);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.SHOP_DATA);
    return reply;
  }

  async sendShopRefreshReq(shopId: number): Promise<serverproto.SCShopRefreshAck> {
    const reply = await request('SHOP_REFRESH', { shopId });
    this.store(shopId, reply.shopData);
    return reply;
  }

  /** Opens the buy dialog of one product, if the fresh record of its shop has some left. */
  async showShopBuyConfim(goodsId: number | undefined): Promise<void> {
    const goods = goodsId && TableHelper.getConfig('ShopGoodsCfg', goodsId);
    if (!goods) return;
    try {
      await this.sendShopInfoReq(goods.ShopId);
    } catch (error) {
      logger.warn('The shop was not fetched', error);
      return;
    }
    if (this.quotaLeft(goods.Id) > 0) await openUI('UI_ShopBuyConfim', goods.Id);
    else void showTips('txt_notenough');
  }

  // Queries

  getLimitTxt(kind: number): string {
    return quotaCaptions[kind] ?? '';
  }

  /** How many more of a product may be bought; infinite without a quota. */
  quotaLeft(goodsId: number): number {
    const goods = TableHelper.getConfig('ShopGoodsCfg', goodsId);
    if (!goods?.RestrictedType) return Number.POSITIVE_INFINITY;
    const purchases = this.shopMap.get(goods.ShopId)?.buyInfo.filter(entry => entry.goodsId === goodsId) ?? [];
    return purchases.reduce((left, { buyNum }) => left - buyNum, strToObj(goods.RestrictedType).num);
  }

  /** Whether the `Unlock` cell of a shop is met. */
  isShopUnlock(unlock: string | undefined): boolean {
    if (!unlock?.includes(':')) return true;
    const { id: type, num: value } = strToObj(unlock);
    switch (type) {
      case ShopUnlock.roleLevel:
        return RoleData.Instance.rolebase.baseLevel >= value;
      case ShopUnlock.stagePassed:
        return player.currentLevel() > value;
      case ShopUnlock.pondLevel:
        return pondLevel() >= value;
      case ShopUnlock.function:
        return player.isFunUnlock(value);
      case ShopUnlock.fullLevelCard:
        return CardsData.Instance.isHaveFullLevelCard();
      default:
        return true;
    }
  }

  /** Whether free goods wait in the shop. */
  rdpCheckShop(shopId: number): boolean {
    return (this.shopMap.get(shopId)?.goodsId ?? []).some(id => {
      const goods = TableHelper.getConfig('ShopGoodsCfg', id);
      return goods?.PayForNum === 0 && Boolean(goods.RestrictedType) && this.quotaLeft(id) > 0;
    });
  }

  /** Whether the boss that a product asks for has been beaten. `item_shop` tests the other conditions. */
  checkBuyCondition(goodsId: number, showTip = false): { buyEnable: boolean; tips?: string } {
    const goods = TableHelper.getConfig('ShopGoodsCfg', goodsId);
    if (!goods) return { buyEnable: true };
    const { id: type, num: bossId } = strToObj(goods.BuyCondition);
    if (type !== BuyCondition.boss) return { buyEnable: true, tips: '' };
    const buyEnable = RoleData.Instance.roleChest.bossChallengeList.includes(bossId);
    const name = TableHelper.getConfig('NpcCfg', TableHelper.getConfig('ChallengebossCfg', bossId)?.BOSSID)?.name ?? '';
    const tips = i18nLanguage('ShopItem_Tips04', { name });
    if (!buyEnable && showTip) void showTips(tips);
    return { buyEnable, tips };
  }

  /** Red points of shops are drawn before the shops are fetched at login, so a new record is announced, too. */
  private store(shopId: number, record: serverproto.ShopData | null): void {
    this.shopMap.set(shopId, record ?? new serverproto.ShopData());
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.SHOP_DATA);
  }

  private notePurchase({ shopId, goodsId, curNum, curBuyTime }: serverproto.SCShopBuyItemAck): void {
    const shop = this.shopMap.get(shopId);
    if (!shop) return;
    const entry = shop.buyInfo.find(purchase => purchase.goodsId === goodsId);
    if (entry) Object.assign(entry, { buyNum: entry.buyNum + curNum, buyTime: curBuyTime });
    else shop.buyInfo = [...shop.buyInfo, new serverproto.BuyInfo({ goodsId, buyNum: curNum, buyTime: curBuyTime })];
  }

  /** Shops list some goods only once a function is open, such as the free ones of its own shop. */
  private onUnlock(id: EUnlockId): void {
    const condition = `${BuyCondition.function}:${id}`;
    for (const shopId of this.shopMap.keys()) {
      const goods = TableHelper.getTableRows('ShopGoodsCfg', shopId, 'ShopId');
      if (goods.some(({ config }) => pieces(config.Condition).includes(condition))) this.fetch(shopId);
    }
  }

  /** For red points and for windows that are open. */
  private fetchAgain(): void {
    for (const shopId of this.shopMap.keys()) this.fetch(shopId);
  }

  private fetch(shopId: number): void {
    this.sendShopInfoReq(shopId).catch(error => logger.warn('The shop was not fetched again', error));
  }
}

registerData('ShopData', () => ShopData.Instance);
supplyRedPoints({
  GUILD_SHOP: () => ShopData.Instance.rdpCheckShop(EShopId.guild),
  LOOTDROP_BOSS_SUMMON_SHOP: () => ShopData.Instance.rdpCheckShop(EShopId.boss),
  MINE_STORM_SHOP: () => ShopData.Instance.rdpCheckShop(EShopId.storm),
});
