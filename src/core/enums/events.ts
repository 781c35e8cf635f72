/**
 * Ids of the client events on the game bus. They are compared by value,
 * so every id is unique across all enumerations of this file but `DATA_CHANGE` and `E_SHARE_BEHAVIOR`.
 */

/** Events that several features share. */
export enum COMMON_MSG {
  /** A touch began on the guide overlay. */
  CLICK_START = 'CLICK_START',
  /** A guided click ended. Argument: what was clicked. */
  CLICK = 'COMMON_CLICK',
  /** Coins were gained by breaking down equipment. Argument: how many. */
  MONEY_CHANGE = 'COMMON_MONEY_CHANGE',
  /** The coin count changed otherwise. Argument: the difference. */
  MONEY_RESET = 'COMMON_MONEY_RESET',
  /** Arguments: experience gained, new total. */
  EXP_CHANGE = 'COMMON_EXP_CHANGE',
  EXP_RESET = 'COMMON_EXP_RESET',
  SPAR_CHANGE = 'COMMON_SPAR_CHANGE',
  STONE_CHANGE = 'COMMON_STONE_CHANGE',
  /** Currencies changed. No argument. Merged. */
  RES_CHANGE = 'COMMON_RES_CHANGE',
  /** Some feature data changed. First argument: a kind of `DATA_CHANGE`. Merged per kind. */
  DATA_CHANGE = 'COMMON_DATA_CHANGE',
  /** Argument: the changed tasks, absent when the job task changed. Delayed like the merged events. */
  TASK_CHANGE = 'COMMON_TASK_CHANGE',
  /** The connection to the game server is gone, with every request that waited. */
  SOCKET_CLOSED = 'COMMON_SOCKET_CLOSED',
  SOCKET_RELOGIN = 'COMMON_SOCKET_RELOGIN',
  /** Back to the login screen, with its server list. */
  RE_LOGIN = 'COMMON_RE_LOGIN',
  /** The player signed out: forget everything of the account and return to the login screen. */
  LOGOUT = 'LOGOUT',
  /** Arguments: success flag, user id, token. */
  ON_SWITCH_ACCOUNT_SUCCESS = 'ON_SWITCH_ACCOUNT_SUCCESS',
  /** The native shell ends the game. */
  ON_GAME_END = 'ON_GAME_END',
  /** A fight-power change begins to show. Argument: its node's id. */
  POWERCHANGE = 'COMMON_POWERCHANGE',
  ON_NICKNAME_CHANGE = 'ON_NICKNAME_CHANGE',
  /** Argument: an `EUnlockType`. */
  UNLOCK = 'COMMON_UNLOCK',
  /** The role data has taken its part of the start-up notice. Argument: the notice. */
  ROLE_DATA_STARTUP = 'ROLE_DATA_STARTUP',
  /** A function was unlocked. Argument: its `EUnlockId`. */
  FUN_UNLOCK = 'COMMON_FUN_UNLOCK',
  /** Argument: a red-point key. */
  REDPOINT_UPDATE = 'REDPOINT_UPDATE',
  ROLE_AVATAR_UPDATE = 'ROLE_AVATAR_UPDATE',
  PAGEVIEW_TOUCH_END = 'COMMON_PAGEVIEW_TOUCH_END',
  /** The former player's data has been dropped. */
  CLEAR_DATA = 'COMMON_CLEAR_DATA',
  /** The hero's pet stands on the adventure field. Argument: world position of its top mount point. */
  ON_MAIN_PET_INIT = 'ON_MAIN_PET_INIT',
  HERALD_CHANGE = 'HERALD_CHANGE',
  /** Argument: the page that became the top one. */
  ON_TOPUI = 'ON_TOPUI',
  /** Arguments: new level, old level. */
  ROLE_LEVEL_UP = 'ROLE_LEVEL_UP',
  /** Argument: new level. */
  ANVIL_LEVEL_UP = 'ANVIL_LEVEL_UP',
  PRIVILEGE_CHANGE = 'PRIVILEGE_CHANGE',
  /** Argument: the server's reply to a privilege upgrade. */
  PRIVILEGE_UPDATA = 'PRIVILEGE_UPDATA',
  /** Argument: the next marquee message. */
  NOTICE_CHANGE = 'NOTICE_MARQUEE',
  /** Arguments: the window to open, the activity id. */
  AUTO_POP_WIN = 'AUTO_POP_WIN',
  GAME_EVENT_SHOW = 'GAME_EVENT_SHOW',
  /** It has struck five in the server's zone: what is counted by the day or the week begins anew. */
  NEW_DAY = 'COMMON_NEW_DAY',
}

