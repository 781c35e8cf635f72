import { DATA_CHANGE, EUnlockId } from '../../core/Enums';

export interface RedPointRule {
  /** Data changes after which the key is looked at again. Without any, only when its node appears or somebody asks. */
  kinds: readonly DATA_CHANGE[];
  /** On a node with several keys it adds to what the keys before it found; any other key replaces that. */
  adds?: boolean;
  /** It needs to know the row or record of its cell, which the cell passes to `rdpCheck`. */
  ofRow?: boolean;
  /** Windows ask for it with `redPointData` and place the badge themselves. */
  asked?: boolean;
  /** It says nothing before this function is open. */
  unlock?: EUnlockId;
  /** Something there can be improved, or is new. Where it may also be taken, the check itself answers 'hint'. */
  hint?: true;
}

/** All red-point keys. What decides them is handed in by the features with `supplyRedPoints`. */
const rules = {
  NEW_CHAPTER_REWARD: { kinds: [DATA_CHANGE.ADVENTURE], adds: true },
  TRANSFER: { kinds: [DATA_CHANGE.TASK], asked: true },
  ANVIL: { kinds: [DATA_CHANGE.ANVIL, DATA_CHANGE.BAG, DATA_CHANGE.ROLE], adds: true, hint: true },
  MOUNT_LVUP: { kinds: [DATA_CHANGE.MOUNT_LVUP, DATA_CHANGE.BAG], adds: true, hint: true },
  PET_ENTRACE: { kinds: [DATA_CHANGE.PET_DATA] },
  PET_GRID: { kinds: [], ofRow: true, hint: true },
  PET_ON_BATTLE_LEVEL_UP: { kinds: [DATA_CHANGE.PET_DATA], adds: true, hint: true },
  PET_ON_HELP_LEVEL_UP: { kinds: [DATA_CHANGE.PET_DATA], adds: true, hint: true },
  PET_BREAK_THROUGH: { kinds: [DATA_CHANGE.PET_DATA], hint: true },
  PET_PASSIVE_WASH: { kinds: [DATA_CHANGE.PET_DATA, DATA_CHANGE.ROLE], hint: true },
  PET_HELP: { kinds: [DATA_CHANGE.PET_DATA], hint: true },
  PET_SUMMON_FREE: { kinds: [DATA_CHANGE.PET_DATA] },
  PET_AWAKEN: { kinds: [DATA_CHANGE.PET_DATA, DATA_CHANGE.ROLE], hint: true },
  GUILD_ENTRACE: {
    kinds: [DATA_CHANGE.GUILD_APPLYLIST, DATA_CHANGE.SHOP_DATA, DATA_CHANGE.TASK, DATA_CHANGE.GUILD_DATA],
  },
  GUILD_APPLYLIST: { kinds: [DATA_CHANGE.GUILD_APPLYLIST], hint: true },
  GUILD_SHOP: { kinds: [DATA_CHANGE.SHOP_DATA] },
  GUILD_TASK: { kinds: [DATA_CHANGE.TASK, DATA_CHANGE.GUILD_DATA] },
  GUILD_DRUID_SHOP: { kinds: [DATA_CHANGE.GUILD_DATA] },
  TERRITORY: { kinds: [], asked: true },
  TEAMPARTNER: { kinds: [], asked: true },
  DRAWHERO: { kinds: [], asked: true, unlock: EUnlockId.heroSummon },
  WORLD_BOSS_ENTRACE: { kinds: [DATA_CHANGE.WORLD_BOSS], hint: true },
  WORLD_BOSS_CHALLENGE: { kinds: [DATA_CHANGE.WORLD_BOSS], hint: true },
  SETTING_ENTRACE: { kinds: [DATA_CHANGE.BAG, DATA_CHANGE.ROLE_HEAD], hint: true },
  ROLE_HEAD_SETTING: { kinds: [DATA_CHANGE.BAG, DATA_CHANGE.ROLE_HEAD], hint: true },
  ROLE_HEAD_FRAME: { kinds: [DATA_CHANGE.BAG, DATA_CHANGE.ROLE_HEAD], hint: true },
  ROLE_HEAD: { kinds: [DATA_CHANGE.BAG, DATA_CHANGE.ROLE_HEAD], hint: true },
  ROLE_HEAD_CHOOSE_FRAME_ITEM: { kinds: [], ofRow: true, hint: true },
  ROLE_HEAD_CHOOSE_ITEM: { kinds: [], ofRow: true, hint: true },
  BAG: { kinds: [], asked: true },
  LOOTDROP_BOSS_SUMMON: {
    kinds: [DATA_CHANGE.LOOTDROP_ADVENTURE, DATA_CHANGE.SHOP_DATA],
    unlock: EUnlockId.bossSummon,
  },
  LOOTDROP_BOSS_SUMMON_SHOP: { kinds: [DATA_CHANGE.SHOP_DATA] },
  CHAT: { kinds: [DATA_CHANGE.CHAT_MESSAGE], hint: true },
  CHAT_CHANNEL_WORLD: { kinds: [DATA_CHANGE.CHAT_MESSAGE], hint: true },
  CHAT_CHANNEL_GUILD: { kinds: [DATA_CHANGE.CHAT_MESSAGE], hint: true },
  ACTIVITY_1005: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE, DATA_CHANGE.TASK] },
  ACTIVITY_1012: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE, DATA_CHANGE.TASK] },
  ACTIVITY_TASK: { kinds: [DATA_CHANGE.TASK] },
  ACTIVITY_SIGNIN: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_SIGNIN_ITEM: { kinds: [], ofRow: true },
  ACTIVITY_GIFT: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_GIFT_DAILY_REWARD: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_GIFT_DAILY_PURCHASE: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_1004: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_RECHARGE_NUM: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_RECHARGE_NUM_DAILY_REWARD: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_RECHARGE_DAY: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_RECHARGE_DAY_DAILY_REWARD: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_PASS_MONTH: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  ACTIVITY_PASS_WEEK: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  SEASON_ENTRACE: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE, DATA_CHANGE.TASK] },
  SEASON_CARD_BATTLE_LINEUP_0: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE], hint: true },
  SEASON_CARD_BATTLE_LINEUP_1: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE], hint: true },
  SEASON_CARD_BATTLE_LINEUP_2: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE], hint: true },
  SEASON_CARD_BATTLE_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE], hint: true },
  SEASON_PET_SCHEDULE_SPECIAL_REWARD: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_PET_SCHEDULE_SOUL_SCORE_EXCHANGE: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_PET_SCHEDULE_REWARD_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_PET_SCHEDULE_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_TASK_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE, DATA_CHANGE.TASK] },
  SEASON_TASK_TAB_0: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE, DATA_CHANGE.TASK] },
  SEASON_TASK_TAB_1: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE, DATA_CHANGE.TASK] },
  SEASON_GIFT_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_GOBLIN_SCHEDULE_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_GOBLIN_BLACK_SHOP_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE, DATA_CHANGE.SHOP_DATA] },
  SEASON_5_SPECIAL_REWARD: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_5_BATTLE_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE], hint: true },
  SEASON_5_CARD_BATTLE_LINEUP_0: { kinds: [], hint: true },
  SEASON_5_CARD_BATTLE_LINEUP_1: { kinds: [], hint: true },
  SEASON_5_CARD_BATTLE_LINEUP_2: { kinds: [], hint: true },
  SEASON_5_REWARD_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_5_CARD_CALL: { kinds: [] },
  LUCK_GIFT_TAB: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  LUCK_TASK_TAB: { kinds: [DATA_CHANGE.TASK] },
  LUCK_ACTIVITY_TAB: { kinds: [DATA_CHANGE.ACTIVITY_UPDATE] },
  MINE_STORM_ENTRACE: {
    kinds: [DATA_CHANGE.MINE_DATA, DATA_CHANGE.ROLE, DATA_CHANGE.SHOP_DATA, DATA_CHANGE.TASK],
    unlock: EUnlockId.mine,
  },
  MINE_STORM_CHALLENGE_LOG: { kinds: [DATA_CHANGE.MINE_DATA, DATA_CHANGE.ROLE], hint: true },
  MINE_STORM_TASK: { kinds: [DATA_CHANGE.MINE_DATA, DATA_CHANGE.ROLE, DATA_CHANGE.TASK] },
  MINE_STORM_SHOP: { kinds: [DATA_CHANGE.SHOP_DATA] },
  SEASON_6_REWARD_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE] },
  SEASON_6_TALENT_TAB: { kinds: [DATA_CHANGE.SEASON_UPDATE, DATA_CHANGE.ROLE], hint: true },
  HEROS_CANYAN_ENTRACE: { kinds: [DATA_CHANGE.HEROS_CANYON], hint: true },
  TIME_LIMITED_GIFT: { kinds: [] },
} satisfies Record<string, RedPointRule>;

/** A red-point key; its text is its name. */
export type E_REDPOINT = keyof typeof rules;

export const E_REDPOINT = Object.fromEntries(Object.keys(rules).map(key => [key, key])) as {
  readonly [K in E_REDPOINT]: K;
};

export const redPointRules: Readonly<Record<E_REDPOINT, RedPointRule>> = rules;
