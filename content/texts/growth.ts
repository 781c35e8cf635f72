import { numbered } from '../rulesText';

/** Equipment and the bag. */
export const growth: Record<string, string> = {
  txt_reset: '重置',
  txt_pvp_arena_08: '比斗场',
  UI_Title_Mine: '风暴战场',
  UI_Title_WorldBoss: '龙巢争霸',
  txt_level: '{level}级',
  txt_share_success: '分享成功',
  ItemJumpTips01: '该商店未解锁',
  txt_bag_headframe_actived: '前往激活',
  txt_notenough: '可购买次数不足',
  PrivilegeCard_Tips03: '{0}级',
  txt_suit_tips_01: '集齐{0}件{1}后可激活',
  txt_suit_tips_02: '请先激活该套装的任意效果',
  txt_suit_tips_03: '穿戴套装后，套装效果将立即生效，是否穿戴？',
  BattleSpeed_Unlock: '激活月卡，或将掌勺阿福的好感度提升到20级，即可加速战斗',
  txt_herosummonshop_rule: numbered(
    '招募英雄可获得英雄币，用于兑换英雄碎片和名望值。',
    '高级英雄币可兑换橙色及以上品质的英雄碎片。',
  ),
  UI_Title_Mount: '坐骑信息',
  UI_ChestLv_Tips01: '铁砧达到{0}级后，可额外掉落{1}',
  UI_ChestLv_Tips02: '已解锁全部额外掉落',
  txt_item_uselv_enough: '角色达到{0}级后可使用',
};
