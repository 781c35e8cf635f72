import { neighbour } from '../../ui/neighbours';
import { openFeature } from '../../ui/page/openFeature';

/** The growth fund that pays for anvil levels. */
const fund_train = 3;

/** Whether that fund has something left to offer. */
export function hasTrainingFund(): boolean {
  const payments = neighbour('PayData');
  return Boolean(payments?.isFundUnlock(fund_train) && !payments.isFundReceiveAllReward(fund_train));
}

export function openTrainingFund(): Promise<unknown> {
  return openFeature('UI_Fund', '切磋基金', [], fund_train);
}
