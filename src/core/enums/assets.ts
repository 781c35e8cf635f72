/** Asset bundles. A sprite path begins with the name of its bundle ("Items/item_none"). */
export enum RES {
  /** Fonts. */
  Font = 'font',
  /** Sounds and music; a sub-package on the chat platforms. */
  Sound = 'Sound',
  /** The configuration tables, one file each. */
  config = 'config',
  /** Small shared icons. */
  Common = 'Common',
  /** Mount pictures. */
  Mount = 'Mount',
  /** Main-screen sprites. */
  UIMain = 'UIMain',
  /** Window sprites, one folder a window. */
  UIMainWin = 'UIMainWin',
  /** Heads and head frames. */
  Heads = 'Heads',
  /** Monsters of the boss lists. */
  NpcBody = 'NpcBody',
  Job = 'Job',
  /** Equipment icons. */
  Equip = 'Equip',
  /** Large card pictures. */
  Cards_big = 'Cards_big',
  /** Card heads. */
  Cards_ic = 'Cards_ic',
  /** Frames and backgrounds. */
  frame = 'frame',
  /** Every page, window, widget and effect. */
  Prefabs = 'Prefabs',
  /** Skeletons. */
  Spine = 'Spine',
  /** Battle backgrounds. */
  BattleBG = 'BattleBG',
  /** Battle screen sprites. */
  BattleWin = 'BattleWin',
  /** Item icons. */
  Items = 'Items',
  Tower = 'Tower',
  Transfer = 'Transfer',
  /** Hero drawings beside story dialogue. */
  Herodraw = 'Herodraw',
  /** Fish icons. */
  Fish = 'Fish',
  /** Pictures of a bite. */
  FishSpine = 'FishSpine',
  /** Skill icons. */
  Skill = 'Skill',
  /** Suit icons. */
  Suit = 'Suit',
  /** Icons of crystal packs. */
  RechargeIcon = 'RechargeIcon',
  /** Heroes of the summon list. */
  HeroDrawIcon = 'HeroDrawIcon',
}

export const DefaultRes = {
  /** Shown when an item has no icon or its icon fails to load. */
  item_none: 'Items/item_none',
  ic_res_none: 'Common/ic_res_none',
} as const;

export const EFont = {
  /** The font of translated labels that have none of their own. */
  Default: 'main_font',
} as const;

