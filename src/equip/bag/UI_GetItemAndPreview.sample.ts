import { E_FundType } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';

export default {
  args: [
    {
      rewardList: [
        { key: 1, value: 20000 },
        { key: 9, value: 100 },
      ],
      fundType: 1,
    },
  ],
  before() {
    PayData.Instance.roleFund = serverproto.RoleFund.create({
      fundList: [{ fundType: E_FundType.fund_level, fundRound: 1, fundLevel: 3 }],
    });
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
