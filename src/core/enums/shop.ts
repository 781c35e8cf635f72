/** The growth funds. */
export enum E_FundType {
  fund_level = 1,
  fund_adventure = 2,
  fund_train = 3,
  fund_tower = 4,
  fund_fish = 5,
}

/** The cards that are bought for a time: ids of `RechargeMonthCfg`. */
export enum ERechargeMonthId {
  MONTH = 1,
  LIFE = 2,
  FISH = 3,
  MONTH_DOUBLE = 4,
  /** These hire the foreman. */
  FOREMAN_FREE = 5,
  FOREMAN_WEEK = 6,
  FOREMAN_MONTH = 7,
}

/** The pay shops of the shop's own offers. Other features use the protocol's enumeration, which goes on to 17. */
export enum PayGoodsType {
  EPayType_None = 0,
  EPayType_FirstCharge = 1,
  EPayType_Gold = 2,
  EPayType_MonthCard = 3,
  EPayType_GiftBag = 4,
  EPayType_Fund = 5,
  EPayType_ConditionBag = 6,
}

/** The period of a gift's purchase limit. */
export enum PayGoodsQuota {
  day = 1,
  week = 2,
  month = 3,
  life = 4,
  activity = 5,
}

/** The moments at which a condition gift pack may open. */
export enum ConditionBagType {
  Type_None = 0,
  Type_Labor = 1,
  Type_SummonCard = 2,
  Type_PetLevelUp = 3,
  Type_PetBuy = 4,
  Type_RefPartner = 5,
  Type_RiderLevelUp = 6,
  Type_RiderStageUp = 7,
  Type_PartnerUnlock = 8,
  Type_LevelUp = 9,
  Type_TrainAd = 10,
  Type_TrainAcc = 11,
  Type_SummonHero = 12,
  Type_Bait = 13,
  Type_Power = 14,
  Type_PetPrice = 15,
  Type_Lost = 16,
  Type_TargetLevel = 17,
  Type_Talent = 18,
  Type_DayLabor = 19,
}

/** The item shops: ids of `ShopCfg`. */
export enum EShopId {
  grocer = 1,
  blackMarket = 2,
  cards = 5,
  fishing = 6,
  heroes = 7,
  seniorHeroes = 8,
  guild = 9,
  boss = 10,
  storm = 11,
  goblin = 100,
}

/** The period of the quota of goods in an item shop. */
export enum EShopQuota {
  life = 1,
  day = 2,
  /** Until the goods' `EndTime`. */
  timed = 3,
  week = 4,
  /** Until the shop's goods are renewed. */
  stock = 5,
}

/** What a video or a share pays for: ids of `AdvertisementCfg`. */
export enum EFreeUse {
  cartRefresh = 4,
  bossSweep = 5,
  petRefresh = 8,
  guildTask = 9,
  cardSummon = 10,
  onlinePrize = 37,
  luckDice = 47,
  talentSummon = 50,
  invitation = 100,
  groupShare = 101,
  anvilTime = 501,
  petSeason = 601,
  celebration = 602,
  cardSeason = 603,
  /** A gift pack, or the reward of a free task. */
  gift = 701,
}
