/** Battles and their results. */
export const battle: Record<string, string> = {
  txt_battle_start: '战斗开始',
  txt_battle_skip: '跳过',
  txt_battle_combo: '连击',
  txt_battle_counterattack: '反击',
  txt_battle_dodge: '闪避',
  txt_battle_vertigo: '眩晕',
  txt_battle_won: '胜利',
  txt_battle_lost: '战斗失败',
  txt_battle_rewards: '获得奖励',
  txt_battle_no_opponent: '没有找到对手，请稍后再试',
  txt_battle_left: '上次中途离开的战斗，结果已计入',
  txt_battle_no_reply: '网络不稳定，未能确认战斗结果',
  UI_Title_HerosCanyon: '英歌峡谷',
};
