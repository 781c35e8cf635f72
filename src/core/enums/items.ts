/** Items that code and content name: ids of the item table. Where one has two names, the first is in use. */
export enum EItemId {
  /** Gold coin, the common currency. */
  coin = 1,
  /** Crystals, the premium currency. */
  spar = 2,
  /** Hero experience. */
  exp = 3,
  /** Stamina, kept by the server as the role's chest keys. */
  stamina = 4,
  stone = stamina,
  /** Arena challenge ticket. */
  ticket = 5,
  /** Card summon slate. */
  runeCard = 6,
  /** Magic dust. */
  dust = 7,
  /** Territory supplies. */
  homematerials = 8,
  /** Pet experience potion. */
  petexp = 9,
  /** Soul stone (pet summon currency). */
  petrune = 10,
  /** Black iron (rod upgrades). */
  iron = 13,
  /** Fishing coin. */
  fishingcoin = 14,
  /** Fishing experience. */
  fishPondExp = 15,
  /** Hero coin. */
  heroCoin = 18,
  /** Senior hero coin. */
  heroCoinSenior = 19,
  /** Hero recruit ticket. */
  heroDrawTicket = 20,
  /** Hero fame, spent on hero levels. */
  fame = 21,
  roleExp = fame,
  /** Guild coin. */
  guildCoin = 22,
  guildExp = 23,
  /** What opens the guild's daily boxes. */
  guildActivity = 24,
  /** Points of both battle passes. */
  passExp = 25,
  /** Lucky coin. */
  luckyCoin = 26,
  /** Expedition points of the pet season. */
  season1_point = 27,
  /** Badge of the pet season. */
  season1_badge = 28,
  /** Celebration coin. */
  galacoin = 29,
  /** Battle token of the card-battle season. */
  seasonCardBattle = 30,
  /** Battle points of the card-battle season. */
  seasonCardBattleScore = 31,
  /** Storm points of the mine. */
  mineBattleScore = 32,
  /** Starry ink (talent summon). */
  starInk = 33,
  xingkongmoshui = starInk,
  /** Lucky dice. */
  luckDice = 35,
  /** Flag of the guild war. */
  guildWarFlag = 36,
  /** Battle token of the second card-battle season. */
  seasonCardBattle2 = 37,
  /** Invitation ticket of the talent-battle season. */
  seasonTalentBattle = 38,
  /** Cross-server arena challenge ticket. */
  crossArenaCost = 41,
  /** Speed-up crystal (anvil acceleration). */
  speedcrystal = 100,
  /** Riding manual. */
  mountManual = 102,
  /** Riding credential, for the next stage of riding. */
  ridingCredential = 103,
  /** Rune stones, for the stages of rune cards: each for five of them. */
  runeStone1 = 104,
  headFrame = runeStone1,
  runeStone2 = 105,
  runeStone3 = 106,
  runeStone4 = 107,
  /** Beast bones. */
  beastbones = 108,
  /** Rename card. */
  renameTicket = 109,
  /** Refresh ticket. */
  fishingrefresh = 119,
  /** Box with adventure supplies of one's choice. */
  supplyBox = 152,
  /** Opened for a gift that partners like. */
  partnerToken = 153,
  /** Box with a legendary pet of one's choice. */
  petBox = 155,
  /** The first fishing bait. */
  bait01 = 156,
  /** Box with a gift for partners of one's choice. */
  partnerGiftBox = 170,
  /** Pet-season scroll of life steal. */
  item_season1_xx = 177,
  /** Pet-season scroll of critical strike. */
  item_season1_bj = 178,
  /** Pet-season scroll of dodge. */
  item_season1_sb = 179,
  /** Pet-season scroll of combo. */
  item_season1_lj = 180,
  /** Pet-season scroll of counter-attack. */
  item_season1_fj = 181,
  /** Pet-season scroll of stun. */
  item_season1_xy = 182,
  /** Bag with a glyph. */
  glyphBag = 195,
  /** Box with a legendary talent of one's choice. */
  talentBox = 199,
  /** Water and lock for the passives of pets. */
  washWater = 621,
  washLock = 622,
  /** For the awakening of legendary pets. */
  awakenFeather = 636,
  /** For the awakening of mythical pets. */
  awakenFlame = 637,
  /** Ten make a feather. */
  featherShard = 638,
  /** Ten make a flame. */
  flameShard = 639,
}

