/**
 * What is asked about the player by code that lies below the features: the rows of tables, the kit, and data objects
 * that others build upon. The object named above a question answers it, and hands its part in with `supplyPlayer` at
 * the end of its module. Until then everybody sees a new player.
 */
export interface Player {
  // AdventureData
  /** Id of the chapter level to play next. */
  currentLevel(): number;
  /** Id of the last chapter level completed, and the levels whose chapter reward was claimed. */
  lastCompleteLevel(): number;
  chapterRewards(): readonly number[];

  // BagData
  /** How many of an item the player owns, whatever keeps the count. */
  ownNum(itemId: number): number;

  // CardsData
  /** The player's cards, the ids in the current lineup, and the level of a combo. */
  cards(): readonly CardRecord[];
  nowLineUp(): readonly number[];
  getCarryLevel(comboId: number): number;

  // EquipData
  /** The automatic mode runs and is set to hurry. */
  wantsSpeed(): boolean;

  // FunUnlockMgr
  /** Whether a function (`EUnlockId`) is open. */
  isFunUnlock(id: number): boolean;

  // HeroData
  /** Id of the hero in use. */
  nowHero(): number;

  // LootDropAdventureMgr
  /** Hits on the field that have been shown and that the server has not charged yet. */
  unchargedHits(): number;
  /** By how much time on the field runs faster than the player's. */
  fieldSpeed(): number;

  // PayData
  /** What was bought of a gift bag. */
  giftBagBuy(goodsId: number): { buyNum: number; refreshTime: number } | undefined;
  /** Whether a month card (`ERechargeMonthId`) runs. */
  hasMonthCard(id: number): boolean;

  // RoleData
  roleLevel(): number;
  /** Current level of the player's privilege card of a type; 0 without one. */
  privilegeCardLevel(type: number): number;

  // Season6Data
  /** The talent books already used in the talent season, or nothing while it does not run. */
  usedTalentIds(): readonly number[] | undefined;

  // ShareMgr
  /** Starts a rewarded video or a share for a function. */
  viewAd(functionId: number, adUnit: string, argument: number): void;
  share(functionId: number, shareKey: string, argument: number): void;

  // TalentData
  /** The books owned and the level of each combo. */
  talentBooks(): readonly TalentBookRecord[];
  talentComboLevel(comboId: number): number;

  // TaskData
  /** Id of the current main task, 0 for none. */
  nowMainTaskId(): number;

  // TimeMgr
  /** Server time in milliseconds, and the server's opening time in seconds. */
  serverTime(): number;
  serviceStartTime(): number;

  // TimerData
  /** Seconds that the server's zone lies east of UTC. */
  timeOffset(): number;
}

export interface CardRecord {
  configId: number;
  level: number;
  stage: number;
}

export interface TalentBookRecord {
  bookId: number;
  bookLevel: number;
  /** Slot number to glyph id. */
  bookSlot: Readonly<Record<number, number>>;
  pieces: number;
}

export const player: Player = {
  currentLevel: () => 0,
  lastCompleteLevel: () => 0,
  chapterRewards: () => [],
  ownNum: () => 0,
  cards: () => [],
  nowLineUp: () => [],
  getCarryLevel: () => 0,
  wantsSpeed: () => false,
  isFunUnlock: () => false,
  nowHero: () => 0,
  unchargedHits: () => 0,
  fieldSpeed: () => 1,
  giftBagBuy: () => undefined,
  hasMonthCard: () => false,
  roleLevel: () => 1,
  privilegeCardLevel: () => 0,
  usedTalentIds: () => undefined,
  viewAd: () => {},
  share: () => {},
  talentBooks: () => [],
  talentComboLevel: () => 0,
  nowMainTaskId: () => 0,
  serverTime: () => 0,
  serviceStartTime: () => 0,
  timeOffset: () => 28_800,
};

export function supplyPlayer(part: Partial<Player>): void {
  Object.assign(player, part);
}
