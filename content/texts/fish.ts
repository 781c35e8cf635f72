const refresh = "是否消耗<img src='ic_res_fishingrefresh'/>*{num}刷新所有未领取的订单？";

/** Fishing. */
export const fish: Record<string, string> = {
  txt_fish_poptips01: '鱼饵替换成功',
  txt_fish_poptips02: '等级达到140级或购买钓鱼特权卡激活',
  txt_fish_poptips03: '购买钓鱼特权卡后可开启垂钓加速',
  txt_fish_poptips04: '垂钓加速需要钓鱼特权，暂未开放',
  txt_fish_poptips05: '渔场等级达到{0}级后解锁',
  txt_fishReward_geted: '今日已领取',
  txt_fish_identification_01: '小型鱼图鉴等级',
  txt_fish_identification_02: '中型鱼图鉴等级',
  txt_fish_identification_03: '大型鱼图鉴等级',
  txt_fish_identification_04: '水生物图鉴等级',
  txt_fish_identification_05: '杂物图鉴等级',
  UI_FishTips01: '当前鱼效果比水族箱中的鱼效果好，是否继续',
  UI_FishTips02: '替换后战力降低，是否继续',
  UI_FishOrder_Refresh01: refresh,
  UI_FishOrder_Refresh02: `<color=#32e617>当前有可领取订单</color>\n${refresh}`,
  UI_Fish_Rule:
    '1.消耗各种鱼饵可在渔场内钓鱼。\n2.钓上的鱼可放入水族箱中展示，或分解获得渔场经验，提升渔场等级。\n3.渔场等级提升后，钓上的鱼等级也相应提升，可解锁更多的副属性。\n4.提升钓竿等级，可提升钓上高品质鱼的概率',
  UI_FishOrder_Rule:
    '1.每日凌晨5点自动刷新所有订单。\n2.随机刷新的订单共5种难度，星数越多，难度越大，各位量力而行哦~\n3.消耗刷新券可直接刷新所有未领取的订单。\n4.高级刷新必出4星及以上订单。',
  UI_FishIdentity_Rule:
    '1.每钓上一种鱼或杂物，即可激活图鉴。\n2.收集足够多种类的鱼或杂物，可激活图鉴属性。\n3.所有图鉴属性叠加生效至角色',
  UI_FishBox_Rule:
    '1.钓上的鱼可放入水族箱中展示。\n2.每个种类默认解锁1个空位，随着水族箱等级提升，可放置更多鱼。\n3.水族箱中所有鱼的加成属性、水族箱等级属性叠加生效',
};
