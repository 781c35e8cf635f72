import { numbered } from '../rulesText';

export const activity: Record<string, string> = {
  txt_sevenday_01: '累计签到7天\n即可获得<color=#ffd409>{name}</color>',
  txt_sevenday_02: '第{day}天',
  txt_sevenday_03: '第{day}天的奖励可以领取了',
  txt_sevenday_04: '已累计签到{day}天',
  txt_signin_tips_02: '<outline color=#000000 width=2><color=#76f4ff>{num}</color>%返利，购买后激活高级奖励</outline>',
  txt_gift_tips_01:
    '<outline color=#000000 width=2>购买一定次数的无畏礼包后可激活豪华奖励\n豪华奖励进度随<color=#0fe263>周战令</color>重置</outline>',
  txt_kaihuang_rule: numbered(
    '活动期间，按通关的冒险关卡进行排名；关卡相同时，先通关者排名靠前。',
    '通关指定关卡可完成竞速任务，领取任务奖励。',
    '活动结束后，排行奖励将通过邮件发放，邮件保留15天，请及时领取。',
  ),
};
