import { items, list, numbers, record } from '../access/descriptors';

/** First and last rank of a reward band. */
const ranks = record({ start: 0, end: 0 });

/** The columns whose texts are replaced by typed values when the tables are loaded. */
export const parsedColumns = {
  ActivityDayRechargeCfg: { Reward: items, DayReward: items },
  ActivityGiftCfg: { BuyReward: items, OptionalReward: list({ pos: 0, Id: 0 }), Limit: record({ type: 0, num: 0 }) },
  ActivityGiftRateCfg: { RateReward: items },
  ActivityNumRechargeCfg: { Reward: items, DayReward: items },
  ActivityOptionalGiftCfg: { Reward: items },
  ActivityPassCfg: { Free: items, Luxury: items },
  ActivitySignCfg: { Free: items, Luxury: items },
  ActivityTaskCfg: { TaskId: numbers },
  ChallengebossCfg: { UnlockCond: record({ type: 0, need: 0 }), ShowReward: list({ Id: 0, value: 0 }) },
  GuildActiveCfg: { Reward: items },
  GuildDruidShopItemCfg: { Item: items },
  HeadCfg: { Resolve: items, Unlock: record({ type: 0, Id: 0 }) },
  HeadFrameCfg: { Resolve: items, Attribute: record({ Id: 0, value: 0 }) },
  MineGuildRankCfg: { Rank: ranks },
  MineRankCfg: { Rank: ranks },
  SeasonCardWeakCfg: { DoubleDmg: numbers },
  WBossDmgRankCfg: { Rank: ranks, Reward: items },
  WBossDmgRewardCfg: { Reward: list({ Id: 0, value: 0 }) },
} as const;
