import { registerFake } from '../../core/fakeData';
import { Helper } from '../../core/Helper';
import type { RowOf } from '../../core/tables';
import type { Sample } from '../../gallery/sample';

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
    const fund = { init() {}, getFundByType: () => ({ fundType: 1, fundRound: 1, fundLevel: 3 }) };
    registerFake('PayData', () => fund);
    const rows = Helper.getTable('FundCfg')!.table as Map<number | string, RowOf<'FundCfg'>>;
    for (const row of levels) rows.set(row.config.Id, row as never);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
