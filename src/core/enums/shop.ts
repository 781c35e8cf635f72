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
}