/** The class of an item: the column `ResType` of the item table. Currencies have classes below 100. */
export enum EItemType {
  /** Ordinary item. */
  normal = 100,
  /** Card piece. */
  card_piece = 102,
  /** Hero piece. */
  hero_piece = 103,
  /** Head frame. */
  head_frame = 104,
  /** Head image. */
  head_img = 105,
  /** Bag with a random drop (drop table). */
  random_bag = 151,
  /** Bag whose content the player chooses. */
  choose_bag = 152,
  /** Pet item. */
  pet = 160,
  /** Fishing bait. */
  fish_food = 161,
  /** Supplies of the pet season. */
  season_supply = 162,
  /** Talent book. */
  talent = 170,
  /** Glyph. */
  glyph = 171,
  /** Equipment. */
  equip = 100000,
  /** Fish. */
  fish = 500000,
}

/** What using an item from the bag does. Derived from its class. */
export enum ItemUseType {
  currency = 0,
  piece = 1,
  random = 2,
  choose = 3,
  other = 4,
}

/** Attributes: ids and names of the attribute table. Chances and rates are per mille. */
export enum BASE_ATTR {
  NONE = 0,
  maxHp = 1,
  atk = 2,
  def = 3,
  /** Agility: who acts first. */
  agi = 4,
  /** Energy. */
  maxMp = 5,
  hp = 6,
  mp = 7,
  /** Base values are plain numbers, multipliers per mille. */
  baseMaxHp = 21,
  multMaxHp = 22,
  baseAtk = 23,
  multAtk = 24,
  baseDef = 25,
  multDef = 26,
  baseAgi = 27,
  multAgi = 28,
  /** Life steal. */
  vampRate = 101,
  critRate = 102,
  /** Dodge. */
  avoidRate = 103,
  /** One more attack. */
  comboRate = 104,
  counterRate = 105,
  /** Stun for one round. */
  stunRate = 106,
  /** Resistances lower the opponent's chances. */
  reVampRate = 111,
  reCritRate = 112,
  reAvoidRate = 113,
  reComboRate = 114,
  reCounterRate = 115,
  reStunRate = 116,
  /** From here on pairs of increase and reduction. */
  damAddRate = 121,
  damReRate = 122,
  critDamAddRate = 123,
  critDamReRate = 124,
  healAddRate = 125,
  healReRate = 126,
  partnerAddRate = 127,
  partnerReRate = 128,
  skillAddRate = 129,
  skillReRate = 130,
  attrIgnoreRate = 131,
  reAttrIgnoreRate = 132,
  comboDamAddRate = 133,
  comboDamReRate = 134,
  counterDamAddRate = 135,
  counterDamReRate = 136,
  /** Revivals in battle. */
  reBornCount = 301,
  /** Combos ignore dodge. */
  IsComboStrength = 302,
  /** A counter-attack can start a combo. */
  IsCounterStrength = 303,
}

/** Attribute tags of pets. Their names are the texts "NPC_TAG_" and the number. */
export enum NPC_TAG {
  vampRate = 1,
  critRate = 2,
  avoidRate = 3,
  comboRate = 4,
  counterRate = 5,
  stunRate = 6,
}

/** Frame colour of a pet label by `NPC_TAG`. */
export const EAttributeTagColor: Readonly<Record<number, string>> = {
  1: '#A3CCFF',
  2: '#FFCE64',
  3: '#AEFF86',
  4: '#FF9786',
  5: '#67DDCB',
  6: '#D586FF',
};

/** How the pet tables give an attribute: as a plain number or per mille. */
export enum CommonValueType {
  value = 1,
  kpercent = 2,
}

/** Equipment slots. */
export enum EQUIP_POSITION {
  MAIN_WEAPON = 1,
  SEC_WEAPON = 2,
  CLOTH = 3,
  HEADDRESS = 4,
  SHOULDER_PAD = 5,
  GLOAK = 6,
  GLOVE = 7,
  BELT = 8,
  LEGGUARD = 9,
  SHORE = 10,
  NECKLACE = 11,
  RING = 12,
}

