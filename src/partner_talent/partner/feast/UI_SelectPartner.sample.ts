import type { Sample } from '../../../gallery/sample';
import { enterSampleTeam, samplePartner } from '../../samples';
import { PartnerData } from '../PartnerData';

export default {
  before: () => {
    enterSampleTeam();
    PartnerData.Instance.chooseList = [samplePartner(102)];
  },
} satisfies Sample;
