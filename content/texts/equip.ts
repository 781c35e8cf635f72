import { numbered } from '../rulesText';

/** The anvil, the automatic mode and the use of items. */
export const equip: Record<string, string> = {
  txt_equip_firstQuality: '首件{quality}装备',
  UI_ChestLv_Title: '铁砧',
  txt_anvil_currentlv: '当前 {0}级',
  txt_anvil_nextLv: '下一级 {0}级',
  txt_chestlv_time: '冷却中 {0}',
  txt_chestlv_cd: '还在冷却中，稍后可再次免费减少时间',
  txt_chestlv_num: '今日剩余{0}次',
  txt_accelerate_time: '升级时间缩短了{0}',
  txt_anvil_levelup_tips_01: '掉落装备品质',
  txt_anvil_levelup_tips_02: '解锁额外掉落',
  txt_auto_tips02: numbered(
    '自动模式会持续攻击，并分解不满足条件的装备；出现满足条件的装备时，会暂停并等待你的选择。',
    '低于所选品质的装备会被直接分解，来源特殊的装备总是会保留。',
    '选择“同时”，装备需提升战力并符合任一属性条件；选择“或”，满足其一即可。',
    '提高切磋消耗的倍数，一次可获得多件装备；铁砧等级越高，可选的倍数越高。',
  ),
  txt_resolve: '分解',
  txt_resolve_get: '预计可获得',
  txt_renewals: '续时',
  txt_renewals_get: '预计延长时间',
  txt_headframe_poptips: '续时成功',
};
