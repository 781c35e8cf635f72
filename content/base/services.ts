import { EFreeUse } from '../../src/core/Enums';
import { FunUnlockCfg } from '../adventure/unlocks';
import { cards } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { cardPieceOf } from '../items/items';
import { range } from '../write';

/** The platform's rewarded video. */
const VIDEO = 'reward_video';

/** What is offered for a video (1) or a share (2), in turn, and how often a day. Shares name the content they show. */
export const AdvertisementCfg: ContentRow<'AdvertisementCfg'>[] = (
  [
    [EFreeUse.cartRefresh, '领地', [VIDEO, 'LingDi'], 2],
    [EFreeUse.cardSummon, '抽卡', ['KaPian', VIDEO], 2],
    [EFreeUse.petRefresh, '随从刷新', [VIDEO, 'SuiCong', VIDEO], 3],
    [EFreeUse.guildTask, '公会任务', [VIDEO], 1],
    [EFreeUse.anvilTime, '训练时长', [VIDEO], 8],
    [EFreeUse.onlinePrize, '在线奖励', ['ZhuanPan', VIDEO, VIDEO], 3],
    [EFreeUse.petSeason, '随从赛季', ['Huodong'], 1],
    [EFreeUse.celebration, '开服庆典', ['Huodong'], 3],
    [EFreeUse.cardSeason, '卡片赛季', ['Huodong'], 1],
    [EFreeUse.invitation, '邀请好友', ['YaoQing'], 5],
    [EFreeUse.groupShare, '分享到群', ['Qunfenxiang'], 1],
    [EFreeUse.luckDice, '幸运骰子', ['Huodong'], 1],
    [EFreeUse.talentSummon, '专精', [VIDEO], 2],
    [EFreeUse.bossSweep, '首领战', [VIDEO, VIDEO], 2],
    [EFreeUse.gift, '广告礼包', [VIDEO], 1],
  ] as const
).map(([Id, FunName, ways, Count]) => ({
  Id,
  FunName,
  Behavior: ways.map(way => (way === VIDEO ? 1 : 2)).join(';'),
  Value: ways.join(';'),
  Count,
}));

/** Letters that the server sends, by their ids, with the days that they are kept. */
export const MailCfg: ContentRow<'MailCfg'>[] = (
  [
    [
      1,
      5,
      '新的旅程！',
      '欢迎来到星野！\n这里有会发光的草原、爱切磋的魔物，还有一条护食的黑龙。我们为您备好了补给和一张改名卡，愿星光照亮您的旅途。',
    ],
    [2, 15, '竞技场每日结算奖励', '今日的竞技场已经结算，以下是您的排名奖励，请查收！'],
    [3, 15, '竞技场每周结算奖励', '本周的竞技场已经结算，以下是您的排名奖励，请查收！'],
    [4, 7, '月卡每日奖励补发', '您有未领取的月卡每日奖励，现已为您补发。月卡剩余天数：{0}'],
    [5, 7, '终身卡每日奖励补发', '您有未领取的终身卡每日奖励，现已为您补发。'],
    [6, 30, '随从邮件补发', '随从位已满，小伙伴们先在信里等您，整理后记得来接它们。'],
    [7, 15, '龙巢争霸个人伤害排名结算奖励', '您在昨日的龙巢争霸中伤害排名第{0}，以下是您的奖励，请查收！'],
    [8, 15, '龙巢争霸公会占领奖励', '您的公会成功占领了龙巢，以下是占领奖励，请查收！'],
    [9, 15, '龙巢争霸公会守卫奖励', '您的公会成功守住了龙巢，以下是守卫奖励，请查收！'],
    [10, 15, '钓鱼特权卡每日奖励补发', '您有未领取的钓鱼特权卡每日奖励，现已为您补发。'],
    [11, 15, '累计充值活动奖励补发', '您有未领取的累计充值奖励，现已为您补发。'],
    [12, 15, '累天充值活动奖励补发', '您有未领取的累天充值奖励，现已为您补发。'],
    [13, 15, '无畏之路周战令奖励补发', '您有未领取的周战令奖励，现已为您补发。'],
    [14, 15, '无畏之路月战令奖励补发', '您有未领取的月战令奖励，现已为您补发。'],
    [15, 15, '开荒竞速排行奖励', '您在开荒竞速中排名第{0}，以下是您的奖励，请查收！'],
    [16, 15, '赛季奖励补发', '您有未领取的赛季奖励，现已为您补发。'],
    [17, 15, '赛季排行榜结算奖励', '您在“{0}”中取得了第{1}名的成绩。以下是您的排名奖励，请查收！'],
    [18, 15, '风暴战场周任务奖励', '您有未领取的风暴战场周任务奖励，现已为您补发。'],
    [19, 15, '风暴战场个人每日排名奖励', '您在风暴战场中排名第{0}，以下是您的奖励，请查收！'],
    [20, 15, '风暴战场公会每周排名奖励', '您的公会在风暴战场中排名第{0}，以下是您的奖励，请查收！'],
    [21, 15, '英歌峡谷活动奖励', '英歌峡谷一战，您的公会获得了胜利，以下是胜利奖励，请查收！'],
    [22, 15, '英歌峡谷活动奖励', '英歌峡谷一战虽败犹荣，以下是参与奖励，请查收！'],
    [23, 15, '比斗场结算奖励', '您在比斗场中排名第{0}，以下是您的奖励，请查收！'],
  ] as const
).map(([Id, Time, Title, Text]) => ({ Id, Title, Text, Time }));

