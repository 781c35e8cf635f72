import type { Sample } from '../../gallery/sample';
import { RoleData } from '../../hero/RoleData';
import { serverproto } from '../../net/schema';

export default {
  args: [1],
  before() {
    const card = { pCardType: 1, curLevel: 2, killCount: 1234, benefitCount: 86, isActive: true };
    RoleData.Instance.privilegeCard = [new serverproto.PrivilegeCard(card)];
  },
} satisfies Sample;
