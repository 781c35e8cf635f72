import { enterSampleRole } from '../../adventure/main/sampleRole';
import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';
import { OnlinePrizeData } from './OnlinePrizeData';

export default {
  before() {
    enterSampleRole(true);
    OnlinePrizeData.Instance.roleRewards = new serverproto.RoleOnlineRewards({ curCnt: 1 });
  },
} satisfies Sample;
