import type { Sample } from '../../gallery/sample';
import { enterSampleHeroes } from '../samples';
import { sampleAnswer } from './sampleDetail';

export default {
  before: enterSampleHeroes,
  get args() {
    return ['7', sampleAnswer().detail];
  },
} satisfies Sample;
