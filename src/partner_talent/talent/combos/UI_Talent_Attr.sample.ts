import type { Sample } from '../../../gallery/sample';
import { enterExampleScholar } from '../../samples';
import { TalentData } from '../TalentData';

export default {
  before: enterExampleScholar,
  get args() {
    return [TalentData.comboLvList(2)[0]];
  },
} satisfies Sample;
