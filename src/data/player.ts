/**
 * What table rows ask about the player. The features hold that state and lie above the tables, so each of them
 * hands in its part with `supplyPlayer` when its data object starts. Until then rows see a new player.
 */
export interface Player {
  /** Adventure: id of the last chapter level completed, and the levels whose chapter reward was claimed. */
  lastCompleteLevel(): number;
  chapterRewards(): readonly number[];
  /** Tasks: id of the current main task, 0 for none. */
  nowMainTaskId(): number;
  /** Function unlocks. */
  isFunUnlock(id: number): boolean;
  /** Bag: how many of an item the player owns, whatever keeps the count. */
  ownNum(itemId: number): number;
  /** Cards: the player's cards, the ids in the current lineup, and the level of a combo. */
  cards(): readonly CardRecord[];
  nowLineUp(): readonly number[];
  getCarryLevel(comboId: number): number;
  /** Talents: the books owned and the level of each combo. */
  talentBooks(): readonly TalentBookRecord[];
  talentComboLevel(comboId: number): number;
  /** Talent season: the books already used in it, or nothing while it does not run. */
  usedTalentIds(): readonly number[] | undefined;
  /** Shop: what was bought of a gift bag. */
  giftBagBuy(goodsId: number): { buyNum: number; refreshTime: number } | undefined;
  /** Whether a month card (`ERechargeMonthId`) runs. */
  hasMonthCard(id: number): boolean;
  /** The automatic mode runs and is set to hurry. */
  wantsSpeed(): boolean;
  /** Hits on the field that have been shown and that the server has not charged yet. */
  unchargedHits(): number;
  /** By how much time on the field runs faster than the player's. */
  fieldSpeed(): number;
  /** Clock: server time in milliseconds, and the server's opening time in seconds. */
  serverTime(): number;
  serviceStartTime(): number;
  /** Sharing: starts a rewarded video or a share for a function. */
  viewAd(functionId: number, adUnit: string, argument: number): void;
  share(functionId: number, shareKey: string, argument: number): void;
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
  lastCompleteLevel: () => 0,
  chapterRewards: () => [],
  nowMainTaskId: () => 0,
  isFunUnlock: () => false,
  ownNum: () => 0,
  cards: () => [],
  nowLineUp: () => [],
  getCarryLevel: () => 0,
  talentBooks: () => [],
  talentComboLevel: () => 0,
  usedTalentIds: () => undefined,
  giftBagBuy: () => undefined,
  hasMonthCard: () => false,
  wantsSpeed: () => false,
  unchargedHits: () => 0,
  fieldSpeed: () => 1,
  serverTime: () => 0,
  serviceStartTime: () => 0,
  viewAd: () => {},
  share: () => {},
};

export function supplyPlayer(part: Partial<Player>): void {
  Object.assign(player, part);
}
