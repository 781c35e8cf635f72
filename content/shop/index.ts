import type { Content, ContentRow } from '../content';
import { give, range } from '../write';

/** Prices in yuan, by the platform's goods. */
const prices = [1, 3, 6, 12, 18, 30, 40, 68, 98, 128, 198, 328, 648, 1998];
const payId = (yuan: number): number => prices.indexOf(yuan) + 1;

/** Kinds of pay shops, numbered as the protocol does. */
const SHOP = { crystals: 2, cards: 3, privileges: 12, mine: 11 } as const;

const crystals: [yuan: number, count: number][] = [
  [6, 60],
  [30, 300],
  [68, 680],
  [98, 980],
  [198, 1980],
  [328, 3280],
  [648, 6480],
  [1998, 19980],
];

interface MonthCard {
  name: string;
  yuan: number;
  was?: number;
  days: number;
  countdown?: number;
  buy: string;
  daily: string;
  desc: string;
}

const cards: MonthCard[] = [
  {
    name: '月卡',
    yuan: 30,
    days: 30,
    buy: give([2, 300]),
    daily: give([2, 100], [4, 200]),
    desc: '战斗加速与每日补给',
  },
  {
    name: '终身卡',
    yuan: 198,
    was: 328,
    days: 0,
    countdown: 259200,
    buy: give([2, 1980]),
    daily: give([2, 100], [20, 1]),
    desc: '跳过广告，并享受永久特权',
  },
  { name: '钓鱼特权卡', yuan: 98, days: 0, buy: give([14, 1000]), daily: give([156, 20]), desc: '自动钓鱼与垂钓加速' },
  {
    name: '双月卡',
    yuan: 40,
    was: 60,
    days: 60,
    countdown: 172800,
    buy: give([2, 600]),
    daily: give([2, 100], [4, 200]),
    desc: '两个月的月卡特权',
  },
  { name: '自动采集免费', yuan: 0, days: 3, buy: '', daily: '', desc: '免费体验自动采集' },
  { name: '自动采集周卡', yuan: 6, days: 7, buy: '', daily: '', desc: '自动采集领地资源' },
  { name: '自动采集月卡', yuan: 18, was: 28, days: 30, buy: '', daily: '', desc: '自动采集领地资源' },
];

const good = (Id: number, Name: string, Type: number, yuan: number): ContentRow<'PayGoodCfg'> => ({
  Id,
  Name,
  Type,
  PayId: payId(yuan),
});

/** Levels of the two privilege cards: fights needed, privilege and daily limit. */
const privilegeLevels: ContentRow<'PrivilegeCardDetailCfg'>[] = [
  { type: 1, fights: [0, 500, 1000, 2000, 3000, 5000, 7000, 10000, 13000, 16000] },
  { type: 2, fights: [0, 1000, 2000, 4000, 6000, 10000, 14000, 20000, 26000, 32000] },
].flatMap(({ type, fights }) =>
  range(1, 10).map(level => ({
    Id: type * 1000 + level,
    Type: type,
    Level: level,
    Unlock: fights[level - 1] ? give([3, fights[level - 1]!]) : '',
    Privilege: type === 1 ? give([26, level < 4 ? 10 : level < 7 ? 20 : 30]) : give([25, 2 * level]),
    Limit: type === 1 ? 500 + 50 * level : 0,
  })),
);

/** What is paid for: crystals, month cards and privilege cards. */
export const shop: Content = {
  PayCfg: prices.map((Price, index) => ({ Id: index + 1, Price, Code: Price })),
  PayGoodCfg: [
    ...crystals.map(([yuan, count], index) => good(201 + index, `${count}晶石`, SHOP.crystals, yuan)),
    ...cards.map(({ name, yuan }, index) => good(301 + index, name, SHOP.cards, yuan)),
    good(4001, '晋升等级权益卡', SHOP.privileges, 6),
    good(4002, '切磋等级加速卡', SHOP.privileges, 30),
    good(801, '小金矿', SHOP.mine, 0),
    good(802, '大金矿', SHOP.mine, 68),
    good(803, '星金矿脉', SHOP.mine, 98),
  ],
  RechargeGoldCfg: crystals.map(([yuan, count], index) => ({
    Id: index + 1,
    Name: `${count}晶石`,
    Type: SHOP.crystals,
    Quality: yuan,
    Icon: `icon_recharge_${yuan}`,
    GetItem: give([2, count]),
    FirstRewards: give([2, count]),
    PayGoodId: 201 + index,
    Condition: yuan === 1998 ? 328 : 0,
  })),
  RechargeMonthCfg: cards.map((card, index) => ({
    Id: index + 1,
    Name: card.name,
    Type: SHOP.cards,
    AddTime: card.days,
    BuyReward: card.buy,
    DayReward: card.daily,
    RMB: card.yuan,
    OriPrice: card.was ?? 0,
    Countdown: card.countdown ?? 0,
    Desc: card.desc,
    MailId: { 1: 4, 2: 5, 3: 10 }[index + 1] ?? 0,
    PayGoodId: 301 + index,
  })),
  PrivilegeCardCfg: [
    {
      Id: 1,
      Name: '晋升等级权益卡',
      Type: 1,
      EntIcon: 'UIMain/ic_quanyika',
      Title: 'UIMainWin/UI_LvRights/title_1',
      Icon: 'UIMainWin/UI_LvRights/card_1',
      BG: 'UIMainWin/UI_LvRights/bg_ygcjb_2',
      DescTitle: '切磋次数越多，<color=#ff9000>升级越快</color>',
      SortId: 1,
      RMB: 6,
      PayGoodId: 4001,
      Fun: 41,
    },
    {
      Id: 2,
      Name: '切磋等级加速卡',
      Type: 2,
      EntIcon: 'UIMain/ic_jiasuka',
      Title: 'UIMainWin/UI_LvRights/title_2',
      Icon: 'UIMainWin/UI_LvRights/card_2',
      BG: 'UIMainWin/UI_LvRights/bg_sgsl_2',
      DescTitle: '铁砧升级时间<color=#ff9000>大幅缩短</color>',
      SortId: 2,
      RMB: 30,
      BuyCondition: '1:5',
      PayGoodId: 4002,
      Fun: 42,
    },
  ],
  PrivilegeCardDetailCfg: privilegeLevels,
  SevendayCfg: ['4:500', '4:1000', '10:200', '6:10', '2:1500', '33:400', '199:1'].map((Reward, index) => ({
    Id: index + 1,
    Reward,
  })),
};
