import { TableHelper } from '../core/TableHelper';
import { TimeMgr } from '../core/TimeMgr';
import { supplyPlayer } from '../data/player';
import { RoleData } from '../hero/RoleData';
import { type Properties, serverproto } from '../net/schema';
import { ShopData } from './items/ShopData';
import { PayData } from './pay/PayData';

export const HOUR = 3_600_000;

/** For pictures: a role of some days with money in its purse and these pay records. */
export function sampleShopper(pay: Properties<serverproto.RolePay> = {}): void {
  const now = TimeMgr.Instance.serverTime;
  TimeMgr.Instance.createTime = now - 20 * HOUR;
  Object.assign(RoleData.Instance.rolebase, { spar: 3460, coin: 286400, baseLevel: 64, totalRecharge: 12 });
  supplyPlayer({ isFunUnlock: () => true, serviceStartTime: () => (now - 72 * HOUR) / 1000 });
  PayData.Instance.rolePay = serverproto.RolePay.create(pay);
  PayData.Instance.rolePayactivity = serverproto.RolePayActivity.create({
    firstCharge: { endTime: now + 52 * HOUR },
  });
}

/** For pictures: a shop answers without a server. `bought` are amounts by goods id. */
export function sampleShop(shopId: number, bought: Record<number, number> = {}): void {
  sampleShopper();
  const shopData = serverproto.ShopData.create({
    goodsId: TableHelper.getTableRows('ShopGoodsCfg', shopId, 'ShopId').map(({ config }) => config.Id),
    buyInfo: Object.entries(bought).map(([goodsId, buyNum]) => ({ goodsId: Number(goodsId), buyNum })),
  });
  ShopData.Instance.shopMap.set(shopId, shopData);
  ShopData.Instance.sendShopInfoReq = async () => new serverproto.SCShopInfoAck({ shopData });
}
