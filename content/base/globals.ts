import { EGlobalId, EItemId } from '../../src/core/Enums';
import type { ContentRow } from '../content';
import { give, prices } from '../write';

const { spar, stamina, petexp, petrune, iron, fishingcoin, speedcrystal } = EItemId;

/**
 * The global values of the game rules. Lists and records are texts: "id:count" pairs joined by ";". Names that end in
 * `Price`, `Prices` or `Reward` hold items with their counts. Where each purchase has a price of its own, the last price
 * holds for all further ones.
 */
const globals: { [Name in keyof typeof EGlobalId]: number | string } = {
  // Idle fight
  monthCardFightSpeed: 1.6, // in automatic mode
  manualFightSpeed: 1.5, // outside automatic mode
  heroIdleAnimationPauseSeconds: 10, // until the special idle animation
  heroIdleAnimationLoops: '2;6', // spread, least
  breakdownFlyingCoins: '6:10', // fewest, and one more than most
  expPerBossKey: 1000,
  lifeBarOffset: '0:20', // above a fighter: x, y
  bossSlowMotion: '0.3;2', // as a boss falls: factor, seconds
  monsterAttackPauseSeconds: '1:5', // least, most
  bossHintPauseSeconds: '60;60', // least, most
  bossHintSeconds: 5,
  petSpeechPauseSeconds: '30;60', // least, most
  petSpeechSeconds: 3,
  petSpeechTapPauseSeconds: 2, // from a line to the next that a tap asks for

  // Fight power: factor × √(base attributes) × (1 + rates) + bonus
  fightPowerFactor: 770,
  fightPowerBonus: 0,

  // Battles and their result windows
  firstSkippableRound: 4,
  winOfferLevels: '30001;40001', // reaching one brings an offer of the first packs
  defeatOfferDays: 7, // after role creation
  defeatOfferPauseHours: 3,

  // Guide
  guideHint: '33333;3', // up to this level, after this many seconds without a touch

  // Idle rewards
  maxIdleSeconds: 86400,
  fastIdlesPerDay: 3,
  fastIdlePrices: prices('spar', 100, 200, 300),
  idleRateMinutes: 5, // in which the rates of a level are earned
  privilegeCardOffers: '480:1', // main task after which it is offered, card

  // Anvil
  anvilSpeedUp: `${speedcrystal};300`, // item, seconds that one saves
  anvilHalfHourPriceInSpar: 50,

  // Pets
  petFreeRefreshesPerDay: 3, // as the summon shop shows (services.ts says how many there are)
  petSlotCounts: '5;100', // free, all
  petSlotPrices: prices('spar', 100, 200, 300, 400, 500, 600, 700, 800, 900, 1000), // of those that are not free
  petHelpRoleLevels: '160;220;280;340;400', // of the five helpers
  petLevelPriceItem: petexp,
  petResetRefundPercent: 100,
  petDismissRefundPercent: 80,
  maxPetStars: 40, // with four passives
  maxAwakenedPetStars: '10:50;20:60;30:70;40:80', // with five to eight: awakening rank (only a note), star
  petResetPrice: give({ spar: 100 }),
  minPetWashQuality: 4, // for rerolling passives
  minPetWashStars: 5,
  petWashPrice: give({ washWater: 20 }),
  petWashLockPrices: prices('washLock', 20, 40, 100, 160, 220, 280, 340), // on top, for one to seven locked passives
  minPetAwakenQuality: 4,
  minPetAwakenStars: 5,
  petHelpAwakenPercents: '4:40;5:50', // quality, percent that an assisting pet passes on

  // Heroes
  heroShowcase: Array.from({ length: 20 }, (_, i) => 110004 + i).join(';'), // shown in the summon window
  heroShowcaseSeconds: 10, // until it turns
  heroShowcaseScale: 1.4, // of the pictures

  // Cards and talents
  cardSlotRoleLevels: '0;45;55', // of the lineup's slots
  talentTypeNames: '1:神技;2:法球;3:被动;4:命令',
  seasonPieceDrawScores: '1:40;2:60;3:80;4:120;5:200', // quality, points for drawing pieces of a card or talent
  seasonWholeDrawScores: '1:100;2:160;3:320;4:600;5:1000', // quality, points for drawing a whole one

  // Partners' feast
  feastsPerDay: 3,
  feastSeconds: 600,
  feastHeroExp: '80;1', // with one partner, and the share of it that each further one adds
  feastAffection: 20, // for each partner
  feastTokens: '10;5', // with one partner, and how many each further one adds
  feastSeatConditions: '1:1;21:1;23:40', // opened by: role level, life card, team level

  // Territory
  workerCounts: '1;10', // at the start (only a note), at most
  workerPrices: prices('beastbones', 30, 300, 600, 900, 1200, 3000), // of the second and those after it
  workerFatigue: '50:200;80:100;100:50;-1:1', // gathers in a day, speed in percent up to there (-1: beyond)
  cartRefreshesPerDay: 9999,
  cartRefreshPrices: prices('coin', 0, 500),
  wonCartPoints: 5, // gold mine points for a cart from another's home
  cartColors: '02c173;02c173;5a90ff;5a90ff;de53e7;de53e7;ff9000', // by level
  maxCardRenewalDays: 180, // most days left with which a card can be renewed, here and in the shop

  // Fishing
  fishAttributeLevels: '0;6;11;21', // levels of a fish that open its further attributes
  rodLevelPriceItem: iron,
  tankLevelPriceItem: fishingcoin,
  fishOrdersRefreshPrice: give({ fishingrefresh: 1 }),
  fishingCardSpeed: 1.8, // in automatic mode
  fishingAnimationSeconds: '1.27;0.83;1.33;2', // of the cast, and of the three ways to reel in a fish

  // Arena, mine, world boss, cross arena
  arenaFightPrice: give({ ticket: 1 }),
  arenaRefreshPrice: give({ coin: 300 }), // of other opponents
  arenaTicketPrice: give({ spar: 100 }),
  maxArenaTickets: 3, // that come back over time
  mineChallengePrices: prices('spar', 50, 100, 200), // of further ones on the same day
  mineRewardSecondsPerDay: 14400,
  mineFlagRewardSecondsPerDay: 3600, // added once the flag is unlocked
  worldBossEncouragementPrice: give({ spar: 100 }),
  worldBossRewardPreview: [petrune, petexp, spar, stamina].join(';'), // only what its window shows
  maxCrossArenaAttacks: 5, // that come back over time
  crossArenaAttackRecoverySeconds: 7200, // until the next one
  crossArenaRefreshPriceInSpar: 10, // of other opponents

  // Guild, chat, mail
  guildCreationPrice: give({ spar: 100 }),
  guildRenamePrice: give({ spar: 50 }),
  bargainPriceItem: spar,
  bargainLowPriceThreshold: 20, // below it the keeper complains in other words
  guildWarVictoryReward: give({ washWater: 20, petrune: 200, petexp: 20000, guildCoin: 1200 }), // for each fighter of the guild
  guildWarDefeatReward: give({ washWater: 10, petexp: 10000, guildCoin: 600 }), // for each fighter of the guild
  guildWarAttackWonReward: give({ washLock: 1, petrune: 20, petexp: 4000 }), // for the fighter
  guildWarAttackLostReward: give({ petrune: 10, petexp: 2000 }), // for the fighter
  minGuildWarMembers: 10,
  guildWarAttacksPerFighter: 3,
  chatPauseSeconds: 5, // between two messages of a player
  chatMessagesPerChannel: 50,
  mailboxSize: 50,
  mailExpiryDays: 30, // unless its template says otherwise

  // Shop and welfare
  oneYuanOfferThreshold: 30, // yuan paid in all that open the one-yuan offer
  earlyRechargeFrame: '30:302', // yuan paid in all, head frame for new roles
  bothCardsReward: give({ heroDrawTicket: 5, spar: 500 }), // for the month card together with the life card
  battlePassDailyReward: give({ spar: 150 }), // free, beside the gift bags
  battlePassMissedDayPrice: give({ spar: 20 }), // in its sign-in
  freeDiceMovePoints: 300, // for a move to any place
  onlinePrizeTurnsPerDay: 3,
  onlinePrizeDrops: '10001:10001:10001', // one for each turn
  gameCircleReward: give({ spar: 10, stamina: 50, coin: 5000 }),
  desktopIconReward: give({ spar: 50, stamina: 100, speedcrystal: 10 }),
  groupShareReward: give({ spar: 10, stamina: 50, petexp: 20 }),
  maxInvitedFriends: 5, // who bring a reward
  invitedFriendReward: give({ spar: 50 }),
  officialAccount: '星野冒险',
  failedShareTexts: 'txt_share_fail_01;txt_share_fail_02;txt_share_fail_03',

  // Pet seasons
  seasonPetIncomeSeconds: 300, // after which pets in front of a boss earn again
  soulExchange: '100:3000', // spent soul stones, points
  quickExpeditionPrice: give({ season1_badge: 300 }),
  quickExpeditionSeconds: 3600, // of income
  seasonSuppliesRefreshPrices: prices('spar', 0, 50, 100, 200), // for new rates
  seasonSuppliesRefreshesPerDay: 10,
  treasuryDrawPrice: give({ season1_point: 20000 }),
  treasuryDrawsBeforeSkip: 10, // until the animation can be skipped

  // Card and talent seasons
  seasonTicketRecoverySeconds: 7200, // until a battle token or an attack ticket comes back
  maxCardBattleTokens: give({ seasonCardBattle: 10 }), // that come back over time
  cardBattlePrice: give({ seasonCardBattle: 1 }),
  maxEndlessBossTokens: give({ seasonCardBattle2: 10 }), // that come back over time
  endlessBossPrice: give({ seasonCardBattle2: 1 }),
  cardBattleHitPoints: '1:100;2:120;3:140;4:180;5:240', // quality, hit points
  cardBattleHitPointsPerLevel: 0.02, // share that each further one adds
  cardBattleHitPointsPerStage: 0.05, // share that each further one adds
  cardBattleScore: '1:1', // damage, points
  cardBattleRewardPreview: [spar, stamina, petexp, petrune].join(';'), // only what its window shows
  talentBattleAttack: '1:100;2:120;3:160;4:200', // quality, half of the attack at level 1
  talentBattleAttackPerLevel: 0.04, // share of this half that each further one adds
  talentBattleRewardPreview: [spar, stamina, petexp, petrune].join(';'), // only what its window shows
  talentBattleDrop: '20:2:20;35:4:40;30:9:200;15:10:10', // weight, item, count
};

/** The client reads them at the start, though no feature asks for them. */
const unused = [65, 84, 131, 145, 156, 157, 160, 10019];

export const GlobalCfg: ContentRow<'GlobalCfg'>[] = [
  ...Object.entries(globals).map(([name, Value]) => ({ Id: EGlobalId[name as keyof typeof globals], Value })),
  ...unused.map(Id => ({ Id, Value: 0 })),
].sort((a, b) => a.Id - b.Id);
