import { TableHelper } from '../../core/TableHelper';
import type { Sample } from '../../gallery/sample';
import { enterSampleAngler } from '../samples';

export default {
  before: enterSampleAngler,
  get args() {
    return [TableHelper.getTableRow('FishItemCfg', 501601), { fishBreed: 16, fishSize: 15.6, quality: 4 }];
  },
} satisfies Sample;
