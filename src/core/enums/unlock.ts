/** Functions that unlock as the player progresses: ids of the unlock table, also sent by the server. */
export enum EUnlockId {
  /** Adventure chapters. */
  KEY_1 = 1,
  chapters = KEY_1,
  /** Arena. */
  KEY_2 = 2,
  arena = KEY_2,
  /** Mounts. */
  KEY_3 = 3,
  mounts = KEY_3,
  /** Territory. */
  KEY_4 = 4,
  territory = KEY_4,
  /** Boss challenge. */
  KEY_5 = 5,
  bossChallenge = KEY_5,
  /** Partners. */
  KEY_6 = 6,
  partners = KEY_6,
  /** World boss. */
  KEY_7 = 7,
  worldBoss = KEY_7,
  /** Pets. */
  KEY_8 = 8,
  pets = KEY_8,
  /** Guild. */
  KEY_9 = 9,
  guild = KEY_9,
  /** Cards. */
  KEY_10 = 10,
  cards = KEY_10,
  /** Fishing. */
  KEY_11 = 11,
  fishing = KEY_11,
  /** Tower. */
  KEY_12 = 12,
  tower = KEY_12,
  /** The idle fight; announced only after the opening drama was seen. */
  KEY_13 = 13,
  idleFight = KEY_13,
  /** Faster fights, offered with the first purchase. */
  KEY_14 = 14,
  fasterFights = KEY_14,
  /** Assisting pets and skill tags. */
  KEY_15 = 15,
  petHelp = KEY_15,
  /** First-purchase offer. */
  KEY_16 = 16,
  firstPurchase = KEY_16,
  /** Card exchange shop. */
  KEY_17 = 17,
  cardExchange = KEY_17,
  /** Crystal value packs and month cards. */
  KEY_18 = 18,
  valuePacks = KEY_18,
  /** Automatic fight. */
  KEY_19 = 19,
  automaticFight = KEY_19,
  /** The challenge button of the main screen. */
  KEY_20 = 20,
  challenges = KEY_20,
  /** Boss summon. */
  KEY_21 = 21,
  bossSummon = KEY_21,
  /** Hero summon. */
  KEY_22 = 22,
  heroSummon = KEY_22,
  /** Heroes. */
  KEY_23 = 23,
  heroes = KEY_23,
  /** Partner feast. */
  KEY_24 = 24,
  partnerFeast = KEY_24,
  /** Condition gift packs. */
  KEY_25 = 25,
  conditionPacks = KEY_25,
  /** Card battles and the free card summon. */
  KEY_26 = 26,
  cardBattles = KEY_26,
  /** Pet summon. */
  KEY_27 = 27,
  petSummon = KEY_27,
  /** Job-transfer tasks. */
  KEY_28 = 28,
  jobTransfer = KEY_28,
  /** Chat. */
  KEY_29 = 29,
  chat = KEY_29,
  /** Level fund. */
  KEY_30 = 30,
  levelFund = KEY_30,
  /** Function herald. */
  KEY_31 = 31,
  functionHerald = KEY_31,
  /** Daily gift packs. */
  KEY_32 = 32,
  dailyGifts = KEY_32,
  /** Second-purchase offer. */
  KEY_33 = 33,
  secondPurchase = KEY_33,
  /** Mail. */
  KEY_34 = 34,
  mail = KEY_34,
  /** Bag. */
  KEY_35 = 35,
  bag = KEY_35,
  /** Shop. */
  KEY_36 = 36,
  shop = KEY_36,
  /** Online prize. */
  KEY_37 = 37,
  onlinePrize = KEY_37,
  /** Welfare. */
  KEY_38 = 38,
  welfare = KEY_38,
  /** Seven-day sign-in. */
  KEY_39 = 39,
  signIn = KEY_39,
  /** Group-share welfare. */
  KEY_40 = 40,
  groupShare = KEY_40,
  /** The privilege card for more experience from the idle fight. */
  KEY_41 = 41,
  experienceCard = KEY_41,
  /** The privilege card that shortens anvil upgrades. */
  KEY_42 = 42,
  anvilCard = KEY_42,
  /** Mine. */
  KEY_43 = 43,
  mine = KEY_43,
  /** Anvil. */
  KEY_44 = 44,
  anvil = KEY_44,
  /** Renaming. */
  KEY_45 = 45,
  renaming = KEY_45,
  /** Settings. */
  KEY_46 = 46,
  settings = KEY_46,
  /** Time-limited activities. */
  KEY_47 = 47,
  activities = KEY_47,
  /** Accumulated recharge. */
  KEY_48 = 48,
  recharge = KEY_48,
  /** Talents. */
  KEY_50 = 50,
  talents = KEY_50,
  /** Training fund. */
  KEY_53 = 53,
  trainingFund = KEY_53,
  /** Redeem codes. */
  KEY_54 = 54,
  redeemCodes = KEY_54,
  /** Mount gift pack. */
  KEY_59 = 59,
  mountGifts = KEY_59,
  /** Fishing value pack. */
  KEY_60 = 60,
  fishingPacks = KEY_60,
  /** Fishing fund. */
  KEY_61 = 61,
  fishingFund = KEY_61,
  /** Fishing privilege. */
  KEY_62 = 62,
  fishingPrivilege = KEY_62,
  /** Gift offer that opens by itself. */
  KEY_63 = 63,
  giftOffer = KEY_63,
  /** Automatic fishing. */
  KEY_64 = 64,
  automaticFishing = KEY_64,
  /** Battle speed-up. */
  KEY_65 = 65,
  battleSpeed = KEY_65,
  /** Reroll of pet passives. */
  KEY_66 = 66,
  petReroll = KEY_66,
  /** Guild war. */
  KEY_67 = 67,
  guildWar = KEY_67,
  /** Seasons. */
  KEY_69 = 69,
  seasons = KEY_69,
  /** Pet awakening. */
  KEY_70 = 70,
  petAwakening = KEY_70,
  /** Time-limited gift packs. */
  KEY_71 = 71,
  timeLimitedGifts = KEY_71,
  /** Equipment suits. */
  KEY_73 = 73,
  suits = KEY_73,
  /** Cross-server arena. */
  KEY_75 = 75,
  crossArena = KEY_75,
}

