/** How a window opens: with `Middle` its child "root" grows to full size, otherwise it is there at once. */
export enum ViewDirection {
  None = 0,
  Middle = 1,
  Bottom = 2,
  Right = 3,
  Left = 4,
}

/** The buttons of the common confirm dialog. */
export enum EConfirmType {
  cancel_and_confirm = 0,
  confirm = 1,
}

/** Confirm dialogs whose check box keeps them away for the rest of the login. */
export enum checkBoxType {
  /** Break down equipment. */
  decompose = 0,
  /** Replace equipment in automatic mode. */
  decompose_auto = 1,
  /** Give up the choice of a tower buff. */
  tower_buff = 2,
  /** Break down special equipment: no check box, buttons swapped. */
  equip_special = 3,
  /** Buy card-summon tickets with crystals. */
  buySummon = 4,
  /** Start a partner feast. */
  feast_start = 5,
  /** Break down a fish. */
  fish_decompose = 6,
  /** Replace a fish in automatic mode. */
  fish_decompose_auto = 7,
  /** Buy in the pet season; the check box switches tenfold buying. */
  season_pet_buy = 8,
  /** Buy talent summons. */
  buyTalentSummon = 9,
  /** Plain confirmation. */
  season_pet_refresh = 10,
  /** Wear a suit. */
  SuitWear = 11,
  /** Plain confirmation. */
  Default = 12,
}

/** The state of a task, as the server sends it. */
export enum TASK_STATE {
  TASK_STATE_NONE = 0,
  /** The reward can be claimed. */
  TASK_STATE_COMPLETED = 1,
  /** The reward was claimed. */
  TASK_STATE_REWARD = 2,
  /** About to go; shown like a claimed task. */
  TASK_STATE_TO_DELETE = 100,
}

/** The state of a reward slot: sign-in days, activity and season rewards. */
export enum ERewardStatus {
  NONE = 0,
  CAN_RECIEVE = 1,
  RECIEVED = 2,
}

/** The state of a chapter reward. Not the order of `ERewardStatus`. */
export enum BtnStatus {
  RECIEVED = 0,
  UNCOMPLETE = 1,
  CAN_RECIEVE = 2,
}

/** The state of one level of a privilege card. */
export enum En_PRIVILEGESTATE {
  /** The card is not active, or the level is still out of reach. */
  UnActive = 0,
  /** In force. */
  ActiveCurApply = 1,
  /** A higher level whose condition is met. */
  ActiveWaite = 2,
  /** A lower level. */
  ActiveApplyed = 3,
}

/** Why the equipment flow of the idle adventure stands still. It goes on when no reason is left. */
export enum EPAUSEREASON {
  FIGHT = 0,
  GM = 1,
  TRANSFER = 2,
  UNLOCK = 3,
  GUIDE = 4,
  STORY = 5,
  /** This and the next pause the automatic mode while a level-up window is open. */
  LVUP = 6,
  AnvilLevelUp = 7,
}

/** The actors of the adventure field. */
export enum ELootDropNPCType {
  HERO = 0,
  MONSETR = 1,
  HERO_PET = 2,
}

/** The monster of a round. A boss drops two pieces of equipment. */
export enum ELootDropMonsterType {
  NORMAL = 1,
  BOSS = 2,
}

/** Where a round of the idle adventure stands. Actors attack only in `ROUND_START`. */
export enum ELootDropAdventureStatus {
  NONE = 0,
  ROUND_START = 1,
  ROUND_WAITING_CHEST = 2,
  ROUND_END = 3,
}

/** Which way an actor looks. */
export enum EForward {
  LEFT = -1,
  RIGHT = 1,
}

/** The jobs offered at role creation. */
export enum JOB_ID {
  HERO = 1,
  SM = 2,
}

export enum ERoleHeadTab {
  HEAD = 0,
  FRAME = 1,
}

/** Animations that the player skips, kept by the server. Both choices share one entry. */
export enum ESkipKey {
  heroDraw = 1,
  // biome-ignore lint/suspicious/noDuplicateEnumValues: both toggles share one entry
  luckDice = 1,
}

/** The state of a game server in the server list. */
export enum EServerState {
  /** Open. */
  NONE = 0,
  /** Open only to accounts that already have a role there. */
  FULL = 1,
  MAINTAIN = 2,
  TEST = 3,
}

/** What pays for a faster anvil upgrade. */
export enum ANVIL_ACC_TYPE {
  /** A rewarded video. */
  TYPE_AD = 1,
  /** Crystals. */
  TYPE_SPAR = 2,
  /** Speed-up crystals. */
  TYPE_USE = 3,
}

