import { serverproto } from '../../src/net/schema';
import type { Content } from '../content';
import { give } from '../write';
import { conditionPacks } from './conditionPacks';
import { funds } from './funds';
import { itemShops } from './itemShops';
import { offers } from './offers';
import { PayCfg, payGood } from './prices';
import { privilegeCards } from './privilegeCards';
import { sources } from './sources';

const { EPayType_Cornucopia } = serverproto.PayGoodsType;

const others: Content = {
  PayGoodCfg: [
    payGood(801, '青铜聚宝盆', EPayType_Cornucopia, 0),
    payGood(802, '白银聚宝盆', EPayType_Cornucopia, 30),
    payGood(803, '黄金聚宝盆', EPayType_Cornucopia, 68),
  ],
  SevendayCfg: [
    { stamina: 500 },
    { stamina: 1000 },
    { petrune: 200 },
    { runeCard: 10 },
    { spar: 1500 },
    { starInk: 400 },
    { talentBox: 1 },
  ].map((reward, index) => ({ Id: index + 1, Reward: give(reward) })),
};

/** The item shops and the offers for money. The `PayGoodCfg` ids below 5000 are taken here. */
export const shop: Content[] = [{ PayCfg }, offers, funds, conditionPacks, privilegeCards, itemShops, sources, others];