/** Widgets and list cells that code makes by name: paths inside the bundle "Prefabs". */
export const SMALL_PREFEB = {
  MainUITips: 'UI/mainPage/item_tipsNode',
  dropGold: 'Scene/mainPage/item_gold',
  dropExp: 'Scene/mainPage/item_exp',
  item_dropEquip: 'Scene/mainPage/item_dropEquip',
  item_flyEquip: 'Scene/mainPage/item_flyEquip',
  item_pop_hit: 'Scene/battle/item_pop_hit',
  item_pop_heal: 'Scene/battle/item_pop_heal',
  item_pop_pic: 'Scene/battle/item_pop_pic',
  item_pop_crit: 'Scene/battle/item_pop_crit',
  item_bag: 'UI/mainPage/window/bag/item_bag',
  item_bag_choose: 'UI/mainPage/window/bag/item_bag_choose',
  item_bag_choose_big: 'UI/mainPage/window/bag/item_bag_choose_big',
  item_bag_tips: 'UI/mainPage/window/bag/item_bag_tips',
  item_mail: 'UI/mainPage/window/mail/item_mail',
  item_redpoint: 'UI/common/item_redpoint',
  item_equip: 'UI/common/item_equip',
  item_tools: 'UI/common/item_tools',
  item_slider: 'UI/common/item_slider',
  item_toolsUnlock: 'UI/common/item_toolsUnlock',
  item_finger: 'UI/common/item_finger',
  item_skillTag: 'UI/common/item_skillTag',
  UI_NetTipDialog: 'UI/common/UI_NetTipDialog',
  item_attributePackage: 'UI/common/item_attributePackage',
  UI_Mask: 'UI/common/UI_Mask',
  item_li: 'UI/common/select/item_li',
  item_towerBuff: 'UI/tower/item_towerBuff',
  item_towerChooseBuff: 'UI/tower/item_towerChooseBuff',
  item_rank: 'UI/common/rank/item_rank',
  item_card: 'UI/mainPage/window/card/item_card',
  item_carry: 'UI/mainPage/window/card/item_carry',
  item_card_probability_quality: 'UI/mainPage/window/card/item_card_probability_quality',
  item_card_probability: 'UI/mainPage/window/card/item_card_probability',
  item_carry_card: 'UI/mainPage/window/card/item_carry_card',
  item_carry_level: 'UI/mainPage/window/card/item_carry_level',
  item_war_card: 'UI/mainPage/window/card/item_war_card',
  item_car: 'UI/mainPage/window/territory/item_car',
  item_car_up: 'UI/mainPage/window/territory/item_car_up',
  item_car_down: 'UI/mainPage/window/territory/item_car_down',
  item_territory_manage: 'UI/mainPage/window/territory/item_territory_manage',
  item_territory_explore: 'UI/mainPage/window/territory/item_territory_explore',
  item_territory_explore_tool: 'UI/mainPage/window/territory/item_territory_explore_tool',
  item_territory_log: 'UI/mainPage/window/territory/item_territory_log',
  item_territory_peon: 'UI/mainPage/window/territory/item_territory_peon',
  item_territory_autoRow: 'UI/mainPage/window/territory/autoMode/item_territory_autoRow',
  item_valuePack: 'UI/mainPage/window/pay/item_valuePack',
  item_sparShop: 'UI/mainPage/window/pay/item_sparShop',
  item_equity_month: 'UI/mainPage/window/pay/item_equity_month',
  item_equity_life: 'UI/mainPage/window/pay/item_equity_life',
  item_equity_fish: 'UI/mainPage/window/pay/item_equity_fish',
  item_pay_gift: 'UI/mainPage/window/pay/item_pay_gift',
  item_fish_box_level: 'UI/mainPage/window/fish/item_fish_box_level',
  item_fish_illustrated: 'UI/mainPage/window/fish/item_fish_illustrated',
  item_fish_illustrated_level: 'UI/mainPage/window/fish/item_fish_illustrated_level',
  item_fish_oldfish: 'UI/mainPage/window/fish/item_fish_oldfish',
  item_fish_newfish: 'UI/mainPage/window/fish/item_fish_newfish',
  item_fish_tank_1: 'UI/mainPage/window/fish/item_fish_tank_1',
  item_fish_tank_2: 'UI/mainPage/window/fish/item_fish_tank_2',
  item_fish_tank_3: 'UI/mainPage/window/fish/item_fish_tank_3',
  item_fish_tank_4: 'UI/mainPage/window/fish/item_fish_tank_4',
  item_fish_weather: 'UI/mainPage/window/fish/item_fish_weather',
  item_fish_bait: 'UI/mainPage/window/fish/item_fish_bait',
  item_fish_rod: 'UI/mainPage/window/fish/item_fish_rod',
  item_fish_order: 'UI/mainPage/window/fish/item_fish_order',
  item_fish_order_task: 'UI/mainPage/window/fish/item_fish_order_task',
  item_fish_spine: 'UI/mainPage/window/fish/rod/item_fish_spine',
  item_hero_chose: 'UI/mainPage/window/hero/item_hero_chose',
  item_hero_buff: 'UI/mainPage/window/hero/item_hero_buff',
  item_hero_skills: 'UI/mainPage/window/hero/item_hero_skills',
  item_hero_skill: 'UI/mainPage/window/hero/item_hero_skill',
  item_chapterAward: 'UI/mainPage/window/chapter/item_chapterAward',
  item_suit_tips: 'UI/mainPage/window/equip/item_suit_tips',
  item_airship: 'UI/mainPage/window/online/item_airship',
  item_propsGetWays: 'UI/common/propGetWays/item_propsGetWays',
  item_propsGetWays_bag: 'UI/common/propGetWays/item_propsGetWays_bag',
  item_season_talent_preview: 'UI/mainPage/window/season/season6/item_season_talent_preview',
} as const;

/** Effects that code makes by name: paths inside the bundle "Prefabs". */
export const SMALL_EFFECT = {
  chestfire: 'Effect/chestfire',
  newQuality: 'Effect/newQuality',
  item_firstQuality: 'UI/mainPage/item_firstQuality',
  /** A folder: append "eqcolor" and the quality as two digits. */
  equip: 'Effect/equip/',
  item_powerChange: 'UI/mainPage/item_powerChange/item_powerChange',
  item_powerChange_powerNum: 'UI/mainPage/item_powerChange/item_powerChange_powerNum',
  itembackground: 'UI/common/itemframe/itembackground',
  itemframe1: 'UI/common/itemframe/itemframe1',
  itemframe2: 'UI/common/itemframe/itemframe2',
  dropGold: 'Scene/mainPage/item_gold',
  dropExp: 'Scene/mainPage/item_exp',
  item_fishingexp: 'UI/mainPage/window/fish/effect/item_fishingexp',
  item_fish_water1: 'UI/mainPage/window/fish/effect/shuihua01',
  item_fish_water2: 'UI/mainPage/window/fish/effect/shuihua02',
  item_fish_water3: 'UI/mainPage/window/fish/effect/shuihua03',
  item_UIeffect_levelUp: 'UI/common/item_UIeffect_levelUp',
  item_card_summon_particle: 'UI/mainPage/window/card/item_card_summon_particle',
  item_ball_effect: 'UI/mainPage/window/season/season6/item_ball_effect',
  item_boom_effect: 'UI/mainPage/window/season/season6/item_boom_effect',
} as const;