/** Runs across the top of the screen when somebody has reason to celebrate. */
export const MarqueeCfg: ContentRow<'MarqueeCfg'>[] = (
  [
    ['首充', '恭喜<color=#ffd409>{Name}</color>开启了冒险之旅，获得首充豪礼！', 1, 0],
    ['月卡', '恭喜<color=#ffd409>{Name}</color>激活月卡，每日补给不断！', 1, 0],
    ['终生卡', '恭喜<color=#ffd409>{Name}</color>激活终身卡，尊享永久特权！', 1, 0],
    ['等级基金', '恭喜<color=#ffd409>{Name}</color>购买等级基金，升级越多收获越多！', 2, 3],
    ['切磋基金', '恭喜<color=#ffd409>{Name}</color>购买切磋基金，铁砧等级越高，收获越多！', 2, 3],
    ['英歌峡谷', '英歌峡谷开始报名啦，请会长或副会长在22点前报名！', 2, 3],
  ] as const
).map(([Type, Text, PlayTime, Time], index) => ({ Id: index + 1, Type, Text, PlayTime, Time }));

const emojis =
  '嘲讽 大笑 害羞 点赞 加油 再见 生气 大哭 惊讶 疑问 酷 睡觉 爱心 亲亲 流汗 无语 委屈 得意 撇嘴 晕 庆祝 干杯 拜托 击掌 偷笑 思考 冲呀 投降 鼓掌 吃瓜 抱抱 幸运'.split(
    ' ',
  );

export const EmojiCfg: ContentRow<'EmojiCfg'>[] = emojis.map((name, index) => ({
  Id: index + 1,
  Icon: `Emoji/anim_${index}_1`,
  Dec: `【${name}】`,
}));

/** Several orders of one kind, such as items with their counts. */
const orders = (Order: string, params: string[]) => params.map(Param => ({ Order, Param }));
const items = (ids: number[], count: number) =>
  orders(
    'addres',
    ids.map(id => `${id} ${count}`),
  );

/** The debug window: prepared commands, and sets of them that are sent one after the other. */
export const GMTool: NonNullable<Content['GMTool']> = {
  GMOrder: (
    [
      ['加道具', 'addres', '1 100'],
      ['加装备', 'addequip', '100101 1'],
      ['冒险进度', 'skiprl', '90010'],
      ['邮件奖励', 'addmail', '1 1:100 2:50'],
      ['转职', 'setjs', '4'],
      ['主线任务跳至', 'setmtask', '40'],
      ['黑龙进度经验', 'addboexp', '1500'],
      ['跳过解锁和引导', 'custom', 'unlock'],
      ['账号登陆', 'relogin', 'test001', '1'],
      ['爬塔跳转层数', 'towerlevel', '50 50'],
      ['权益卡击杀数', 'setpricount', '1 500'],
      ['聚宝盆点数增加', 'cornucopia', '20'],
      ['跑马灯', 'notice', 'hello 1 1'],
      ['开启或结束活动', 'activity', '4001 1'],
      ['开启赛季', 'season', '1'],
      ['赛季积分', 'seasonscore', '10000'],
    ] as const
  ).map(([name, Order, Param, client], index) => ({
    id: `${index + 1}`,
    Des: `${index + 1}.${name}`,
    Order,
    Param,
    ...(client ? { IsClOrder: client } : {}),
  })),
  Sets: [
    { name: '货币宝箱全满', orders: items([1, 2, 3, 4, 9, 10], 9999999) },
    { name: '全测试道具', orders: [...items([100, 102, 103, 104, 151, 152], 999), ...items(range(110, 117), 39999)] },
    {
      name: '一键全套装备',
      orders: orders(
        'addequip',
        range(1, 12).map(slot => `${102200 + slot} 1`),
      ),
    },
    { name: '一键升级', orders: [...orders('setjs', ['52']), ...items([3], 99999999)] },
    {
      name: '全卡片',
      orders: [
        ...orders('unlockrc', ['']),
        ...items(
          cards.map(({ id }) => cardPieceOf(id)),
          9999,
        ),
      ],
    },
    {
      name: '一键解锁',
      orders: [
        ...orders(
          'fununlock',
          FunUnlockCfg.map(({ Id }) => String(Id)),
        ),
        // Those who want everything at once want no introductions to it.
        ...orders('custom', ['unlock']),
      ],
    },
    { name: '全英雄', orders: [...orders('fununlock', ['23']), ...items(range(11001, 11023), 9999)] },
    { name: '清理条件礼包', orders: orders('clearconditionbag', ['']) },
    {
      name: '全神技专精',
      orders: [
        ...orders('fununlock', ['50']),
        ...items(
          range(7001, 7018).map(book => book * 100),
          50,
        ),
      ],
    },
  ].map((set, index) => ({ SetsID: `${index + 1}`, Des: `${101 + index}.${set.name}`, Orders: set.orders })),
};
