import type { Sample } from '../../gallery/sample';
import { enterExampleHeroes } from '../samples';
import { sampleAnswer } from './sampleDetail';

export default {
  before: enterExampleHeroes,
  get args() {
    return [sampleAnswer()];
  },
} satisfies Sample;
