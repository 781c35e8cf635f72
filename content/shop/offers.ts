import {
  BASE_ATTR,
  EChargeType,
  EItemType,
  ERechargeGiftType,
  PayGoodsQuota,
  PayGoodsType,
} from '../../src/core/Enums';
import type { Content, ContentRow } from '../content';
import { levelFactor, start } from '../growth/curve';
import { give } from '../write';
import { CRYSTALS_A_YUAN, packFor, payGood } from './prices';

const { EPayType_FirstCharge, EPayType_Gold, EPayType_MonthCard, EPayType_GiftBag } = PayGoodsType;

/** Id and yuan. What players have bought is kept by the ids of these lists, which therefore never change. */
const crystalPacks = [
  [1, 6],
  [2, 30],
  [3, 68],
  [4, 98],
  [5, 198],
  [6, 328],
  [7, 648],
  [8, 1998],
] as const;

const RechargeGoldCfg = crystalPacks.map(([Id, yuan]) => ({
  Id,
  Name: `${yuan * CRYSTALS_A_YUAN}晶石`,
  Type: EPayType_Gold,
  Quality: yuan,
  Icon: `icon_recharge_${yuan}`,
  GetItem: give({ spar: yuan * CRYSTALS_A_YUAN }),
  FirstRewards: give({ spar: yuan * CRYSTALS_A_YUAN }),
  PayGoodId: 200 + Id,
  Condition: yuan === 1998 ? 328 : 0,
}));

const monthCard = { RMB: 30, DayReward: give({ stamina: 500 }), Desc: 'RechargeMonth1', MailId: 4, Marquee: 2 };

/** The server's `granted` (features/shop/cards.ts) holds what the texts in `Desc` promise. */
const RechargeMonthCfg = [
  { Id: 1, ...monthCard, Name: '月卡', Value: 6000, AddTime: 30, BuyReward: give({ spar: 300 }, [303, 1]) },
  {
    Id: 2,
    Name: '终身卡',
    RMB: 198,
    OriPrice: 328,
    Value: 16000,
    Countdown: 259200,
    BuyReward: give({ spar: 3280 }, [602, 1]),
    DayReward: give({ spar: 100, stamina: 500, heroDrawTicket: 2 }),
    Desc: 'RechargeMonth2',
    MailId: 5,
    Marquee: 3,
  },
  {
    Id: 3,
    Name: '钓鱼特权卡',
    RMB: 98,
    OriPrice: 328,
    PercentOff: 3,
    BuyReward: give({ spar: 980 }),
    DayReward: give({ bait01: 20, fishingcoin: 10, fishingrefresh: 1 }),
    Desc: 'RechargeMonth3',
    MailId: 10,
  },
  {
    Id: 4,
    ...monthCard,
    Name: '双月卡',
    RMB: 40,
    OriPrice: 2 * monthCard.RMB,
    Value: 7800,
    Countdown: 172800,
    AddTime: 60,
    BuyReward: give({ spar: 600 }, [303, 2]),
  },
  { Id: 5, Type: 5, Name: '自动采集免费', RMB: 0, AddTime: 3 },
  { Id: 6, Type: 5, Name: '自动采集周卡', RMB: 6, AddTime: 7, BuyReward: give({ spar: 60 }) },
  { Id: 7, Type: 5, Name: '自动采集月卡', RMB: 18, OriPrice: 28, AddTime: 30, BuyReward: give({ spar: 180 }) },
].map(card => ({ Type: EPayType_MonthCard, ...card, PayGoodId: 400 + card.Id }));

const lifeFrame = { Id: 602, Name: '永恒之环', Icon: 'Heads/HeadFrame_307' };

/** The first tier's weapon has the strength of this level, whatever the level of its owner. */
const BLADE_LEVEL = 30;
const BLADE = 300101;

