import { E_FundType } from '../../core/Enums';
import { PayData } from '../../shop/pay/PayData';
import { openFeature } from '../../ui/page/openFeature';

/** Whether the growth fund that pays for anvil levels has something left to offer. */
export function hasTrainingFund(): boolean {
  const payments = PayData.Instance;
  return payments.isFundUnlock(E_FundType.fund_train) && !payments.isFundReceiveAllReward(E_FundType.fund_train);
}

export function openTrainingFund(): Promise<unknown> {
  return openFeature('UI_Fund', '切磋基金', [], E_FundType.fund_train);
}
