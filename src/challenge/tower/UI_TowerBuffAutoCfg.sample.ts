import type { Sample } from '../../gallery/sample';
import { AutoTowerMgr } from './AutoTowerMgr';

export default {
  before() {
    AutoTowerMgr.curSettings = [6, 1, 17, 0, 0];
    AutoTowerMgr.autoBufSelect = true;
  },
} satisfies Sample;
