import { numbered } from '../rulesText';

const schedule = '积分达到要求即可领取至宝奖励；领完一轮的六份奖励可打开宝箱，并进入下一轮。';

/** The pet schedule, the goblin season and the pet crusade. */
export const crusade: Record<string, string> = {
  txt_season_petschedule_tab_02: '讨伐',
  txt_season_petschedule_tips_01: '<color=#0fe263>{time}</color>后结算讨伐积分',
  txt_season_petschedule_tips_05: '当前没有宠物~',
  txt_season_petschedule_tips_06: '宠物选择',
  txt_season_petschedule_tips_09: '每消耗100灵魂石\n可兑换3000积分',
  txt_season_petschedule_tips_12: '获取宠物',
  txt_season_petschedule_tips_17: '兑换成功，积分+{score}',
  txt_season4_tips_01: '派随从讨伐或<u>召唤随从</u>都可获得积分',
  Season4_1004: numbered(
    '把随从派到讨伐位上，每5分钟按随从的品质结算一次积分；特性与首领弱点相同的随从积分翻倍。',
    '结算的积分需要手动领取。积分越高，开放的讨伐位越多，最多12个。',
    '参赛期间每消耗100灵魂石，可在至宝页兑换3000积分。',
    schedule,
    '赛季结束时自动领取已结算的积分并排名，排名奖励与未领取的奖励通过邮件发放。',
  ),
  Season3_1003: numbered(
    '参赛期间在任何地方消耗的晶石都会计入进度。',
    '进度达到要求即可领取该层奖励；领完六层可打开秘宝宝箱，并进入下一轮，共8轮。',
    '黑市每天有一份免费礼包，其余商品限量打折出售。',
    '部分赛季设有排名，按消耗的晶石排序。排名奖励与未领取的奖励在活动结束后通过邮件发放。',
  ),
  SeasonPet_1001: numbered(
    '用公正徽章解锁远征首领和栏位，再派随从前往讨伐。徽章来自任务和礼包，没用完的会留到下一次远征。',
    '每5分钟按随从的品质结算一次补给；特性与首领弱点相同的随从收益翻倍。快速讨伐可立即获得1小时的收益。',
    '上交补给可获得远征积分。每个人的补给价格不同，每4小时变化一次；也可以按公会成员的价格上交。',
    '远征积分可在宝库抽奖，抽奖不影响排名。每40次抽奖内必得一份限量大奖，抽完为止。',
    '赛季结束时，剩余补给按自己当时的价格自动上交，剩余积分每满20000自动抽奖1次；奖品与排名奖励通过邮件发放。',
  ),
};
