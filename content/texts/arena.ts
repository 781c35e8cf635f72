import { numbered } from '../rulesText';

/** The arena, the arena across servers and the tower. */
export const arena: Record<string, string> = {
  UI_ArenaRoleDec: numbered(
    '消耗挑战券可以挑战匹配到的对手，获胜可获得竞技积分，排行榜按积分排序。挑战券每2小时恢复1张。',
    '每日21点结算每日排名奖励，通过邮件发放。',
    '每周日21点结算每周排名奖励，随后重置本周的排名。',
    '日志会记录挑战过你的玩家，防守失败可以复仇。',
  ),
  txt_pvp_arena_01: '各服高手每周齐聚比斗场\n周一5点开战，周日21点决出冠军',
  txt_pvp_arena_02: '每周一5点至周日21点',
  txt_pvp_arena_03: '活动倒计时：{time}',
  txt_pvp_arena_05: '参赛区服',
  txt_pvp_arena_07: '上届冠军',
  txt_pvp_arena_09: '比斗场',
  txt_pvp_arena_14: '你还没有获得本届比斗的参赛资格',
  txt_pvp_arena_15: '胜利积分：{score}',
  txt_heros_canyon_32: '挑战次数不足',
  txt_heros_canyon_53:
    '[{guildName1}]{user1}<color=#BB7736>挑战</color>[{guildName2}]{user2}，<color=#00ab65>获得了胜利</color>',
  txt_heros_canyon_54:
    '[{guildName1}]{user1}<color=#BB7736>挑战</color>[{guildName2}]{user2}，<color=#ee0404>遗憾落败</color>',
};
