import type { Sample } from '../../../gallery/sample';
import { serverproto } from '../../../net/schema';
import { enterExampleTeam } from '../../samples';

export default {
  before: () => enterExampleTeam(),
  get args() {
    return [
      new serverproto.SCTeamFeastRewardAck({
        reward: {
          item: [110, 111, 113].map((key, i) => ({ key, value: 8 - 3 * i })),
          exp: [
            { id: 0, oldLevel: 80, addLevel: 0, oldExp: 5200, addExp: 160 },
            { id: 101, oldLevel: 25, addLevel: 1, oldExp: 28, addExp: 20 },
            { id: 102, oldLevel: 11, addLevel: 1, oldExp: 2, addExp: 20 },
          ],
        },
      }),
    ];
  },
} satisfies Sample;