/** What changed: the first argument of the data-change event. */
export enum DATA_CHANGE {
  ADVENTURE = 'ADVENTURE',
  ROLE = 'ROLE',
  BAG = 'BAG',
  MAIL = 'MAIL',
  TASK = 'TASK',
  ANVIL = 'ANVIL',
  MOUNT_LVUP = 'MOUNT_LVUP',
  ROLE_CHEST = 'ROLE_CHEST',
  PET_DATA = 'PET_DATA',
  GUILD_APPLYLIST = 'GUILD_APPLYLIST',
  GUILD_DATA = 'GUILD_DATA',
  SHOP_DATA = 'SHOP_DATA',
  WORLD_BOSS = 'WORLD_BOSS',
  ROLE_HEAD = 'ROLE_HEAD',
  LOOTDROP_ADVENTURE = 'LOOT_DROP_ADVENTURE',
  CHAT_MESSAGE = 'CHAT_MESSAGE',
  /** Second argument: the `EAcitivityType` that changed. */
  ACTIVITY_UPDATE = 'ACTIVITY_UPDATE',
  WELFARE_CHANGE = 'WELFARE_CHANGE',
  SEASON_UPDATE = 'SEASON_UPDATE',
  RANKDATA_UPDATE = 'RANKDATA_UPDATE',
  MINE_DATA = 'MINE_DATA',
  TOWER_ROLE = 'TOWER_ROLE',
  HEROS_CANYON = 'HEROS_CANYON',
  CROSS_PVP_ARENA = 'CROSS_PVP_ARENA',
}

export enum SHARE_MSG {
  /** Argument: share function id. */
  DATA_CHANGE = 'SHARE_DATA_MSG',
  /** Arguments: share function id, `E_SHARE_BEHAVIOR`, success flag, extra parameter. */
  ON_SHARE = 'ON_SHARE',
  ONLINEPRIZE = 'SHARE_AD_ONLINEPRIZE',
  CARDCALL = 'SHARE_AD_CARDCALL',
}

/** What the player did: watched a rewarded video or shared the game. */
export enum E_SHARE_BEHAVIOR {
  AD = 1,
  SHARE = 2,
}

export enum BAG_MSG {
  BAG_ADD = 'BAG_ADD',
  BAG_REMOVE = 'BAG_REMOVE',
  BAG_UPDATE = 'BAG_UPDATE',
  BAG_REFRESH = 'BAG_REFRESH',
  BAG_GET = 'BAG_GET',
}

export enum BATTLE_MSG {
  NONE = 'NONE',
  ROUND_START = 'ROUND_START',
  ROUND_END = 'ROUND_END',
  BATTLE_START = 'BATTLE_START',
  BATTLE_END = 'BATTLE_END',
  BATTLE_UI_LOADED = 'BATTLE_UI_LOADED',
  ACTOR_LOADED = 'ACTOR_LOADED',
  ACTOR_START = 'ACTOR_START',
  REQ_ACTOR_END = 'REQ_ACTOR_END',
  ACTOR_END = 'ACTOR_END',
  ACTOR_ROUND_START = 'ACTOR_ROUND_START',
  ON_DEAD = 'ON_DEAD',
  ON_PROP_CHANGE = 'ON_PROP_CHANGE',
  ON_BUFF_ADD = 'ON_BUFF_ADD',
  ON_BUFF_END = 'ON_BUFF_END',
  ON_SKILL_FUNCTION = 'ON_SKILL_FUNCTION',
  ON_BATTLE_SPEED = 'ON_BATTLE_SPEED',
  ON_INSTANT = 'ON_INSTANT',
  ON_ACTOR_STATE = 'ON_ACTOR_STATE',
  ON_BOSS_CHALLENGE_END = 'ON_BOSS_CHALLENGE_END',
  BOSS_CHALLENGE_SWAP = 'BOSS_CHALLENGE_SWAP',
  ON_ACTION = 'ON_ACTION',
}

