import type { Sample } from '../../gallery/sample';
import { enterSampleHeroes } from '../samples';
import { sampleAnswer } from './sampleDetail';

export default {
  before: enterSampleHeroes,
  get args() {
    return [sampleAnswer()];
  },
} satisfies Sample;
