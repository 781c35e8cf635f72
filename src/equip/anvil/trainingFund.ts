import { E_FundType } from '../../core/Enums';
import { PayData } from '../../shop/pay/PayData';
import { openUI } from '../../ui/page/opening';

/** The fund is offered from this anvil level on, with a story. */
export const FUND_LEVEL = 5;
export const FUND_STORY = 400001;

/** Whether the growth fund that pays for anvil levels has something left to offer. */
export function hasTrainingFund(): boolean {
  const payments = PayData.Instance;
  return payments.isFundUnlock(E_FundType.fund_train) && !payments.isFundReceiveAllReward(E_FundType.fund_train);
}

export function openTrainingFund(): Promise<unknown> {
  return openUI('UI_Fund', E_FundType.fund_train);
}
