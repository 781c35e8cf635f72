/** A platform's judgement of a text. */
export interface TextVerdict {
  /** Whether the platform gave one at all. */
  valid: boolean;
  data?: { result?: { suggest?: string } };
}

/**
 * What the shared helpers ask the features, which lie above them. Each feature hands in its part with `supplyUi`
 * in the module of its data object. Questions that rows ask, too, such as how many of an item the player owns,
 * go through `supplyPlayer`.
 */
export interface UiSources {
  /** Tips and dialogs, which are windows themselves and so lie above the window base: reports a failed request. */
  showFailure(error: unknown): void;
  /** Heads: what can be done with a head or frame that the player has, by item id and `EItemType`. */
  headOffer(itemId: number, type: number): 'renew' | 'resolve' | undefined;
  /** Heroes: the skeleton of an NPC; for a hero, that of its present skin. */
  getSkinUrl(npcId: number): string;
  /** Payments: whether anything of a kind (`EChargeType`) was bought. */
  isBuyAnyPay(type: number): boolean;
  /** Payments: looks whether a gift pack for this occasion (`ConditionBagType`) can be offered. */
  checkConditionBag(type: number, value?: number): void;
  /** Payments: asks for the first-charge offers; nothing when no answer came. */
  sendRechargeInfoReq(): Promise<{ firstTotal: unknown } | undefined>;
  /** Guide: holds back a step of the guide, and runs it after all. */
  setDelay(guideKey: string): void;
  runDelay(guideKey: string): void;
  /** Guide: the guided button was used. */
  doGuide(guideKey: string): void;
  /** Tower: while its automatic climb runs, what begins the next fight. */
  nextClimb(): (() => void) | undefined;
  /** Stories: plays a dialogue; ends when it is over. */
  runStory(storyId: number): Promise<void>;
  /** Battles: leaves the one that runs, if any. */
  exitBattle(): void;
  /** Main scene: opens the login screen in place of the game, or closes it. */
  toggleLogin(show: boolean): void;
  /** Publisher: makes the adapter of the platform, and reports the role at an event such as "#quit_game". */
  initSdk(): void;
  setGameRoleInfo(event: string): void;
  /** Publisher: the platform's own check of player texts. */
  MsgSecCheck(text: string, scene: number): Promise<TextVerdict>;
}

export const sources: UiSources = {
  showFailure: () => {},
  headOffer: () => undefined,
  getSkinUrl: () => '',
  isBuyAnyPay: () => false,
  checkConditionBag: () => {},
  sendRechargeInfoReq: async () => undefined,
  setDelay: () => {},
  runDelay: () => {},
  doGuide: () => {},
  nextClimb: () => undefined,
  runStory: async () => {},
  exitBattle: () => {},
  toggleLogin: () => {},
  initSdk: () => {},
  setGameRoleInfo: () => {},
  MsgSecCheck: async () => ({ valid: false }),
};

export function supplyUi(part: Partial<UiSources>): void {
  Object.assign(sources, part);
}
