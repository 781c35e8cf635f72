import type { Content } from '../content';
import { conditionPacks } from './conditionPacks';
import { funds } from './funds';
import { itemShops } from './itemShops';
import { offers } from './offers';
import { PayCfg, payGood } from './prices';
import { privilegeCards } from './privilegeCards';
import { sources } from './sources';

const GOLD_MINE_SHOP = 11;

const others: Content = {
  PayGoodCfg: [
    payGood(801, '青铜聚宝盆', GOLD_MINE_SHOP, 0),
    payGood(802, '白银聚宝盆', GOLD_MINE_SHOP, 30),
    payGood(803, '黄金聚宝盆', GOLD_MINE_SHOP, 68),
  ],
  SevendayCfg: ['4:500', '4:1000', '10:200', '6:10', '2:1500', '33:400', '199:1'].map((Reward, index) => ({
    Id: index + 1,
    Reward,
  })),
};

/** The item shops and the offers for money. The `PayGoodCfg` ids below 5000 are taken here. */
export const shop: Content[] = [{ PayCfg }, offers, funds, conditionPacks, privilegeCards, itemShops, sources, others];
