/**
 * Keys of the local record. Those of the first group belong to the device and are read and written with `global` set,
 * the others to the role that is signed in.
 */
export enum ELocalStorage {
  // Device: sign-in and settings.
  account = 'account',
  passWord = 'passWord',
  /** "1": sign in with the stored test account. */
  isTestLogin = 'isTestLogin',
  /** Followed by "_" and the account. */
  awaitedServer = 'awaitedServer',
  musicVolume = 'musicVolume',
  effectVolume = 'effectVolume',
  /** "2" high, "1" low. */
  frameRate = 'highFrameRate',
  mountFastLevelup = 'mountFastLevelup',

  // Role: marks, choices and small caches.
  /** How fights have ended of which the server has not heard, as JSON. */
  fightReports = 'fightReports',
  /** The fight power with which fights were lost, as JSON. */
  defeats = 'defeats',
  /** The monster on the field with the hits that it has taken, as JSON. */
  LootDropAdventure = 'LootDropAdventure',
  /** What was paid for and waits to be shown, as JSON. */
  boughtUnseen = 'boughtUnseen',
  autoCompare = 'autoCompare',
  /** The best quality of equipment that the role has ever worn, and that has ever dropped for it. */
  bestWornQuality = 'bestWornQuality',
  bestDroppedQuality = 'bestDroppedQuality',
  fishAutoCompare = 'fishAutoCompare',
  roleResPath = 'roleResPath',
  /** 1: new chat messages pop up at the chat's entrance. */
  STORAGE_CHAT_AUTO_POP = 'CHAT_AUTO_POP',
  /** Followed by "_" and the gift id. */
  payGift = 'payGift',
  /** This and the next three are followed by a date: what was shown that day. */
  firstRechargeRed = 'firstRechargeRed',
  secondRechargeRed = 'secondRechargeRed',
  firstRechargeOpen = 'firstRechargeOpen',
  battleFailOpenfirst = 'battleFailOpenfirst',
  /** Server time in seconds of the last charge offer after a defeat. */
  payToWin = 'payToWin',
  /** Followed by a date. */
  shareToGroup = 'shareToGroup',
  battleSpeed = 'battleSpeed',
  talentSummonTen = 'talentSummonTen',
  talentNoAnim = 'talentNoAnim',
  goldmineClick = 'goldmineClick',
  season_1_summon_ten = 'season_1_summon_ten',
  season_1_summon_anim = 'season_1_summon_anim',
  clickGameClubTime = 'clickGameClubTime',
  shareGiftTime = 'shareGiftTime',
  notify_arena = 'notify_arena',
  notify_territory = 'notify_territory',
  notify_feast = 'notify_feast',
  /** Followed by "_" and the gift id. */
  activity_1016 = 'activity_1016',
  /** Followed by "_" and an item id, or by "_lv_" and an item id. */
  territoryAutoMode = 'territoryAutoMode',
  tower_auto_setting = 'tower_auto_setting',
  fish_weather = 'fish_weather',

  // Role: automatic mode of the equipment.
  auto_quality = 'auto_quality',
  auto_power = 'auto_power',
  auto_andOr = 'auto_andOr',
  auto_attr1_on = 'auto_attr1_on',
  auto_attr2_on = 'auto_attr2_on',
  auto_attr1 = 'auto_attr1',
  auto_attr2 = 'auto_attr2',
  challenge = 'challenge',
  addSpeed = 'addSpeed',
  usePower = 'usePower',
  usePowerNum = 'usePowerNum',
  suit = 'autoSuit',

  // Role: automatic mode of the fishing.
  fish_auto_quality = 'fish_auto_quality',
  fish_auto_power = 'fish_auto_power',
  fish_auto_andOr = 'fish_auto_andOr',
  fish_auto_attr1_on = 'fish_auto_attr1_on',
  fish_auto_attr2_on = 'fish_auto_attr2_on',
  fish_auto_attr3_on = 'fish_auto_attr3_on',
  fish_auto_attr1 = 'fish_auto_attr1',
  fish_auto_attr2 = 'fish_auto_attr2',
  fish_auto_attr3 = 'fish_auto_attr3',
  fish_mutation = 'fish_mutation',
  fish_otherBait = 'fish_otherBait',
  fish_addSpeed = 'fish_addSpeed',
}
