import { numbered } from '../rulesText';

/** The world boss. Its older texts are in `challenges.ts`. */
export const worldBoss: Record<string, string> = {
  UI_WorldBossRankReward: '伤害排行奖励',
  txt_worldboss_hp_zero: '首领已虚弱，无法鼓舞',
  txt_worldboss_anger: '怒火',
  txt_worldboss_defends: '防守',
  txt_worldboss_defends_next: '明日防守',
  UI_Rule_WorldBoss: numbered(
    '每天可挑战首领3次，单场伤害越高，获得的奖励越多。',
    '伤害先抵消怒火护盾，再减少怒火；公会成员同时为公会赢得贡献值。',
    '每日5点结算，按个人伤害排名通过邮件发放奖励。',
    '古龙盘踞时，贡献值最高的公会将占领龙巢，次日由其会长担任首领。',
    '防守公会的成员挑战或鼓舞，可为首领增加怒火护盾。',
    '结算时怒火未耗尽则守卫成功，最多连守3天；否则由贡献值最高的其他公会接手。',
  ),
};
