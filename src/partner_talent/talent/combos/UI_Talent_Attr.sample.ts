import type { Sample } from '../../../gallery/sample';
import { enterSampleScholar } from '../../samples';
import { TalentData } from '../TalentData';

export default {
  before: enterSampleScholar,
  get args() {
    return [TalentData.comboLvList(2)[0]];
  },
} satisfies Sample;
