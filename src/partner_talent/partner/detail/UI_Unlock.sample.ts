import type { Sample } from '../../../gallery/sample';
import { enterExampleTeam } from '../../samples';

export default {
  before: () => enterExampleTeam(),
  get args() {
    return ['新伙伴·掌勺阿福', '21:40', 'Partner/cook', 'ui_idle2'];
  },
} satisfies Sample;
