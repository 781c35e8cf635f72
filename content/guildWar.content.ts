import { EItemId, EItemType } from '../src/core/Enums';
import { serverproto } from '../src/net/schema';
import { payGoodsOf } from './activity/rows';
import type { Content } from './content';
import { worthOf } from './shop/prices';
import { give } from './write';

const { petexp, petrune, washWater } = EItemId;

const ActivityId = 6001;
/** The box of its gifts. */
const SUPPLIES = 625;

/** Purchases and open orders are kept by the id, which never changes. */
const gifts = (
  [
    [1, 6, 6],
    [2, 30, 25],
    [3, 68, 50],
    [4, 128, 80],
    [5, 198, 100],
    [6, 328, 150],
    [7, 648, 200],
  ] as const
).map(([id, RMB, boxes], i) => ({
  Id: 600000 + id,
  Name: `峡谷礼包${i + 1}`,
  Type: 1,
  RMB,
  BuyReward: give({ spar: 10 * RMB }, [SUPPLIES, boxes]),
  Limit: RMB === 648 ? '1:2' : '1:1',
  ActivityId,
  SortId: i + 1,
  PayGoodId: 8502 + id,
}));

export default {
  // One row for each area. `Num` is its places, 0 for everybody else; `HpNum` the lives of each member.
  ActivityHerosCanyonCfg: [
    { Id: 1, Num: 1, flags: 10 },
    { Id: 2, Num: 3, flags: 7, Buff: '24:200', BuffIcon: 'ic_canyon_buff_01' },
    { Id: 3, Num: 4, flags: 5, Buff: '28:200', BuffIcon: 'ic_canyon_buff_02' },
    { Id: 4, Num: 0, flags: 3 },
  ].map(({ flags, ...area }) => ({ ...area, WinReward: give({ guildWarFlag: flags }), HpNum: 3, ActivityId })),
  ItemCfg: [
    {
      Id: SUPPLIES,
      Name: '峡谷补给箱',
      Quality: 4,
      Describe: '可从中任选一种随从养成物资',
      Icon: 'Items/item_canyon_box',
      MiniIcon: 'Items/item_canyon_box',
      ResType: EItemType.choose_bag,
      NeedRP: '1',
      ComposeItem: [petexp, petrune, washWater].map(choice => worthOf(200, [choice, 1])).join(';'),
    },
  ],
  ActivityGiftCfg: gifts,
  PayGoodCfg: payGoodsOf(gifts, serverproto.PayGoodsType.EPayType_GuildBattleShop),
} satisfies Content;
