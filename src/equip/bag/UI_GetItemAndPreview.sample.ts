import { Helper } from '../../core/Helper';
import type { RowOf } from '../../core/tables';
import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';

/** A fund whose first three levels are reached. */
const levels = [1, 2, 3].map(Id => ({
  config: { Id, Type: 1, Round: 1, Level: Id, RMB: 68, Reward: `2:${Id * 100};9:300;102:5;20:2;152:1;1:50000` },
}));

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
      fundList: [{ fundType: 1, fundRound: 1, fundLevel: 3 }],
    });
    const rows = Helper.getTable('FundCfg')!.table as Map<number | string, RowOf<'FundCfg'>>;
    for (const row of levels) rows.set(row.config.Id, row as never);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
