import { E_FundType } from '../../core/Enums';
import { PayData } from '../../shop/pay/PayData';
import { openUI } from '../../ui/page/opening';

/** Whether the growth fund that pays for anvil levels has something left to offer. */
export function hasTrainingFund(): boolean {
  const payments = PayData.Instance;
  return payments.isFundUnlock(E_FundType.fund_train) && !payments.isFundReceiveAllReward(E_FundType.fund_train);
}

export function openTrainingFund(): Promise<unknown> {
  return openUI('UI_Fund', E_FundType.fund_train);
}