const blade: ContentRow<'EquipCfg'> = {
  Id: BLADE,
  Name: '寒铁之刃',
  Quality: 5,
  EquipType: 1,
  Icon: 'Equip/ic_frost_blade',
  // The automatic mode must not break down what was paid for.
  IsSpecial: 1,
  EquipLv: BLADE_LEVEL,
  BaseAttrValue: (
    [
      [BASE_ATTR.baseMaxHp, start.maxHp * 0.06],
      [BASE_ATTR.baseAtk, start.atk * 0.14],
      [BASE_ATTR.baseDef, start.def * 0.06],
      [BASE_ATTR.baseAgi, start.agi * 0.06],
    ] as const
  )
    .map(([attribute, first]) => [attribute, ...Array(2).fill(Math.ceil(first * levelFactor(BLADE_LEVEL)))].join(':'))
    .join(';'),
  AddAttrValue: `${BASE_ATTR.critRate}:60:60;${BASE_ATTR.reCritRate}:20:20`,
};

const tier = (Id: number, RMB: number, Value: number, GiftDesc: string, GiftName: string, days: string[]) => ({
  Id,
  Name: `${RMB}元首充礼包`,
  Type: EChargeType.firstPay,
  RMB,
  Value,
  GiftDesc,
  GiftName,
  BuyRewardOne: days[0],
  BuyRewardTwo: days[1],
  BuyRewardThree: days[2],
  SortId: Id,
});

const RechargeFirstCfg = [
  tier(1, 6, 5100, `赠${BLADE_LEVEL}级橙武`, '【传说】寒铁之刃', [
    give([BLADE, 1], { spar: 60, stamina: 600 }),
    give({ spar: 100, stamina: 600, speedcrystal: 10 }),
    give({ spar: 200, stamina: 800, heroDrawTicket: 2 }),
  ]),
  tier(2, 18, 3000, '赠幻化坐骑', '糖果云朵', [
    give([200, 1], { spar: 180, stamina: 1000 }),
    give({ spar: 200, mountManual: 30, runeCard: 2 }),
    give({ spar: 300, ridingCredential: 5, runeCard: 3 }),
  ]),
  tier(3, 30, 4300, '赠强力随从', '【传说】踏云', [
    give([2401, 1], { spar: 300, stamina: 1500 }),
    give({ spar: 300, petexp: 2000, heroDrawTicket: 3 }),
    give({ spar: 500, petrune: 300, heroDrawTicket: 5 }),
  ]),
  {
    Id: 5,
    Name: '次充礼包',
    Type: EChargeType.SecondPay,
    RMB: 30,
    Value: 2800,
    BuyRewardOne: give([1504, 20], { spar: 300, stamina: 1000 }),
  },
  { Id: 7, Name: '首充全部礼包', Type: EChargeType.firstPayDiscount, RMB: 30, GiftId: '1;2;3' },
  {
    Id: 9,
    Name: '一元换购',
    Type: EChargeType.oneRMBPay,
    RMB: 1,
    Price: 120,
    BuyRewardOne: give({ petBox: 1 }),
    GiftDesc: '自选以下',
    GiftName: '任意传说随从',
    Icon: 'img_firstbuy_30_npc',
    BG: 'img_firstbuy_30_bg',
  },
].map(row => ({ ...row, PayGoodId: 100 + row.Id }));

const { day, week, life } = PayGoodsQuota;
const FROM_THE_FIRST_DAY = '3;1;00:00:00;9999;00:00:00';

type Bag = [id: number, name: string, yuan: number, quota: number, limit: number, unlock: number, reward: string];

/**
 * Purchases and open orders are kept by the id, which therefore never changes: a new bag takes a new one, wherever it
 * stands. 16 and 17 belong to the workers' bags.
 */
