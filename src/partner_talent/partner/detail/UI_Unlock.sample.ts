import type { Sample } from '../../../gallery/sample';
import { enterSampleTeam } from '../../samples';

export default {
  before: () => enterSampleTeam(),
  get args() {
    return ['新伙伴·掌勺阿福', '21:40', 'Partner/cook', 'ui_idle2'];
  },
} satisfies Sample;
