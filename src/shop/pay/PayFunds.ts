import { E_FundType, EUnlockId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { request } from '../../net/request';
import { serverproto } from '../../net/schema';
import { PayOffers } from './PayOffers';

const { fund_level, fund_adventure, fund_train, fund_tower, fund_fish } = E_FundType;

/** The steps of a fund's present round, the first one first. */
export function fundSteps({ fundType, fundRound }: serverproto.FundData): CellsOf<'FundCfg'>[] {
  return TableHelper.getTableRows('FundCfg', fundType, 'Type')
    .map(({ config }) => config)
    .filter(({ Round }) => Round === fundRound);
}

/** The part of `PayData` that answers for the growth funds. */
export class PayFunds extends PayOffers {
  /** A fund without a record is one that is not bought and at its start. Null for that of fishing while it is closed. */
  getFundByType(type: E_FundType): serverproto.FundData | null {
    if (type === fund_fish && !player.isFunUnlock(EUnlockId.fishing)) return null;
    return this.fundRecord(type) ?? new serverproto.FundData({ fundType: type, fundRound: 1 });
  }

  isFundUnlock(type: E_FundType): boolean {
    return this.fundRecord(type) !== undefined;
  }

  /** Whether a reward waits. */
  isFundReceiveReward(type: E_FundType): boolean {
    const fund = this.getFundByType(type);
    if (!fund) return false;
    const claimed = fund.active ? Math.min(fund.rewardBase, fund.rewardSpecial) : fund.rewardBase;
    return claimed < fund.fundLevel && fundSteps(fund).some(({ Level }) => Level <= fund.fundLevel && Level > claimed);
  }

  /** Whether the fund is bought and nothing is left of it. */
  isFundReceiveAllReward(type: E_FundType): boolean {
    const fund = this.getFundByType(type);
    if (!fund?.active) return false;
    const last = fundSteps(fund).at(-1);
    return last !== undefined && last.Level <= Math.min(fund.fundLevel, fund.rewardBase, fund.rewardSpecial);
  }

  isHaveFunRed(): boolean {
    return [fund_level, fund_adventure, fund_train, fund_tower, fund_fish].some(type => this.isFundReceiveReward(type));
  }

  /** The record of a fund that is still worth showing. */
  checkFundConditon(type: E_FundType): serverproto.FundData | false {
    return (!this.isFundReceiveAllReward(type) && this.getFundByType(type)) || false;
  }

  /** Claims all that waits on a fund. */
  sendFundRewardGetReq(fundType: E_FundType): Promise<serverproto.SCFundRewardGetAck> {
    return request('FUND_REWARD_GET', { fundType });
  }

  private fundRecord(type: E_FundType): serverproto.FundData | undefined {
    return this.roleFund?.fundList.find(({ fundType }) => fundType === type);
  }
}
