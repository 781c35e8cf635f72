import type { Sample } from '../../gallery/sample';
import { enterSampleHeroes } from '../samples';
import { sampleAnswer } from './sampleDetail';

export default {
  before: enterSampleHeroes,
  get args() {
    return [110008, 101, sampleAnswer().detail.mountAttr];
  },
} satisfies Sample;
