/** Cards, mounts, partners and talents. */
export const collections: Record<string, string> = {
  txt_talent_tips01: '下一阶段（专精{0}级）:<color=#00AB65>解锁{1}号印记槽</color>',
  txt_talent_tips03: '解锁成功',
  txt_talent_tips04: '升级成功',
  txt_talent_condition01: '获得解锁',
  txt_talent_condition02: '{0}级解锁',
  txt_glyph_poptips01: '替换成功',
  txt_glyph_poptips02: '融合完成',
  txt_glyph_condition01: '集合组合内所有专精可激活',
  txt_glyph_condition02: '组合内专精均达到{0}阶可升级',
  txt_glyph_condition03: '条件未达成',
  PartnerPrivilege_5: '首领战扫荡次数额外增加{0}次',
  PartnerPrivilege_6: '攻击加速',
  PartnerPrivilege_7: '跳过广告',
  PartnerPrivilege_8: '挑战券存储上限+{0}',
  PartnerPrivilege_9: '奇遇{0}次必出神话随从',
  PartnerPrivilege_10: '解锁{0}倍加速战斗',
  PartnerPrivilege_11: '竞技场获胜有{0}%几率获得额外骑术手册',
  PartnerPrivilege_12: '首领战扫荡可额外掉落{0}个体力',
  PartnerPrivilege_13: '随从遣散时返还{0}%灵魂石',
  PartnerPrivilege_14: '分解装备获得金币提升{0}%',
  PartnerPrivilege_15: '每日额外挑战魔王次数+{0}',
  PartnerPrivilege_16: '分解装备获得经验提升{0}%',
  PartnerPrivilege_17: '盛宴位置+{0}',
  PartnerPrivilege_18: '每日盛宴次数+{0}',
  PartnerPrivilege_19: '盛宴获得角色经验+{0}%',
  PartnerPrivilege_20: '盛宴获得伙伴好感度+{0}%',
  PartnerPrivilege_21: '盛宴时间-{0}秒',
  txt_glyph_summon: "是否使用<img src='ic_res_spar'  width=40  height=40/>{0}晶石，领悟{1}条专精？",
  CardRule:
    '1.集齐碎片可激活符文卡，继续投入碎片可提升等级。\n2.上阵的符文卡会在战斗中发挥技能，所有已激活卡片的属性始终生效。\n3.集齐指定卡片可激活卡片组合，获得额外属性。',
  CardSummonRule:
    '1.每次召唤消耗1块祈愿石板。\n2.累计召唤次数越多，召唤等级越高，卡池中的传说与神话卡片越多。\n3.每累计召唤100次，必定额外获得一张神话卡片。\n4.已满级卡片的碎片会在召唤时转化为魔尘。',
  UI_RidingDes:
    '1.使用骑术手册可提升骑术等级，获得属性加成。\n2.骑术达到进阶等级后，使用骑士凭证可晋升，提高全部抗性与坐骑的特殊属性。\n3.解锁坐骑即可永久获得其解锁属性，骑乘属性只在骑乘时生效。\n4.幻化坐骑只改变外观，解锁时获得的属性永久生效。',
  UI_TeamDes:
    '1.晋升职阶后可邀请新的伙伴加入旅团。\n2.赠送礼物可提升伙伴好感度，获得属性与特权。\n3.全体伙伴的好感度之和决定旅团等级，旅团等级带来属性加成与盛宴特权。\n4.每天可邀请伙伴举办盛宴，获得角色经验、好感度与伙伴礼物。\n5.伙伴每隔一段时间会准备一份心意，点击头顶的气泡即可领取。',
};
