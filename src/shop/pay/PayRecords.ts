import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { pricesHold } from '../../core/newVersion';
import { hasNavigatedAway, startRequest } from '../../core/pendingRequests';
import type { CellsOf } from '../../core/tables';
import { getGoodPrice } from '../../data/rows/pay';
import { Refusal } from '../../net/Refusal';
import { request } from '../../net/request';
import { serverproto } from '../../net/schema';
import { showFailure } from '../../ui/feedback/failure';
import { RequestGuard } from '../../ui/window/ask';
import { PayGoodCFGUtils } from './PayCFGUtils';

/** The base of `PayData`: the server's pay records, and the placing of orders. */
export class PayRecords {
  /** The three records are absent until a role is there. */
  rolePay: serverproto.RolePay | undefined;
  rolePayactivity: serverproto.RolePayActivity | undefined;
  roleFund: Pick<serverproto.RoleFund, 'fundList'> | undefined;
  /**
   * The goods that have come since the last order was asked for, with the text of their notice. After a reconnect the
   * server may tell of them again: it does not know which notices were lost.
   */
  protected delivered: { goodsId: number; notice: string; mayRepeat: boolean }[] = [];
  /** Called when goods come: they are the answer to the last order. */
  protected goodsCome = () => {};

  private readonly orders = new RequestGuard(() => this);

  /**
   * Places an order and hands it to the platform's payment; rejects with a `Refusal` and shows nothing.
   * It ends before anything is paid: only the server's notices tell of a purchase.
   */
  async getPayInfo(
    goodsId: number,
    shopType: number,
    count = 1,
    selectList: { key: number; value: number }[] = [],
  ): Promise<serverproto.SCPayInfoGetAck> {
    const delivered: typeof this.delivered = [];
    this.delivered = delivered;
    this.goodsCome = startRequest();
    // Players who paid on a dead connection see nothing come, and tap again. By now they have it.
    const hasCome = () => delivered.some(goods => goods.goodsId === goodsId);
    const order = await request('PAY_INFO_GET', { goodsId, shopType, count, selectList }).catch(refusal => {
      if (hasCome()) return new serverproto.SCPayInfoGetAck();
      throw refusal;
    });
    const { payCode, cpOrderId, goodsName, price, sId, amount, orderTime, sign } = order;
    // A player who has tapped another price meanwhile or gone elsewhere has changed plans: two cashiers would lie over
    // each other, or one over a fight.
    const isWanted = this.delivered === delivered && !hasNavigatedAway();
    const isPaid = Number(cpOrderId) && Number(amount) && price;
    if (isPaid && isWanted && !hasCome() && pricesHold()) {
      const orderId = String(cpOrderId);
      SdkHelper.PaySDK(
        payCode,
        orderId,
        goodsId,
        goodsName,
        count,
        price,
        sId,
        String(amount),
        Number(orderTime),
        sign,
      );
    }
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.RES_CHANGE);
    return order;
  }

  /** Orders a row of `PayGoodCfg`, whatever comes of it. Further taps on its price while that is under way are the same order. */
  requestPurchaseGood(payGoodId: number): void {
    const good = this.payGood(payGoodId);
    const options = { refused: 'quiet', key: payGoodId } as const;
    if (good) void this.orders.run(() => this.getPayInfo(good.Id, good.Type, 1), options);
  }

  /** Yuan that a row of `PayGoodCfg` costs; 0 when it is free. */
  getGoodPrice(payGoodId: number): number {
    return getGoodPrice(payGoodId);
  }

  getPayShopItem(shopId: number | string, goodsId: number | string): serverproto.PayShopItem | null {
    return this.payShop(shopId)?.buyList.find(entry => entry.goodsId === Number(goodsId)) ?? null;
  }

  isBuyGoods(shopId: number | string, goodsId: number | string): serverproto.PayShopItem | undefined {
    return this.getPayShopItem(shopId, goodsId) ?? undefined;
  }

  protected payShop(shopId: number | string): serverproto.PayShopInfo | undefined {
    return this.rolePay?.shopList.find(({ ShopId }) => ShopId === Number(shopId));
  }

  protected payGood(id: number): CellsOf<'PayGoodCfg'> | undefined {
    const good = PayGoodCFGUtils.getCFGById(id);
    if (!good) logger.error(`[PayData] - id: ${id} is not found in PayGoodCfg`);
    return good;
  }
}

/** For requests whose refusal the player is not told of. A programming error still reaches the log. */
export function ignoreRefusal(error: unknown): void {
  if (!(error instanceof Refusal)) showFailure(error);
}
