/** Heroes, their summon, promotion, heads and player details. */
export const hero: Record<string, string> = {
  RoleInfo_Tips01: '玩家未解锁该功能',
  txt_season_expeditionSuc: '上阵成功',
  txt_herosummon_poptips01: '额外奖励进度未满',
  txt_herosummon_poptips02: '再抽{0}次可跳过动画',
  txt_guaranteed: '40抽必出橙色品质角色 <color=#32e617>({0}/{1})</color>',
  txt_transfer_tips03: '晋升为{0}可领取',
  txt_transfer_tips01: '再晋升<color=#00ab65>{0}</color>次可获得<color=#e58a00>{1}</color>',
  txt_levelup_tips_01: '掉落装备等级范围',
  txt_levelup_tips_02: '功能预告',
  HeroRule:
    '1.集齐英雄碎片即可招募英雄，招募后可随时更换出战英雄。\n2.提升英雄等级可强化被动属性，所有已招募英雄的被动属性同时生效。\n3.突破英雄可提升等级上限，并解锁或强化英雄技能。',
  txt_herosummon_rule:
    '1.每次招募消耗1张招募券，招募到的英雄以10个英雄碎片发放，可用于激活或突破。\n2.连续招募40次，必定获得一位橙色品质英雄；提前获得橙色英雄则重新计数。\n3.每累计招募150次，可额外领取一位随机红色品质英雄。\n4.每次招募都会额外获得英雄币。英雄突破满级后，多余的碎片也会转换为英雄币。\n5.持有终身卡时，还可招募到红色品质英雄惊鸿。',
  txt_herosummon_txt: '每次招募都会增加进度，进度达到150时，可手动领取一位随机红色品质英雄。',
  UI_Rule_RoleInfo:
    '1.攻强、生命、护甲、敏捷是角色的基础属性。\n2.暴击、闪避、连击、反击、眩晕、吸血为战斗属性，影响战斗中的触发概率。\n3.对应的抗性可降低对手的触发概率。',
  UI_Rule_RoleHead:
    '1.招募英雄可解锁对应头像，使用头像道具可解锁特殊头像。\n2.部分头像框可提供额外属性，解锁后即可生效，无需佩戴。\n3.限时头像到期后会自动失效，使用同名道具可延长时间。',
  txt_rolehead: '头像',
  txt_rolehead_frame: '头像框',
  txt_rolehead_platform: '平台头像',
  txt_using: '使用中',
  txt_validity_period: '有效期：',
  txt_permanently_valid: '永久有效',
  txt_left_time: '剩余时间：',
  txt_unlock_count: '已解锁：{num}/{count}',
  UI_Title_RoleInfo: '查看信息',
  UI_Title_RoleHead: '头像',
  txt_robot_tips01: '这是神秘人，不可查询哦',
  txt_transfer_need_level: '角色达到{0}级后即可晋升',
  txt_herosummon_progress: '累计招募，额外领取红色品质英雄',
  txt_attributes_detail: '属性详情',
};
