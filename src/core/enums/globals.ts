/**
 * Ids of the global values of the game rules, the table `GlobalCfg`. `content/base/globals.ts` says what each is.
 * Names tell the unit, the scope and what is limited: `chatPauseSeconds`, `feastsPerDay`, `maxPetStars`.
 * They are no `enum`, since the page would fetch all of its names before the first picture.
 */

export const monthCardFightSpeed = 1;
export const manualFightSpeed = 151;
export const heroIdleAnimationPauseSeconds = 2;
export const heroIdleAnimationLoops = 23;
export const breakdownFlyingCoins = 3;
export const expPerBossKey = 66;
export const lifeBarOffset = 92;
export const bossSlowMotion = 94;
export const monsterAttackPauseSeconds = 108;
export const bossHintPauseSeconds = 136;
export const bossHintSeconds = 137;
export const petSpeechPauseSeconds = 100;
export const petSpeechSeconds = 101;
export const petSpeechTapPauseSeconds = 102;

export const fightPowerFactor = 4;
export const fightPowerBonus = 5;

export const firstSkippableRound = 6;
export const winOfferLevels = 162;
export const defeatOfferDays = 121;
export const defeatOfferPauseHours = 122;

export const guideHint = 19;

export const maxIdleSeconds = 155;
export const fastIdlesPerDay = 158;
export const fastIdlePrices = 159;
export const idleRateMinutes = 161;
export const privilegeCardOffers = 163;

export const anvilSpeedUp = 20;
export const anvilHalfHourPriceInSpar = 116;

export const petFreeRefreshesPerDay = 49;
export const petSlotCounts = 50;
export const petSlotPrices = 51;
export const petHelpRoleLevels = 53;
export const petLevelPriceItem = 54;
export const petResetRefundPercent = 55;
export const petDismissRefundPercent = 56;
export const maxPetStars = 57;
export const maxAwakenedPetStars = 173;
export const petResetPrice = 58;
export const minPetWashQuality = 164;
export const minPetWashStars = 165;
export const petWashPrice = 166;
export const petWashLockPrices = 167;
export const minPetAwakenQuality = 171;
export const minPetAwakenStars = 172;
export const petHelpAwakenPercents = 170;

export const heroShowcase = 77;
export const heroShowcaseSeconds = 79;
export const heroShowcaseScale = 107;

export const cardSlotRoleLevels = 98;
export const talentTypeNames = 143;
export const seasonPieceDrawScores = 10014;
export const seasonWholeDrawScores = 10015;

export const feastsPerDay = 43;
export const feastSeconds = 44;
export const feastHeroExp = 45;
export const feastAffection = 46;
export const feastTokens = 48;
export const feastSeatConditions = 69;

export const workerCounts = 30;
export const workerPrices = 31;
export const workerFatigue = 32;
export const cartRefreshesPerDay = 35;
export const cartRefreshPrices = 36;
export const wonCartPoints = 124;
export const cartColors = 148;
export const maxCardRenewalDays = 169;

export const fishAttributeLevels = 59;
export const rodLevelPriceItem = 62;
export const tankLevelPriceItem = 63;
export const fishOrdersRefreshPrice = 68;
export const fishingCardSpeed = 74;
export const fishingAnimationSeconds = 93;

export const arenaFightPrice = 14;
export const arenaRefreshPrice = 21;
export const arenaTicketPrice = 22;
export const maxArenaTickets = 15;
export const mineChallengePrices = 132;
export const mineRewardSecondsPerDay = 133;
export const mineFlagRewardSecondsPerDay = 134;
export const worldBossEncouragementPrice = 82;
export const worldBossRewardPreview = 86;
export const maxCrossArenaAttacks = 10042;
export const crossArenaAttackRecoverySeconds = 10043;
export const crossArenaRefreshPriceInSpar = 10045;

export const guildCreationPrice = 70;
export const guildRenamePrice = 71;
export const bargainPriceItem = 96;
export const bargainLowPriceThreshold = 97;
export const guildWarVictoryReward = 5001;
export const guildWarDefeatReward = 5002;
export const guildWarAttackWonReward = 5003;
export const guildWarAttackLostReward = 5004;
export const minGuildWarMembers = 5007;
export const guildWarAttacksPerFighter = 5014;
export const chatPauseSeconds = 104;
export const chatMessagesPerChannel = 105;
export const mailboxSize = 17;
export const mailExpiryDays = 152;

export const oneYuanOfferThreshold = 142;
export const earlyRechargeFrame = 10002;
export const bothCardsReward = 117;
export const battlePassDailyReward = 10001;
export const battlePassMissedDayPrice = 10004;
export const freeDiceMovePoints = 139;
export const onlinePrizeTurnsPerDay = 112;
export const onlinePrizeDrops = 113;
export const gameCircleReward = 118;
export const desktopIconReward = 120;
export const groupShareReward = 127;
export const maxInvitedFriends = 125;
export const invitedFriendReward = 126;
export const officialAccount = 128;
export const failedShareTexts = 149;

export const seasonPetIncomeSeconds = 10005;
export const soulExchange = 10022;
export const quickExpeditionPrice = 10006;
export const quickExpeditionSeconds = 10007;
export const seasonSuppliesRefreshPrices = 10009;
export const seasonSuppliesRefreshesPerDay = 10010;
export const treasuryDrawPrice = 10023;
export const treasuryDrawsBeforeSkip = 10024;

export const seasonTicketRecoverySeconds = 10012;
export const maxCardBattleTokens = 10011;
export const cardBattlePrice = 10016;
export const maxEndlessBossTokens = 10028;
export const endlessBossPrice = 10030;
export const cardBattleHitPoints = 10013;
export const cardBattleHitPointsPerLevel = 10020;
export const cardBattleHitPointsPerStage = 10021;
export const cardBattleScore = 10017;
export const cardBattleRewardPreview = 10018;
export const talentBattleAttack = 10033;
export const talentBattleAttackPerLevel = 10035;
export const talentBattleRewardPreview = 10036;
export const talentBattleDrop = 10037;
