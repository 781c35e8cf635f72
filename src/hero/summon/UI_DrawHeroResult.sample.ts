import type { Sample } from '../../gallery/sample';
import { enterExampleHeroes } from '../samples';

export default {
  before: enterExampleHeroes,
  args: [[11002, 11011, 21, 11005, 11009].map(key => ({ key, value: 10 })), [{ key: 18, value: 50 }]],
} satisfies Sample;
