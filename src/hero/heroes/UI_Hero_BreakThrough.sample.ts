import { TableHelper } from '../../core/TableHelper';
import type { Sample } from '../../gallery/sample';
import { enterSampleHeroes } from '../samples';

export default {
  before: enterSampleHeroes,
  get args() {
    return [TableHelper.getTableRow('HeroCfg', 110007), { configId: 110007, level: 3, stage: 2 }];
  },
} satisfies Sample;