/** What a row of the where-to-get table does. */
export enum EJumpType {
  /** Buy the row's shop goods. */
  key_1 = 1,
  goods = key_1,
  /** Open the screen at the row's path. */
  key_2 = 2,
  page = key_2,
  /** Close all popups and run the row's guide. */
  key_3 = 3,
  guide = key_3,
  /** Show the row's tip. */
  key_4 = 4,
  tip = key_4,
  /** List the bag items that yield the item. */
  key_5 = 5,
  bagItems = key_5,
}

/** Argument of the common unlock event. */
export enum EUnlockType {
  PET = 0,
}

/** Where the goods of a shop are shown. */
export enum EShopShowType {
  MAIN = 1,
  FISH = 2,
  DRAW_HERO = 3,
  GUILD = 4,
  LOOTDROP_BOSS_SUMMON = 5,
  CARD_SHOP = 6,
  MINE = 7,
}

/** Offers of the first-recharge table. */
export enum EChargeType {
  firstPay = 1,
  SecondPay = 2,
  firstPayDiscount = 3,
  oneRMBPay = 5,
}

export enum ERechargeGiftType {
  type_1 = 1,
  type_2 = 2,
}

/** Types of activities. Also the second argument of the activity data-change event. */
export enum EAcitivityType {
  RECHARGE_ACCUMULATE = 4,
  RECHARGE_ACCUMULATE_DAY = 5,
  PASS_WEEK = 6,
  PASS_MONTH = 7,
  TASK = 8,
  SIGNIN = 9,
  GIFT = 10,
  CELEBRATION = 11,
  OPENING = 12,
  LUCK = 13,
  HEROS_CANYON = 14,
  CARD_CALL = 15,
  TIME_LIMITED_GIFT = 2001,
  CARD_CALL_NEW = 3001,
  CROSS_PVP_ARENA = 10001,
}

/** A time-limited gift's content is fixed, or chosen by the player. */
export enum EAcitivityGiftType {
  NONE = 0,
  NORMAL = 1,
  OPTIONAL = 2,
}

/** Types of seasons. */
export enum ESeasonType {
  PET_BATTLE = 1,
  CARD_BATTLE = 2,
  /** The exchange season. */
  GOBLIN = 3,
  PET_SCHEDULE = 4,
  /** The second card battle. */
  SEASON5 = 5,
  /** Talent battle. */
  SEASON6 = 6,
  /** Handled like `SEASON6`. */
  SEASON7 = 7,
}

/** Whether the guild must approve who joins. */
export enum EGuildSettingJoinVerify {
  NEED = 1,
  NONE = 2,
}

export enum EGuildJob {
  MEMBER = 0,
  VICE_LEADER = 1,
  LEADER = 2,
}

/** The answer to an application. */
export enum EGuildApply {
  AGREE = 1,
  DECLINE = 2,
}

/** Whether new messages pop up outside the chat window. */
export enum EChatSettingAutoPop {
  OFF = 0,
  ON = 1,
}

export enum EChatChannel {
  WORLD = 1,
  GUILD = 2,
}

export enum EChatContentType {
  NORMAL = 1,
  EMOJI = 2,
  PET_SHARE = 100,
  MONTH_CARD = 101,
}

export enum EWorldBossRankTab {
  DAMAGE = 0,
  ANGER = 1,
}

export enum EMineStatus {
  NONE = 0,
  LOCK = 1,
  FREE = 2,
  OCCUPY = 3,
}

/** How a mine battle began. */
export enum EMineChallengeType {
  NONE = 0,
  /** Take a free mine. */
  OCCUPY = 1,
  /** Fight its occupant. */
  CHALLENGE = 2,
  /** This and the next start from the challenge log. */
  AVENGE = 3,
  BEATBACK = 4,
}

export enum EHerosCanyonMatchGuildType {
  NONE = 0,
  /** The opposing guild. */
  TARGET = 1,
  /** The player's guild. */
  SELF = 2,
}

/** The four areas of the guild war. */
export enum EHerosCanyonBattleArea {
  NONE = 0,
  COMMANDERS_QUARTERS = 1,
  IRON_MINE = 2,
  STABLE = 3,
  OUTPOST = 4,
}

/** Texts that the server keeps for a role, so that they follow it from device to device. */
export enum ETransmitDataKey {
  /** The `ESkipKey` numbers, joined by ",". */
  SKIP_ANIM = 'SKIP_ANIM',
  /** Number of the chapter whose story was last watched. */
  WATCHED_STORYID = 'WATCHED_STORYID',
  /** Ids of the dramas already played, joined by ",". */
  WATCHED_DRAMA = 'WATCHED_DRAMA',
  /** "false" once the first equipment breakdown was reported to the analytics. */
  WATCHED_TRACK = 'WATCHED_TRACK',
  /** Open-server day, stamina stones spent that day, and whether the day's gift pack was offered, joined by ":". */
  WATCHED_DAYLABOR = 'WATCHED_LABOR',
  /** Not empty for roles made for tests, whose activity windows do not open by themselves. */
  NO_DAILY_POPUPS = 'NO_DAILY_POPUPS',
}
