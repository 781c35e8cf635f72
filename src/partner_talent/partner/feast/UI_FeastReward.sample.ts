import type { Sample } from '../../../gallery/sample';
import { serverproto } from '../../../net/schema';
import { enterSampleTeam } from '../../samples';

export default {
  before: () => enterSampleTeam(),
  get args() {
    return [
      new serverproto.SCTeamFeastRewardAck({
        reward: {
          item: [4, 3, 1, 2, 5, 1, 2, 2].map((value, i) => ({ key: 110 + i, value })),
          exp: [
            { id: 0, oldLevel: 80, addLevel: 0, oldExp: 2200, addExp: 160 },
            { id: 101, oldLevel: 25, addLevel: 1, oldExp: 28, addExp: 20 },
            { id: 102, oldLevel: 11, addLevel: 1, oldExp: 2, addExp: 20 },
          ],
        },
      }),
    ];
  },
} satisfies Sample;