/** What the equipment screens call the slots; any other slot is 未知. */
export const equipPositionNames: Readonly<Record<number, string>> = {
  1: '主武器',
  2: '副手',
  3: '衣服',
  4: '头饰',
  5: '护肩',
  6: '披风',
  7: '手套',
  8: '腰带',
  9: '护腿',
  10: '鞋子',
  11: '项链',
  12: '戒指',
};

/** Qualities of equipment, shown in twelve colours. */
export enum EQUIP_Quality {
  quality_1 = 1,
  quality_2 = 2,
  quality_3 = 3,
  quality_4 = 4,
  quality_5 = 5,
  quality_6 = 6,
  quality_7 = 7,
  quality_8 = 8,
  quality_9 = 9,
  quality_10 = 10,
  quality_11 = 11,
  quality_12 = 12,
  quality_13 = 13,
  quality_14 = 14,
  quality_15 = 15,
  quality_16 = 16,
  quality_17 = 17,
  quality_18 = 18,
  quality_19 = 19,
  quality_20 = 20,
  quality_21 = 21,
  quality_22 = 22,
}

/** Five-step quality of items. */
export enum Item_Quality {
  quality_1 = 1,
  quality_2 = 2,
  quality_3 = 3,
  quality_4 = 4,
  quality_5 = 5,
}

/** Five-step quality of partners. */
export enum Partner_Quality {
  quality_1 = 1,
  quality_2 = 2,
  quality_3 = 3,
  quality_4 = 4,
  quality_5 = 5,
}

/** Five-step quality of cards. */
export enum Card_Quality {
  quality_1 = 1,
  quality_2 = 2,
  quality_3 = 3,
  quality_4 = 4,
  quality_5 = 5,
}

/** Five-step quality of heroes. */
export enum Common_Quality {
  quality_1 = 1,
  quality_2 = 2,
  quality_3 = 3,
  quality_4 = 4,
  quality_5 = 5,
}

/** By five-step quality: the word that ends the sprite "frame/frame_name_bg_". */
export const Common_Quality_Frame: Readonly<Record<number, string>> = {
  1: 'green',
  2: 'blue',
  3: 'purple',
  4: 'orange',
  5: 'red',
};

/** By five-step quality: the colour of names. */
export const Common_Quality_Frame_Color: Readonly<Record<number, string>> = {
  1: '#1da16b',
  2: '#588fba',
  3: '#c154c8',
  4: '#faac3d',
  5: '#d95831',
};

/** By five-step quality: the word that ends the sprite "frame/frame_card_" of pets. */
export const Quality_Frame_Pet: Readonly<Record<number, string>> = {
  1: 'green',
  2: 'blue',
  3: 'purple',
  4: 'yellow',
  5: 'red',
};

/** By five-step quality: the word that ends the sprites "frame/frame_bg_" and "frame/frame_name_bg_" of pets. */
export const Quality_FrameBG_Pet: Readonly<Record<number, string>> = {
  1: 'green',
  2: 'blue',
  3: 'purple',
  4: 'orange',
  5: 'red',
};

/** Keys of the role's privileges. A missing key means no value. */
export enum EPrivilege {
  key_1 = 1,
  key_2 = 2,
  key_3 = 3,
  key_4 = 4,
  key_5 = 5,
  key_6 = 6,
  key_7 = 7,
  key_8 = 8,
  key_9 = 9,
  /** Highest battle speed; 1 when missing. */
  key_10 = 10,
  battleSpeed = key_10,
  key_11 = 11,
  key_12 = 12,
  /** Percentage of a pet's price refunded at its release. */
  key_13 = 13,
  petRefund = key_13,
  key_14 = 14,
  key_15 = 15,
  key_16 = 16,
  key_17 = 17,
  /** Extra tickets of the partner feast. */
  key_18 = 18,
  feastTickets = key_18,
  key_19 = 19,
  key_20 = 20,
  key_21 = 21,
  key_22 = 22,
  /** Automatic fishing may speed up. */
  key_23 = 23,
  fasterFishing = key_23,
  key_24 = 24,
  key_25 = 25,
  key_26 = 26,
  key_27 = 27,
  /** Percentage of the crystal price of card-summon tickets; 100 when missing. */
  key_28 = 28,
  cardTicketPrice = key_28,
}
