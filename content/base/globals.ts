import { EGlobalId, EItemId } from '../../src/core/Enums';
import type { ContentRow } from '../content';
import { give, prices } from '../write';

const { spar, stamina, petexp, petrune, iron, fishingcoin, speedcrystal } = EItemId;

/**
 * The global values of the game rules. Lists and records are texts: "id:count" pairs joined by ";". Where each purchase
 * has a price of its own, the last price holds for all further ones.
 */
const globals: { [Name in keyof typeof EGlobalId]: number | string } = {
  // Idle fight
  monthCardFightSpeed: 1.6, // in automatic mode
  fightSpeed: 1.5, // outside automatic mode
  heroIdleSeconds: 10, // until the special idle animation
  heroIdleLoops: '2;6', // of that animation: spread, least
  breakdownCoins: '6:10', // coins that fly: fewest, and one more than most
  expPerBossKey: 1000,
  lifeBarOffset: '0:20', // above a fighter: x, y
  bossSlowMotion: '0.3;2', // as a boss falls: factor, seconds
  monsterAttackPause: '1:5', // seconds: least, most
  bossHintPause: '60;60', // seconds: least, most
  bossHintSeconds: 5,
  petLinePause: '30;60', // seconds: least, most
  petLineSeconds: 3,
  petTapPause: 2, // seconds

  // Fight power: factor × √(base attributes) × (1 + rates) + bonus
  powerFactor: 770,
  powerBonus: 0,

  // Battles and their result windows
  firstSkippableRound: 4,
  winOfferLevels: '30001;40001', // reaching one brings an offer of the first packs
  defeatOfferDays: 7, // after role creation
  defeatOfferPause: 3, // hours

  // Guide
  guideHint: '33333;3', // up to this level, after this many seconds without a touch

  // Idle rewards
  maxIdleSeconds: 86400,
  fastIdles: 3, // a day
  fastIdlePrices: prices('spar', 100, 200, 300),
  idleRateMinutes: 5, // in which the rates of a level are earned
  privilegeCardOffers: '480:1', // main task after which it is offered, card

  // Anvil
  anvilSpeedUp: `${speedcrystal};300`, // item, seconds that one saves
  anvilHalfHourPrice: 50, // crystals

  // Pets
  petFreeRefreshes: 3, // a day, as the summon shop shows (services.ts says how many there are)
  petSlots: '5;100', // free, all
  petSlotPrices: prices('spar', 100, 200, 300, 400, 500, 600, 700, 800, 900, 1000), // of those that are not free
  petHelpLevels: '160;220;280;340;400', // role levels of the five helpers
  petExpItem: petexp, // what levels are paid with
  petResetPercent: 100, // given back
  petDismissPercent: 80, // given back
  petStarLimit: 40, // with four passives
  petAwakenedStarLimits: '10:50;20:60;30:70;40:80', // with five to eight: awakening rank (only a note), star
  petResetPrice: give({ spar: 100 }),
  petWashQuality: 4, // the least for rerolling passives
  petWashStars: 5, // the least
  petWashPrice: give({ washWater: 20 }),
  petWashLockPrices: prices('washLock', 20, 40, 100, 160, 220, 280, 340), // on top, for one to seven locked passives
  petAwakenQuality: 4, // the least
  petAwakenStars: 5, // the least
  petAwakenShares: '4:40;5:50', // quality, percent that an assisting pet passes on

  // Heroes
  heroShowcase: Array.from({ length: 20 }, (_, i) => 110004 + i).join(';'), // shown in the summon window
  heroShowcaseSeconds: 10, // until it turns
  heroShowcaseScale: 1.4, // of the pictures

  // Cards and talents
  cardSlotLevels: '0;45;55', // role levels of the lineup's slots
  talentTypeNames: '1:神技;2:法球;3:被动;4:命令',
  seasonPieceScores: '1:40;2:60;3:80;4:120;5:200', // quality, points for drawing pieces of a card or talent
  seasonWholeScores: '1:100;2:160;3:320;4:600;5:1000', // quality, points for drawing a whole one

  // Partners' feast
  feasts: 3, // a day
  feastSeconds: 600,
  feastHeroExp: '80;1', // with one partner, and the share of it that each further one adds
  feastAffection: 20, // for each partner
  feastTokens: '10;5', // with one partner, and how many each further one adds
  feastSeats: '1:1;21:1;23:40', // opened by: role level, life card, team level

  // Territory
  workers: '1;10', // at the start (only a note), at most
  workerPrices: prices('beastbones', 30, 300, 600, 900, 1200, 3000), // of the second and those after it
  workerFatigue: '50:200;80:100;100:50;-1:1', // gathers in a day, speed in percent up to there (-1: beyond)
  cartRefreshes: 9999, // a day
  cartRefreshPrices: prices('coin', 0, 500),
  wonCartPoints: 5, // gold mine points for a cart from another's home
  cartColors: '02c173;02c173;5a90ff;5a90ff;de53e7;de53e7;ff9000', // by level
  maxCardDays: 180, // most days left with which a card can be renewed, here and in the shop

  // Fishing
  fishAttributeLevels: '0;6;11;21', // levels of a fish that open its further attributes
  rodItem: iron, // what its levels are paid with
  tankItem: fishingcoin, // what its levels are paid with
  fishOrdersPrice: give({ fishingrefresh: 1 }), // of new ones
  fishingCardSpeed: 1.8, // in automatic mode
  fishingSeconds: '1.27;0.83;1.33;2', // of the cast, and of the three ways to reel in a fish

  // Arena, mine, world boss, cross arena
  arenaFightPrice: give({ ticket: 1 }),
  arenaRefreshPrice: give({ coin: 300 }), // of other opponents
  arenaTicketPrice: give({ spar: 100 }),
  maxArenaTickets: 3, // that come back over time
  mineChallengePrices: prices('spar', 50, 100, 200), // of further ones on the same day
  mineRewardSeconds: 14400, // a day
  mineFlagSeconds: 3600, // added once the flag is unlocked
  encouragementPrice: give({ spar: 100 }), // against the world boss
  worldBossRewards: [petrune, petexp, spar, stamina].join(';'), // shown in its window
  maxCrossArenaAttacks: 5, // that come back over time
  crossArenaAttackSeconds: 7200, // until the next one
  crossArenaRefreshPrice: 10, // crystals for other opponents

  // Guild, chat, mail
  guildFoundingPrice: give({ spar: 100 }),
  guildRenamePrice: give({ spar: 50 }),
  bargainItem: spar, // what the shop is paid with
  bargainLowPrice: 20, // below it the keeper complains in other words
  guildWarVictory: give({ washWater: 20, petrune: 200, petexp: 20000, guildCoin: 1200 }), // for each fighter of the guild
  guildWarDefeat: give({ washWater: 10, petexp: 10000, guildCoin: 600 }), // for each fighter of the guild
  guildWarAttackWon: give({ washLock: 1, petrune: 20, petexp: 4000 }), // for the fighter
  guildWarAttackLost: give({ petrune: 10, petexp: 2000 }), // for the fighter
  guildWarLeastMembers: 10,
  guildWarAttacks: 3, // of each fighter
  chatPause: 5, // seconds between two messages of a player
  chatMessages: 50, // kept by a channel
  mailboxSize: 50,
  mailDays: 30, // unless its template says otherwise

  // Shop and welfare
  oneYuanThreshold: 30, // yuan paid in all that open the one-yuan offer
  earlyRechargeFrame: '30:302', // yuan paid in all, head frame for new roles
  bothCardsBonus: give({ heroDrawTicket: 5, spar: 500 }), // for the month card together with the life card
  battlePassDailyGift: give({ spar: 150 }), // free, beside the gift bags
  battlePassMissedDayPrice: give({ spar: 20 }), // in its sign-in
  freeDiceMovePoints: 300, // for a move to any place
  prizeWheelTurns: 3, // a day
  prizeWheelPacks: '10001:10001:10001', // one for each turn
  gameCircleGift: give({ spar: 10, stamina: 50, coin: 5000 }),
  homeScreenGift: give({ spar: 50, stamina: 100, speedcrystal: 10 }),
  groupShareGift: give({ spar: 10, stamina: 50, petexp: 20 }),
  invitedFriends: 5, // who bring a reward
  invitedFriendReward: give({ spar: 50 }),
  officialAccount: '星野冒险',
  failedShareTexts: 'txt_share_fail_01;txt_share_fail_02;txt_share_fail_03',

  // Pet seasons
  petIncomeSeconds: 300, // after which pets in front of a boss earn again
  soulExchange: '100:3000', // spent soul stones, points
  quickExpeditionPrice: give({ season1_badge: 300 }),
  quickExpeditionSeconds: 3600, // of income
  suppliesRefreshPrices: prices('spar', 0, 50, 100, 200), // for new rates
  suppliesRefreshes: 10, // a day
  treasuryDrawPrice: give({ season1_point: 20000 }),
  treasuryDrawsBeforeSkip: 10, // until the animation can be skipped

  // Card and talent seasons
  seasonTicketSeconds: 7200, // until a battle token or an attack ticket comes back
  cardBattleTokens: give({ seasonCardBattle: 10 }), // the most that come back over time
  cardBattlePrice: give({ seasonCardBattle: 1 }),
  endlessBossTokens: give({ seasonCardBattle2: 10 }), // the most that come back over time
  endlessBossPrice: give({ seasonCardBattle2: 1 }),
  cardHitPoints: '1:100;2:120;3:140;4:180;5:240', // quality, hit points
  cardHitPointsPerLevel: 0.02, // share that each further one adds
  cardHitPointsPerStage: 0.05, // share that each further one adds
  cardBattleScore: '1:1', // damage, points
  cardBattleSpoils: [spar, stamina, petexp, petrune].join(';'), // shown in its window
  talentAttack: '1:100;2:120;3:160;4:200', // quality, half of the attack at level 1
  talentAttackPerLevel: 0.04, // share of this half that each further one adds
  talentPrizeItems: [spar, stamina, petexp, petrune].join(';'), // shown in its window
  talentPrizes: '20:2:20;35:4:40;30:9:200;15:10:10', // weight, item, count
};

/** The client reads them at the start, though no feature asks for them. */
const unused = [65, 84, 131, 145, 156, 157, 160, 10019];

export const GlobalCfg: ContentRow<'GlobalCfg'>[] = [
  ...Object.entries(globals).map(([name, Value]) => ({ Id: EGlobalId[name as keyof typeof globals], Value })),
  ...unused.map(Id => ({ Id, Value: 0 })),
].sort((a, b) => a.Id - b.Id);