/** Targets of the new-player guide: the `PathId` texts of the guide-step table. */
export enum GUIDE_KEY {
  KEY_1 = 'main_btn_stake',
  mainBtnStake = KEY_1,
  KEY_2 = 'main_venture',
  mainVenture = KEY_2,
  KEY_3 = 'venture_challenge',
  ventureChallenge = KEY_3,
  KEY_4 = 'main_fransfer',
  mainFransfer = KEY_4,
  KEY_5 = 'fransfer_transfer',
  fransferTransfer = KEY_5,
  KEY_6 = 'main_task',
  mainTask = KEY_6,
  KEY_7 = 'main_stakelv',
  mainStakelv = KEY_7,
  KEY_8 = 'stakelv_lvup',
  stakelvLvup = KEY_8,
  KEY_9 = 'main_challenge',
  mainChallenge = KEY_9,
  KEY_10 = 'challenge_jjc',
  challengeJjc = KEY_10,
  KEY_11 = 'main_mount',
  mainMount = KEY_11,
  KEY_12 = 'mount_lvup',
  mountLvup = KEY_12,
  KEY_13 = 'challenge_tower',
  challengeTower = KEY_13,
  KEY_14 = 'tower_challenge',
  towerChallenge = KEY_14,
  KEY_15 = 'challenge_boss',
  challengeBoss = KEY_15,
  KEY_16 = 'main_card',
  mainCard = KEY_16,
  KEY_17 = 'card_summon',
  cardSummon = KEY_17,
  KEY_18 = 'equip_wear',
  equipWear = KEY_18,
  KEY_19 = 'equip_replace',
  equipReplace = KEY_19,
  KEY_20 = 'equip_resolve',
  equipResolve = KEY_20,
  KEY_21 = 'main_home',
  mainHome = KEY_21,
  KEY_22 = 'home_territory',
  homeTerritory = KEY_22,
  KEY_23 = 'territory_material',
  territoryMaterial = KEY_23,
  KEY_24 = 'territory_peon',
  territoryPeon = KEY_24,
  KEY_25 = 'peon_buy',
  peonBuy = KEY_25,
  KEY_26 = 'territory_explore',
  territoryExplore = KEY_26,
  KEY_27 = 'home_brigade',
  homeBrigade = KEY_27,
  KEY_28 = 'brigade_partner',
  brigadePartner = KEY_28,
  KEY_29 = 'main_pet',
  mainPet = KEY_29,
  KEY_30 = 'material_collect',
  materialCollect = KEY_30,
  KEY_31 = 'card_first',
  cardFirst = KEY_31,
  KEY_32 = 'challenge_worldboss',
  challengeWorldboss = KEY_32,
  KEY_33 = 'pet_up',
  petUp = KEY_33,
  KEY_34 = 'pet_summon',
  petSummon = KEY_34,
  KEY_35 = 'pet_lvup',
  petLvup = KEY_35,
  KEY_36 = 'main_guild',
  mainGuild = KEY_36,
  KEY_37 = 'home_boss',
  homeBoss = KEY_37,
  KEY_38 = 'main_auto',
  mainAuto = KEY_38,
  KEY_39 = 'main_fish',
  mainFish = KEY_39,
  KEY_40 = 'fish_fishbtn',
  fishFishbtn = KEY_40,
  KEY_41 = 'main_hero',
  mainHero = KEY_41,
  KEY_42 = 'partner_unlock',
  partnerUnlock = KEY_42,
  KEY_43 = 'partner_gift',
  partnerGift = KEY_43,
  KEY_44 = 'brigade_party',
  brigadeParty = KEY_44,
  KEY_45 = 'party_choose',
  partyChoose = KEY_45,
  KEY_46 = 'choose_first',
  chooseFirst = KEY_46,
  KEY_47 = 'choose_close',
  chooseClose = KEY_47,
  KEY_48 = 'party_start',
  partyStart = KEY_48,
  KEY_49 = 'boss_summon',
  bossSummon = KEY_49,
  KEY_50 = 'home_pub',
  homePub = KEY_50,
  KEY_51 = 'pub_singlesummon',
  pubSinglesummon = KEY_51,
  // biome-ignore lint/suspicious/noDuplicateEnumValues: two members name one target
  KEY_52 = 'challenge_worldboss',
  KEY_53 = 'worldboss_challenge',
  worldbossChallenge = KEY_53,
  KEY_54 = 'task_close',
  taskClose = KEY_54,
  KEY_55 = 'summon_single',
  summonSingle = KEY_55,
  KEY_57 = 'card_active',
  cardActive = KEY_57,
  KEY_58 = 'hero_first',
  heroFirst = KEY_58,
  KEY_59 = 'hero_active',
  heroActive = KEY_59,
  KEY_60 = 'main_btn_stakequick',
  mainBtnStakequick = KEY_60,
  KEY_61 = 'main_season',
  mainSeason = KEY_61,
  KEY_62 = 'season1_quick',
  season1Quick = KEY_62,
  KEY_63 = 'challenge_storm',
  challengeStorm = KEY_63,
  KEY_64 = 'storm_btnruins',
  stormBtnruins = KEY_64,
  KEY_65 = 'storm_ruins',
  stormRuins = KEY_65,
  KEY_66 = 'ruins_occupy',
  ruinsOccupy = KEY_66,
  KEY_70 = 'main_talent',
  mainTalent = KEY_70,
  KEY_71 = 'talent_summon',
  talentSummon = KEY_71,
  KEY_72 = 'talent_award',
  talentAward = KEY_72,
  KEY_73 = 'summon_exit',
  summonExit = KEY_73,
  KEY_74 = 'choice_talent',
  choiceTalent = KEY_74,
  KEY_75 = 'talent_fight',
  talentFight = KEY_75,
  KEY_76 = 'summon_out',
  summonOut = KEY_76,
  KEY_77 = 'card_jihuo',
  cardJihuo = KEY_77,
  KEY_78 = 'main_afk',
  mainAfk = KEY_78,
  /** The button that summons the chosen pet. */
  petBuy = 'pet_buy',
}
