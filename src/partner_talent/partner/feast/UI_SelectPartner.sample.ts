import type { Sample } from '../../../gallery/sample';
import { enterExampleTeam, samplePartner } from '../../samples';
import { PartnerData } from '../PartnerData';

export default {
  before: () => {
    enterExampleTeam();
    PartnerData.Instance.chooseList = [samplePartner(102)];
  },
} satisfies Sample;
