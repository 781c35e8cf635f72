import { Helper } from '../../core/Helper';
import type { Sample } from '../../gallery/sample';
import { enterExampleHeroes } from '../samples';

export default {
  before: enterExampleHeroes,
  get args() {
    return [Helper.getTableRow('HeroCfg', 110007), { configId: 110007, level: 3, stage: 2 }];
  },
} satisfies Sample;