export enum BATTLE_REPLAY_MSG {
  NONE = 'REPLAY_NONE',
  ROUND_START = 'REPLAY_ROUND_START',
  ROUND_END = 'REPLAY_ROUND_END',
  BATTLE_START = 'REPLAY_BATTLE_START',
  BATTLE_END = 'REPLAY_BATTLE_END',
  BATTLE_SKIP = 'REPLAY_BATTLE_SKIP',
  REPLAY_END = 'REPLAY_REPLAY_END',
}

export enum BATTLE_EFFECT {
  CARD = 'BATTLE_EFFECT_CARD',
}

export enum ROLE_MSG {
  LEVELCHANGE = 'ROLE_MSG_LEVELCHANGE',
  POWER_RESET = 'ROLE_POWER_RESET',
  ATTR_RESET = 'ROLE_ATTR_RESET',
  ANVIL_LEVEL = 'ANVIL_LEVEL',
}

export enum EQUIP_MSG {
  DEOPAREA_INIT = 'EQUIP_DEOPAREA_INIT',
  DEOPAREA_CHANGE = 'EQUIP_DEOPAREA_CHANGE',
  START = 'EQUIP_START',
  CHANGE = 'EQUIP_CHANGE',
  DECOMPOSE = 'EQUIP_DECOMPOSE',
  SUIT_CHANGE = 'SUIT_CHANGE',
}

export enum MAIL_MSG {
  MAIL_CHANGE = 'MAIL_CHANGE',
}

export enum ARENA_MSG {
  GOT_ARENA_INFO = 'GOT_ARENA_INFO',
  ON_ARENA_CHANGE = 'ON_ARENA_CHANGE',
  REFRESH_TARGET_LIST = 'REFRESH_TARGET_LIST',
}

export enum MOUNT_MSG {
  ON_RIDING_CHANGE = 'ON_RIDING_CHANGE',
  ON_MOUNT_UNLOCK = 'ON_MOUNT_UNLOCK',
  ON_MOUNT_USING = 'ON_MOUNT_USING',
}

export enum SHOP_MSG {
  ON_SHOP_CHANGE = 'ON_SHOP_CHANGE',
}

export enum PAY_MSG {
  ON_PAY_SHOP_CHANGE = 'ON_PAY_SHOP_CHANGE',
  ON_PAY_ACTIVITY_CHANGE = 'ON_PAY_ACTIVITY_CHANGE',
  ON_FUND_INFO_CHANGE = 'ON_FUND_INFO_CHANGE',
  ON_PAY_CONDITION_BAG_CHANGE = 'ON_PAY_CONDITION_BAG_CHANGE',
  ON_PAY_CONDITION_BAG_UPDATE = 'ON_PAY_CONDITION_BAG_UPDATE',
  ON_PAY_FOR_GOODS = 'ON_PAY_FOR_GOODS',
  ON_RECEIVE_HEAD_FRAME = 'ON_RECEIVE_HEAD_FRAME',
  ON_PAY_MONTH_SPECIAL_DATA_CHANGE = 'ON_PAY_MONTH_SPECIAL_DATA_CHANGE',
  ON_RECEIVE_PAY_ITEM = 'ON_RECEIVE_PAY_ITEM',
  ON_REWARD_CLOSE = 'ON_REWARD_CLOSE',
}

export enum CARD_MSG {
  CHANGE = 'CARD_CHANGE',
}

export enum TALENT_MSG {
  CHANGE = 'TALENT_CHANGE',
}

export enum HOME_MSG {
  TERRITORY = 'HOME_TERRITORY_CHANGE',
  TERRITORY_RES = 'HOME_TERRITORY_RESCHANGE',
  TERRITORY_AUTO = 'HOME_TERRITORY_AUTO_CHANGE',
}

