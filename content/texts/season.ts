import { numbered } from '../rulesText';

const ending = '赛季结束时按积分排名，排名奖励与未领取的奖励通过邮件发放。';
const schedule = '积分达到要求即可领取至宝奖励；领完一轮的六份奖励可打开宝箱，并进入下一轮。';
const cardFight = [
  '最多上阵3张符文卡，每次对战消耗1个对战令牌。令牌不足10个时，每2小时恢复1个。',
  '卡片的生命由品质、等级和阶数决定。对战时每张卡片造成等同于剩余生命的伤害，命中首领弱点时伤害翻倍。',
  '卡片的生命在本赛季内不会恢复，生命耗尽后无法再上阵。',
  '造成的伤害计为积分，召唤符文卡也可按品质获得积分。',
];

/** What all seasons share, the card battles and the talent battle. */
export const season: Record<string, string> = {
  txt_season_unlock_01: '<color=#0fe263>{time}</color><br/>后开启',
  txt_season_unlock_03: '活动时间:<br/><color=#0fe263>{time}</color>',
  txt_free: '免费',
  txt_season_02: '讨伐排名',
  txt_season_03: '排名奖励',
  txt_season_04: '积分排名',
  txt_season_gift_title: '赛季礼包',
  txt_season_gift_tips: '每天都有一份免费补给',
  txt_season_petschedule_tips_07: '首领宝箱进度',
  txt_season_petschedule_tips_10: '首领宝箱',
  txt_season_petschedule_tips_11: '可领取',
  txt_season_cost_tips_2: '首领宝箱',
  txt_season_cardbattle_tab_02: '排名奖励',
  txt_season_cardbattle_tab_03: '挑战任务',
  txt_season_cardbattle_04: '<color=#0fe263>{round}</color>/{count}',
  txt_season_talent_tab_03: '没有可以攻击的专精，先去获取新的专精吧',
  txt_season_talent_tab_04: '攻击失败（{0}）',
  txt_season_talent_tab_05: '邀请券不足',
  txt_season_talent_tab_06: '从专精库随机1~5个进行攻击',
  txt_season_talent_tab_07: '抽取专精可以获取积分',
  SeasonCard_1002: numbered(
    ...cardFight,
    '击退首领可获得击退奖励并进入下一轮。赛季期间用晶石召唤符文卡享8折。',
    ending,
  ),
  Season5_1006: numbered(...cardFight, schedule, ending),
  Season6_1012: numbered(
    '每次攻击消耗1张邀请券。邀请券不足10张时，每2小时恢复1张。',
    '每次从专精库中随机选出1~5个专精攻击木桩，每个专精在本赛季只能攻击一次。',
    '专精的攻击力由品质和等级决定，造成的伤害计为积分；获取专精也可按品质获得积分。',
    `部分训练季设有至宝：${schedule}`,
    ending,
  ),
};
