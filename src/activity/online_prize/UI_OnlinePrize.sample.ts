import { enterExampleRole } from '../../adventure/main/exampleRole';
import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';
import { OnlinePrizeData } from './OnlinePrizeData';

export default {
  before() {
    enterExampleRole(true);
    OnlinePrizeData.Instance.roleRewards = new serverproto.RoleOnlineRewards({ curCnt: 1 });
  },
} satisfies Sample;