export enum BRIGADE_MSG {
  /** The record was replaced: by a change notice, or after a lost connection. */
  TEAM_CHANGE = 'TEAM_CHANGE',
  FEAST_START = 'FEAST_START',
  UNLOCK_PARTNER = 'UNLOCK_PARTNER',
  DATA_CHANGE = 'DATA_CHANGE',
  PARTNET_LEVEL_UP = 'PARTNET_LEVEL_UP',
  ON_GIFT_REWARD = 'ON_GIFT_REWARD',
  ON_FEAST_RESULT = 'ON_FEAST_RESULT',
  ON_SELECTED_PARTNER = 'ON_SELECTED_PARTNER',
  ON_RECEIVE_EXTRA_REWARD = 'ON_RECEIVE_EXTRA_REWARD',
}

export enum LUCK_MSG {
  LUCK_DICE_THROW = 'LUCK_DICE_THROW',
  LUCK_FREE_MOVE_CHANGE = 'LUCK_FREE_MOVE_CHANGE',
  LUCK_FREE_MOVE_RECEIVE = 'LUCK_FREE_MOVE_RECEIVE',
  LUCK_DICE_CHANGE = 'LUCK_DICE_CHANGE',
}

export enum PET_MSG {
  ON_SWITCH_PET = 101,
  ON_PET_BUY_SUCCESS = 102,
  ON_PET_REFRESH_SUCCESS = 103,
  ON_PET_SUMMON_TOTAL_CHOOSE_UPDATE = 104,
  ON_PET_ON_BATTLE_UPDATE = 105,
  ON_PET_POS_UNLOCK_SUCCESS = 106,
  ON_PET_LOCK_STATUS_UPDATE = 107,
  ON_PET_LEVEL_UP_SUCCESS = 108,
  ON_PET_RESET_SUCCESS = 109,
  ON_PET_FREE_SUCCESS = 110,
  ON_PET_BREAK_THROUGH_SUCCESS = 111,
  ON_PET_HELPLINE_UPDATE = 112,
  ON_PET_LIST_UPDATE = 113,
  ON_PET_PASSIVE_WASH = 114,
  ON_PET_AWAKEN = 115,
  ON_PET_PASSIVE_EXPAND_UPDATE = 116,
}

export enum LOOTDROP_ADVENTURE_MSG {
  ON_LOOT_DROP_ADVENTURE_ROUND_START = 201,
  ON_LOOT_DROP_ADVENTURE_ROUND_END = 202,
  ON_LOOT_DROP_ADVENTURE_CLICK = 203,
  ON_LOOT_DROP_ADVENTURE_MONSTER_KILL = 204,
  ON_LOOT_DROP_ADVENTURE_NPC_UPDATE = 205,
  ON_LOOT_DROP_ADVEMTIRE_HERO_UPDATE = 206,
  ON_LOOT_DROP_EXTRA_REWARDS = 207,
  ON_LOOT_DROP_EQUIP = 208,
  ON_LOOT_DROP_EQUIP_PICKING = 209,
  ON_LOOT_DROP_DAMAGE_COUNT_CHANGE = 210,
  ON_LOOT_DROP_HERO_LEVE_LUP = 211,
  /** The actor that had this role (`ELootDropNPCType`) leaves the field. */
  ON_LOOT_DROP_NPC_GONE = 212,
}

export enum GUIDE_MSG {
  /** The guide of a new function (`EUnlockId`) has begun to lead. */
  INTRODUCED = 'GUIDE_INTRODUCED',
  /** A group of steps has been followed to its end. */
  ENDED = 'GUIDE_ENDED',
}

export enum FISH_MSG {
  CHANGE = 'FISH_CHANGE',
}

export enum HERO_MSG {
  CHANGE = 'HERO_CHANGE',
  SUMMON_CHANGE = 'SUMMON_CHANGE',
  CHANGEHERO = 'HERO_CHANGEHERO',
}

export enum ONLINE_MSG {
  CHANGE = 'ONLINE_CHANGE',
}

export enum GUILD_MSG {
  ON_GUILD_CREATE_SUCCESS = 301,
  ON_GUILD_APPLY_SUCCESS = 302,
  ON_GUILD_DISMISS_SUCCESS = 303,
  ON_GUILD_QUIT_SUCCESS = 304,
  ON_GUILD_KICKED_SELF = 305,
  ON_GUILD_KICKOUT_SUCCESS = 306,
  ON_GUILD_JOB_CHANGE_SUCCESS = 307,
  ON_GUILD_JOB_CHANGE = 308,
  ON_GUILD_NOTICE_UPDATE = 309,
  ON_GUILD_APPLY_AGREE = 310,
  ON_GUILD_RENAME_SUCCESS = 311,
  ON_GUILD_RES_CHANGE = 312,
  ON_GUILD_DRUID_SHOP_UPDATE = 313,
}

