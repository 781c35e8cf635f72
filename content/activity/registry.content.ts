import { EUnlockId, EAcitivityType as Kind } from '../../src/core/Enums';
import type { Content } from '../content';

type Activity = [id: number, kind: Kind, name: string, title: string, banner: string];

/** When each of them runs is the server's matter: `server/features/activity/calendar.ts`. */
const activities: Activity[] = [
  [2001, Kind.RECHARGE_ACCUMULATE, '累计充值', 'charge_total', 'charge_total01'],
  [2002, Kind.RECHARGE_ACCUMULATE, '累计充值', 'charge_total', 'charge_total02'],
  [2003, Kind.RECHARGE_ACCUMULATE_DAY, '累天充值', 'charge_days', 'charge_total03'],
  [2004, Kind.RECHARGE_ACCUMULATE, '累计充值', 'charge_total', 'charge_total04'],
  [3001, Kind.PASS_WEEK, '随从周战令', 'fearless_road', 'fearless_road_pet'],
  [3002, Kind.PASS_WEEK, '符文周战令', 'fearless_road', 'fearless_road_card'],
  [3003, Kind.PASS_MONTH, '无畏月战令', 'fearless_road', 'fearless_road_01'],
  [3004, Kind.TASK, '挑战任务', 'dare_task', 'fearless_road_04'],
  [3005, Kind.SIGNIN, '福利签到', 'benefit_signin', 'fearless_road_03'],
  ...[3006, 3007, 3008].map((id): Activity => [id, Kind.GIFT, '无畏礼包', 'fearless_giftpack', 'fearless_road_02']),
  [3009, Kind.PASS_WEEK, '专精周战令', 'fearless_road', 'fearless_road_talent'],
  [4001, Kind.CELEBRATION, '开服庆典', 'celebration', 'celebration'],
  [4002, Kind.OPENING, '开荒竞速', 'opening', 'opening'],
  ...[5001, 5004].flatMap((id): Activity[] => [
    [id, Kind.LUCK, '随从幸运棋', 'luck_dice', 'luck_pet'],
    [id + 1, Kind.LUCK, '卡片幸运棋', 'luck_dice', 'luck_card'],
    [id + 2, Kind.LUCK, '专精幸运棋', 'luck_dice', 'luck_talent'],
  ]),
  [6001, Kind.HEROS_CANYON, '英歌峡谷', '', ''],
  [7001, Kind.CARD_CALL, '卡片千抽', 'card_call', 'card_call'],
];

/** The time-limited gift packs, 8001 to 8008: the activity's name, and the short one of its icon. */
const giftPacks = [
  ['坐骑活动礼包', '坐骑礼包'],
  ['英雄活动礼包', '英雄礼包'],
  ['双子座头像活动礼包', '双子礼包'],
  ['巨蟹座头像活动礼包', '巨蟹礼包'],
  ['枭兽宝宝头像礼包', '枭兽礼包'],
  ['六一狂欢自选礼包', '自选礼包'],
  ['端午福袋', '端午福袋'],
  ['猛犸象坐骑礼包', '猛犸礼包'],
] as const;

type Entrance = [id: number, name: string, sort: number, priority?: number, activity?: number, unlock?: number];

/** Entrances without a function here have theirs in `src/activity/column/entranceRules.ts`. */
const entrances: Entrance[] = [
  [1001, '首充', 100, 10],
  [1008, '开荒礼包', 101, 20],
  [1002, '充值', 200, 40],
  [1003, '商店', 300],
  [1004, '充值奖励', 400, 60],
  [1013, '一元购', 401, 21],
  [1010, '开服庆典', 450, 50],
  [1011, '开荒竞速', 451, 51],
  [1014, '七日签到', 452],
  [1017, '英歌峡谷', 480],
  [1015, '双卡特权', 499],
  [1005, '无畏之路', 500, 70],
  [1009, '福利', 501],
  [1012, '幸运骰子', 510, 71],
  [1006, '条件礼包', 600, 80],
  [1016, '苦工礼包', 601],
  [1018, '卡片千召', 650],
  [3001, '卡片千抽', 651, 0, 9001, EUnlockId.seasons],
  [3002, '英雄百抽', 652, 0, 9002, EUnlockId.seasons],
  [1007, '征程', 700],
  ...giftPacks.map(([, name], i): Entrance => [2001 + i, name, 701 + i, 0, 8001 + i, EUnlockId.timeLimitedGifts]),
];

const pictures = (title: string, banner: string) => ({
  TitlePic: title && `title_${title}`,
  Banner: banner && `img_banner_${banner}`,
});

export default {
  ActivityCfg: activities.map(([Id, Type, Name, title, banner]) => ({
    Id,
    Name,
    ...pictures(title, banner),
    Type,
    TimeType: 2,
  })),
  ActivityNewCfg: [
    ...giftPacks.map(([Name], i) => ({ Id: 8001 + i, Name, Type: Kind.TIME_LIMITED_GIFT })),
    { Id: 9001, Name: '卡片千抽', ...pictures('card_call', 'card_call_new'), Type: Kind.CARD_CALL_NEW, SubType: 1 },
    { Id: 9002, Name: '英雄百抽', ...pictures('hero_call', 'hero_call'), Type: Kind.CARD_CALL_NEW, SubType: 2 },
  ].map(row => ({ ...row, TimeType: 1 })),
  ActivityEntCfg: entrances.map(([Id, Name, SortId, PrioritizeSort, ActivityId, FunUnlockId]) => ({
    Id,
    Name,
    Icon: `ic_activity_${Id}`,
    SortId,
    PrioritizeSort,
    ActivityId,
    FunUnlockId,
  })),
} satisfies Content;
