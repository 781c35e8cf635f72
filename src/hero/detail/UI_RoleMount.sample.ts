import type { Sample } from '../../gallery/sample';
import { enterExampleHeroes } from '../samples';
import { sampleAnswer } from './sampleDetail';

export default {
  before: enterExampleHeroes,
  get args() {
    return [110008, 101, sampleAnswer().detail.mountAttr];
  },
} satisfies Sample;
