import { Clips } from '../../engine';
import type { Sample } from '../../gallery/sample';
import { enterSampleHeroes } from '../samples';

export default {
  before: enterSampleHeroes,
  last(node) {
    const clips = node.first(Clips);
    if (clips) clips.time = 1.8;
  },
} satisfies Sample;
