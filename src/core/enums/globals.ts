/**
 * Ids of the global values of the game rules, the table `GlobalCfg`. `content/base/globals.ts` says what each is.
 * They are no `enum`, since the page would fetch all of its names before the first picture.
 */

export const monthCardFightSpeed = 1;
export const fightSpeed = 151;
export const heroIdleSeconds = 2;
export const heroIdleLoops = 23;
export const breakdownCoins = 3;
export const expPerBossKey = 66;
export const lifeBarOffset = 92;
export const bossSlowMotion = 94;
export const monsterAttackPause = 108;
export const bossHintPause = 136;
export const bossHintSeconds = 137;
export const petLinePause = 100;
export const petLineSeconds = 101;
export const petTapPause = 102;

export const powerFactor = 4;
export const powerBonus = 5;

export const firstSkippableRound = 6;
export const winOfferLevels = 162;
export const defeatOfferDays = 121;
export const defeatOfferPause = 122;

export const guideHint = 19;

export const maxIdleSeconds = 155;
export const fastIdles = 158;
export const fastIdlePrices = 159;
export const idleRateMinutes = 161;
export const privilegeCardOffers = 163;

export const anvilSpeedUp = 20;
export const anvilHalfHourPrice = 116;

export const petFreeRefreshes = 49;
export const petSlots = 50;
export const petSlotPrices = 51;
export const petHelpLevels = 53;
export const petExpItem = 54;
export const petResetPercent = 55;
export const petDismissPercent = 56;
export const petStarLimit = 57;
export const petAwakenedStarLimits = 173;
export const petResetPrice = 58;
export const petWashQuality = 164;
export const petWashStars = 165;
export const petWashPrice = 166;
export const petWashLockPrices = 167;
export const petAwakenQuality = 171;
export const petAwakenStars = 172;
export const petAwakenShares = 170;

export const heroShowcase = 77;
export const heroShowcaseSeconds = 79;
export const heroShowcaseScale = 107;

export const cardSlotLevels = 98;
export const talentTypeNames = 143;
export const seasonPieceScores = 10014;
export const seasonWholeScores = 10015;

export const feasts = 43;
export const feastSeconds = 44;
export const feastHeroExp = 45;
export const feastAffection = 46;
export const feastTokens = 48;
export const feastSeats = 69;

export const workers = 30;
export const workerPrices = 31;
export const workerFatigue = 32;
export const cartRefreshes = 35;
export const cartRefreshPrices = 36;
export const wonCartPoints = 124;
export const cartColors = 148;
export const maxCardDays = 169;

export const fishAttributeLevels = 59;
export const rodItem = 62;
export const tankItem = 63;
export const fishOrdersPrice = 68;
export const fishingCardSpeed = 74;
export const fishingSeconds = 93;

export const arenaFightPrice = 14;
export const arenaRefreshPrice = 21;
export const arenaTicketPrice = 22;
export const maxArenaTickets = 15;
export const mineChallengePrices = 132;
export const mineRewardSeconds = 133;
export const mineFlagSeconds = 134;
export const encouragementPrice = 82;
export const worldBossRewards = 86;
export const maxCrossArenaAttacks = 10042;
export const crossArenaAttackSeconds = 10043;
export const crossArenaRefreshPrice = 10045;

export const guildFoundingPrice = 70;
export const guildRenamePrice = 71;
export const bargainItem = 96;
export const bargainLowPrice = 97;
export const guildWarVictory = 5001;
export const guildWarDefeat = 5002;
export const guildWarAttackWon = 5003;
export const guildWarAttackLost = 5004;
export const guildWarLeastMembers = 5007;
export const guildWarAttacks = 5014;
export const chatPause = 104;
export const chatMessages = 105;
export const mailboxSize = 17;
export const mailDays = 152;

export const oneYuanThreshold = 142;
export const earlyRechargeFrame = 10002;
export const bothCardsBonus = 117;
export const battlePassDailyGift = 10001;
export const battlePassMissedDayPrice = 10004;
export const freeDiceMovePoints = 139;
export const prizeWheelTurns = 112;
export const prizeWheelPacks = 113;
export const gameCircleGift = 118;
export const homeScreenGift = 120;
export const groupShareGift = 127;
export const invitedFriends = 125;
export const invitedFriendReward = 126;
export const officialAccount = 128;
export const failedShareTexts = 149;

export const petIncomeSeconds = 10005;
export const soulExchange = 10022;
export const quickExpeditionPrice = 10006;
export const quickExpeditionSeconds = 10007;
export const suppliesRefreshPrices = 10009;
export const suppliesRefreshes = 10010;
export const treasuryDrawPrice = 10023;
export const treasuryDrawsBeforeSkip = 10024;

export const seasonTicketSeconds = 10012;
export const cardBattleTokens = 10011;
export const cardBattlePrice = 10016;
export const endlessBossTokens = 10028;
export const endlessBossPrice = 10030;
export const cardHitPoints = 10013;
export const cardHitPointsPerLevel = 10020;
export const cardHitPointsPerStage = 10021;
export const cardBattleScore = 10017;
export const cardBattleSpoils = 10018;
export const talentAttack = 10033;
export const talentAttackPerLevel = 10035;
export const talentPrizeItems = 10036;
export const talentPrizes = 10037;
