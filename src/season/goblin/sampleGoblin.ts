import { TableHelper } from '../../core/TableHelper';
import { serverproto } from '../../net/schema';
import { ShopData } from '../../shop/items/ShopData';
import { enterSampleSeason } from '../core/sampleSeason';
import { G_SeasonGoblinData } from './SeasonGoblinData';

/** For pictures: a goblin season with two tiers claimed and a third reached. */
export function enterSampleGoblin(): void {
  enterSampleSeason(1015, {
    spar: { activityId: 1015, sparCount: 3860, rewardLevel: { 101501: true, 101502: true } },
  });
  const { shopId } = G_SeasonGoblinData;
  const goodsId = TableHelper.getTableRows('ShopGoodsCfg', shopId, 'ShopId').map(({ config }) => config.Id);
  ShopData.Instance.shopMap.set(shopId, new serverproto.ShopData({ goodsId }));
}
