import { game } from '../../../engine';
import type { Sample } from '../../../gallery/sample';
import { serverproto } from '../../../net/schema';
import { enterSampleCollector } from '../../samples';
import { CardsData } from '../CardsData';

const reward = [
  [1304, 20],
  [1102, 1],
  [1409, 1],
  [1205, 1],
  [1101, 20],
].map(([key, value]) => ({ key, value }));

export default {
  before() {
    enterSampleCollector();
    CardsData.Instance.team.push({ before: 98, after: 3, beforeLv: 1, afterLv: 1 });
  },
  args: [new serverproto.SCRoleSummonActionAck({ reward, guardReward: [{ key: 1505, value: 20 }] }), true],
  after: () => game.wait(2200),
} satisfies Sample;
