import { numbered } from '../rulesText';

/** The luck dice and the time-limited gift packs. */
export const luckTexts: Record<string, string> = {
  txt_luckydice_poptips02: '投掷骰子中...',
  txt_luckydice_tips03:
    '每投掷1个骰子，积分+1；当积分到达300时，可获得1次【自由移动】机会！\n【自由移动】：使用后，扣除300积分，整个棋盘激活，玩家可自由选择移动到除起点、奖励为空格外的任意位置，且不消耗骰子，立即获得该格子奖励。',
  txt_luckydice_tips08: '活动<color=#0fe263>{0}</color>后结束',
  txt_luckydice_tips09: '<color=#0fe263>{0}</color>后任务重置',
  txt_luckydice_tips07: '自由移动状态已取消',
  txt_luckydice_poptips01: '再掷{0}个骰子可跳过动画',
  txt_luckydice_tips06: '当前位置无法到达',
  txt_luckydice_tips04: '是否确认消耗1次【自由移动】机会，前往当前选中格子，获得<color=#8d562c>{0}</color>？',
  txt_luckydice_tips01: [
    '一、幸运骰子',
    numbered(
      '消耗幸运骰子投掷，棋子按点数前进，并获得所停格子的奖励。',
      '标有“限量”的格子只能获得有限次奖励，领完后停在该格不再获得奖励。',
      '累计投掷达到指定次数，可领取额外奖励；活动结束时未领取的将通过邮件补发。',
    ),
    '二、自由移动',
    '每投掷1个骰子获得1积分。消耗300积分可移动到任意仍有奖励的格子，立即获得该格奖励。',
    '三、获得骰子',
    numbered(
      '完成每日任务、领取或购买幸运礼包可获得骰子，任务与礼包每日5点重置。',
      '活动结束时，剩余的骰子会自动投出，奖励通过邮件发放；积分保留到下次活动。',
    ),
  ].join('\n'),
  txt_luckydice_empty: '该格奖励已领完',
  txt_timelimit_gift_01: '活动剩余时间：<color=#00A95F>{time}</color>',
  txt_timelimit_gift_02: '自选道具',
  txt_timelimit_gift_03: '请先选择一个道具',
  txt_timelimit_gift_04: '请先选好全部自选道具',
};