const gifts: Bag[] = [
  [1, '每日免费礼包', 0, day, 1, 0, give({ spar: 20, stamina: 100, coin: 2000 })],
  [2, '体力小礼包', 6, day, 1, 0, packFor(6, { stamina: 3, speedcrystal: 1 })],
  [3, '体力大礼包', 30, day, 1, 0, packFor(30, { stamina: 3, speedcrystal: 1 })],
  [4, '体力豪华礼包', 128, day, 99, 0, packFor(128, { stamina: 3, speedcrystal: 1 })],
  [5, '祈愿礼包', 30, day, 1, 10, packFor(30, { runeCard: 1 })],
  [6, '祈愿豪华礼包', 98, week, 1, 10, packFor(98, { runeCard: 3, mountManual: 1 })],
  [7, '随从养成礼包', 18, day, 1, 8, packFor(18, { petexp: 3, petrune: 1 })],
  [8, '随从召唤礼包', 68, day, 1, 8, packFor(68, { petrune: 3, petexp: 1 })],
  [9, '坐骑养成礼包', 30, day, 1, 3, packFor(30, { mountManual: 3, speedcrystal: 1 })],
  [10, '领地建设礼包', 30, week, 1, 4, packFor(30, { beastbones: 3, homematerials: 1 })],
  [11, '英雄招募礼包', 98, week, 1, 22, packFor(98, { heroDrawTicket: 3, fame: 1 })],
  [12, '钓鱼补给礼包', 30, day, 1, 11, packFor(30, { bait01: 3, iron: 1, fishingcoin: 1 })],
  [13, '随从豪华礼包', 328, week, 99, 66, packFor(328, { petrune: 3, petexp: 1, washWater: 1 })],
  [14, '专精礼包', 30, day, 1, 50, packFor(30, { starInk: 1 })],
  [15, '专精豪华礼包', 198, week, 1, 50, packFor(198, { starInk: 3, runeCard: 1 })],
];

const RechargeGiftCfg = [
  ...gifts.map(([Id, Name, RMB, quota, limit, unlock, BuyReward]) => ({
    Id,
    Name,
    RMB,
    BuyReward,
    Condition2: unlock ? `1:${unlock}` : '',
    Limit: `${quota}:${limit}`,
    Type: ERechargeGiftType.type_1,
    PayGoodId: 500 + Id,
  })),
  ...[
    { Id: 1001, RMB: 1, BuyReward: give({ beastbones: 300 }), PayGoodId: 516 },
    { Id: 1002, RMB: 6, BuyReward: give({ beastbones: 600 }), PayGoodId: 517 },
  ].map(gift => ({ ...gift, Name: '苦工限定礼包', Limit: `${life}:1`, Type: ERechargeGiftType.type_2 })),
].map((gift, index) => ({ Condition1: FROM_THE_FIRST_DAY, ...gift, SortId: index + 1 }));

const banners: [id: number, name: string, picture: string, fund?: number, marquee?: number][] = [
  [1, '充值', 'crystals'],
  [2, '双卡特权', 'cards'],
  [4, '超值礼包', 'gifts'],
  [5, '等级基金', 'fund_1', 1, 4],
  [6, '冒险基金', 'fund_2', 2],
  [7, '切磋基金', 'fund_3', 3, 5],
  [8, '地下城基金', 'fund_4', 4],
  [9, '钓鱼基金', 'fund_5', 5],
];

/** Crystal packs, cards, the first charge and gift bags, and the list of banners that leads to them. */
export const offers: Content = {
  RechargeGoldCfg,
  RechargeMonthCfg,
  RechargeFirstCfg,
  RechargeGiftCfg,
  RechargeCfg: banners.map(([Id, Name, picture, Type, Marquee]) => ({
    Id,
    Name,
    Bannerbg: `banner_${picture}`,
    BannerIcon: `icon_${picture}`,
    SortId: Id,
    Type,
    Marquee,
  })),
  PayGoodCfg: [
    ...RechargeFirstCfg.map(({ PayGoodId, Name, RMB }) => payGood(PayGoodId, Name, EPayType_FirstCharge, RMB)),
    ...RechargeGoldCfg.map(({ PayGoodId, Name, Quality }) => payGood(PayGoodId, Name, EPayType_Gold, Quality)),
    ...RechargeMonthCfg.map(({ PayGoodId, Name, RMB }) => payGood(PayGoodId, Name, EPayType_MonthCard, RMB)),
    ...RechargeGiftCfg.map(({ PayGoodId, Name, RMB }) => payGood(PayGoodId, Name, EPayType_GiftBag, RMB)),
  ],
  EquipCfg: [blade],
  HeadFrameCfg: [{ ...lifeFrame, Desc: '购买终身卡后获得', Attribute: '24:30', Unlock: lifeFrame.Id }],
  ItemCfg: [
    {
      ...lifeFrame,
      ResType: EItemType.head_frame,
      Quality: 5,
      MiniIcon: lifeFrame.Icon,
      Describe: '使用后可解锁同名头像框',
      ItemJump: '15',
    },
  ],
};
