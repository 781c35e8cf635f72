import { numbered } from '../rulesText';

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
  UI_Fish_Rule: numbered(
    '消耗各种鱼饵可在渔场内钓鱼。',
    '钓上的鱼可放入水族箱中展示，或分解获得渔场经验，提升渔场等级。',
    '渔场等级提升后，钓上的鱼等级也相应提升，可解锁更多的副属性。',
    '提升钓竿等级，可提升钓上高品质鱼的概率',
  ),
  UI_FishOrder_Rule: numbered(
    '每日凌晨5点自动刷新所有订单。',
    '随机刷新的订单共5种难度，星数越多，难度越大，各位量力而行哦~',
    '消耗刷新券可直接刷新所有未领取的订单。',
    '高级刷新必出4星及以上订单。',
  ),
  UI_FishIdentity_Rule: numbered(
    '每钓上一种鱼或杂物，即可激活图鉴。',
    '收集足够多种类的鱼或杂物，可激活图鉴属性。',
    '所有图鉴属性叠加生效至角色',
  ),
  UI_FishBox_Rule: numbered(
    '钓上的鱼可放入水族箱中展示。',
    '每个种类默认解锁1个空位，随着水族箱等级提升，可放置更多鱼。',
    '水族箱中所有鱼的加成属性、水族箱等级属性叠加生效',
  ),
};