export enum WORLD_BOSS_MSG {
  ON_WORLD_BOSS_DATA_UPDATE = 401,
  ON_WORLD_BOSS_RANK_UPDATE = 402,
}

export enum ROLE_HEAD_MSG {
  ON_ROLE_HEAD_CHANGE = 501,
}

export enum CHAT_MSG {
  ON_NEW_CHAT = 601,
  /** A channel's whole list was fetched. */
  ON_CHAT_LIST = 602,
}

export enum LEADER_BOSS_MSG {
  ON_LEARDER_BOSS_DATA_UPDATE = 701,
}

/** Raised as `EVENT` with another member as first argument and the data behind it. */
export enum DRAMA_MSG {
  EVENT = 801,
  PREINIT = 802,
  LOOTDRP_SUMMON = 803,
}

/** Raised as `EVENT` with another member as first argument and the data behind it. */
export enum MINE_MSG {
  EVENT = 901,
  /** Data: the mine id. */
  MINE_LOCATE = 902,
  MINE_CHALLENGE_LOG_UPDATE = 903,
  MINE_REWARD_BOX_COINT_UPDATE = 904,
}

export enum SERVERCHOOSE_MSG {
  EVENT = 1000,
  /** Argument: zone group id. */
  SWITCH_ZONE = 1001,
  ON_SERVER_CHOOSE = 1002,
}

/** Raised as `EVENT` with another member as first argument and the data behind it. */
export enum SEVEN_DAY_MSG {
  EVENT = 1100,
  ON_DATA_UPDATE = 1101,
}

/** Raised as `EVENT` with another member as first argument and the data behind it. */
export enum ADVENTURE_AFK_MSG {
  EVENT = 1200,
  ON_DATA_UPDATE = 1201,
}

/** Raised as `EVENT` with another member as first argument and the data behind it. */
export enum CROSS_PVP_ARENA_MSG {
  EVENT = 1300,
  ON_ACTIVITY_STATE_UPDATE = 1301,
  ON_BATTLE_INFO_UPDATE = 1302,
  ON_BATTLE_SCORE_UPDATE = 1303,
}

export enum SEASON_MSG {
  SEASON_CHANGE = 'SEASON_CHANGE',
  PET_CHANGE = 'SEASON_PET_CHANGE',
  PET_REWARDINFO_CHANGE = 'SEASON_PET_REWARDINFO_CHANGE',
  GOBLIN_CHANGE = 'SEASON_GOBLIN_CHANGE',
  TALENT_CHANGE = 'SEASON_TALENT_CHANGE',
}

export enum UI_MSG {
  ROLECARD_CHANGECARD = 'UI_ROLECARD_CHANGECARD',
  ROLECARD_SELECTCARD = 'ROLECARD_SELECTCARD',
}

export enum SVR_DATA_ACK {
  /** Argument: the reply with the details of another player. */
  PLAYER_DEATIL = 'PLAYER_DEATIL',
}

/** Reports to the publisher's analytics, sent under the member's value. */
export enum SDK_REPORT_MSG {
  /** Arguments: completion flag, ad unit id. */
  track_video_ad = 'track_video_ad',
  /** Argument: 2 signed in with the platform, 1 entering the game begins, 3 the main screen is open. */
  track_login = 'track_login',
  /** Argument: whether the role was just created. Also a role report. */
  track_role_create = '#role_create',
  /** The first equipment of an account was broken down. Argument: true. */
  track_play = '#play',
  /** Arguments: share scene, success flag. */
  track_share = '#share',
  /** Argument: the guide step that starts. */
  track_forceguide = 'track_forceguide',
  /** The idle adventure asked for a chest. */
  track_battle_5 = 'track_battle_5',
  /** Role report only: the level changed. */
  track_levelup = '#track_levelup',
  /** Role report only: the player entered the game. */
  track_enterGame = '#enter_game',
  /** Role report only: the player leaves the game. */
  track_quit = '#quit_game',
}
