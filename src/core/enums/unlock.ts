/** Functions that unlock as the player progresses: ids of the unlock table, also sent by the server. */
export enum EUnlockId {
  /** Adventure chapters. */
  KEY_1 = 1,
  /** Arena. */
  KEY_2 = 2,
  /** Mounts. */
  KEY_3 = 3,
  /** Territory. */
  KEY_4 = 4,
  /** Boss challenge. */
  KEY_5 = 5,
  /** Partners. */
  KEY_6 = 6,
  /** World boss. */
  KEY_7 = 7,
  /** Pets. */
  KEY_8 = 8,
  /** Guild. */
  KEY_9 = 9,
  /** Cards. */
  KEY_10 = 10,
  /** Fishing. */
  KEY_11 = 11,
  /** Tower. */
  KEY_12 = 12,
  /** The idle fight; announced only after the opening drama was seen. */
  KEY_13 = 13,
  /** Faster fights, offered with the first purchase. */
  KEY_14 = 14,
  /** Assisting pets and skill tags. */
  KEY_15 = 15,
  /** First-purchase offer. */
  KEY_16 = 16,
  /** Card exchange shop. */
  KEY_17 = 17,
  /** Spar value packs and month cards. */
  KEY_18 = 18,
  /** Automatic fight. */
  KEY_19 = 19,
  /** The challenge button of the main screen. */
  KEY_20 = 20,
  /** Boss summon. */
  KEY_21 = 21,
  /** Hero summon. */
  KEY_22 = 22,
  /** Heroes. */
  KEY_23 = 23,
  /** Partner feast. */
  KEY_24 = 24,
  /** Condition gift packs. */
  KEY_25 = 25,
  /** Card battles and the free card summon. */
  KEY_26 = 26,
  /** Pet summon. */
  KEY_27 = 27,
  /** Job-transfer tasks. */
  KEY_28 = 28,
  /** Chat. */
  KEY_29 = 29,
  /** Level fund. */
  KEY_30 = 30,
  /** Function herald. */
  KEY_31 = 31,
  /** Daily gift packs. */
  KEY_32 = 32,
  /** Second-purchase offer. */
  KEY_33 = 33,
  /** Mail. */
  KEY_34 = 34,
  /** Bag. */
  KEY_35 = 35,
  /** Shop. */
  KEY_36 = 36,
  /** Online prize. */
  KEY_37 = 37,
  /** Welfare. */
  KEY_38 = 38,
  /** Seven-day sign-in. */
  KEY_39 = 39,
  /** Group-share welfare. */
  KEY_40 = 40,
  /** The privilege card for more experience from the idle fight. */
  KEY_41 = 41,
  /** The privilege card that shortens anvil upgrades. */
  KEY_42 = 42,
  /** Mine. */
  KEY_43 = 43,
  /** Anvil. */
  KEY_44 = 44,
  /** Renaming. */
  KEY_45 = 45,
  /** Settings. */
  KEY_46 = 46,
  /** Time-limited activities. */
  KEY_47 = 47,
  /** Accumulated recharge. */
  KEY_48 = 48,
  /** Talents. */
  KEY_50 = 50,
  /** Training fund. */
  KEY_53 = 53,
  /** Redeem codes. */
  KEY_54 = 54,
  /** Mount gift pack. */
  KEY_59 = 59,
  /** Fishing value pack. */
  KEY_60 = 60,
  /** Fishing fund. */
  KEY_61 = 61,
  /** Fishing privilege. */
  KEY_62 = 62,
  /** Gift offer that opens by itself. */
  KEY_63 = 63,
  /** Automatic fishing. */
  KEY_64 = 64,
  /** Battle speed-up. */
  KEY_65 = 65,
  /** Reroll of pet passives. */
  KEY_66 = 66,
  /** Guild war. */
  KEY_67 = 67,
  /** Seasons. */
  KEY_69 = 69,
  /** Pet awakening. */
  KEY_70 = 70,
  /** Equipment suits. */
  KEY_73 = 73,
  /** Cross-server arena. */
  KEY_75 = 75,
}

/** Targets of the new-player guide: the `PathId` texts of the guide-step table. */
export enum GUIDE_KEY {
  KEY_1 = 'main_btn_stake',
  KEY_2 = 'main_venture',
  KEY_3 = 'venture_challenge',
  KEY_4 = 'main_fransfer',
  KEY_5 = 'fransfer_transfer',
  KEY_6 = 'main_task',
  KEY_7 = 'main_stakelv',
  KEY_8 = 'stakelv_lvup',
  KEY_9 = 'main_challenge',
  KEY_10 = 'challenge_jjc',
  KEY_11 = 'main_mount',
  KEY_12 = 'mount_lvup',
  KEY_13 = 'challenge_tower',
  KEY_14 = 'tower_challenge',
  KEY_15 = 'challenge_boss',
  KEY_16 = 'main_card',
  KEY_17 = 'card_summon',
  KEY_18 = 'equip_wear',
  KEY_19 = 'equip_replace',
  KEY_20 = 'equip_resolve',
  KEY_21 = 'main_home',
  KEY_22 = 'home_territory',
  KEY_23 = 'territory_material',
  KEY_24 = 'territory_peon',
  KEY_25 = 'peon_buy',
  KEY_26 = 'territory_explore',
  KEY_27 = 'home_brigade',
  KEY_28 = 'brigade_partner',
  KEY_29 = 'main_pet',
  KEY_30 = 'material_collect',
  KEY_31 = 'card_first',
  KEY_32 = 'challenge_worldboss',
  KEY_33 = 'pet_up',
  KEY_34 = 'pet_summon',
  KEY_35 = 'pet_lvup',
  KEY_36 = 'main_guild',
  KEY_37 = 'home_boss',
  KEY_38 = 'main_auto',
  KEY_39 = 'main_fish',
  KEY_40 = 'fish_fishbtn',
  KEY_41 = 'main_hero',
  KEY_42 = 'partner_unlock',
  KEY_43 = 'partner_gift',
  KEY_44 = 'brigade_party',
  KEY_45 = 'party_choose',
  KEY_46 = 'choose_first',
  KEY_47 = 'choose_close',
  KEY_48 = 'party_start',
  KEY_49 = 'boss_summon',
  KEY_50 = 'home_pub',
  KEY_51 = 'pub_singlesummon',
  // biome-ignore lint/suspicious/noDuplicateEnumValues: two members name one target
  KEY_52 = 'challenge_worldboss',
  KEY_53 = 'worldboss_challenge',
  KEY_54 = 'task_close',
  KEY_55 = 'summon_single',
  KEY_57 = 'card_active',
  KEY_58 = 'hero_first',
  KEY_59 = 'hero_active',
  KEY_60 = 'main_btn_stakequick',
  KEY_61 = 'main_season',
  KEY_62 = 'season1_quick',
  KEY_63 = 'challenge_storm',
  KEY_64 = 'storm_btnruins',
  KEY_65 = 'storm_ruins',
  KEY_66 = 'ruins_occupy',
  KEY_70 = 'main_talent',
  KEY_71 = 'talent_summon',
  KEY_72 = 'talent_award',
  KEY_73 = 'summon_exit',
  KEY_74 = 'choice_talent',
  KEY_75 = 'talent_fight',
  KEY_76 = 'summon_out',
  KEY_77 = 'card_jihuo',
  KEY_78 = 'main_afk',
}
