import { E_FundType } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';
import { PayData } from '../pay/PayData';
import { sampleShopper } from '../sampleShopper';

export default {
  args: [1],
  before() {
    sampleShopper();
    PayData.Instance.roleFund = serverproto.RoleFund.create({
      fundList: [{ fundType: E_FundType.fund_level, fundRound: 1, fundLevel: 3, rewardBase: 1 }],
    });
  },
} satisfies Sample;
