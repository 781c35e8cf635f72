import { G_WelfareData } from '../../activity/welfare/WelfareData';
import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';

export default {
  before() {
    G_WelfareData.roleInvitation = new serverproto.RoleInvitation({
      roleInvitation: { 1: 1, 2: 1, 3: 1 },
      claimReward: [1],
    });
  },
} satisfies Sample;
