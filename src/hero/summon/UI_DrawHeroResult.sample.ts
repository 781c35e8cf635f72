import type { Sample } from '../../gallery/sample';
import { enterSampleHeroes } from '../samples';

export default {
  before: enterSampleHeroes,
  args: [[11002, 11011, 21, 11005, 11009].map(key => ({ key, value: 10 })), [{ key: 18, value: 50 }]],
} satisfies Sample;
