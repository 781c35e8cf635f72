import { Clips } from '../../engine';
import type { Sample } from '../../gallery/sample';
import { enterExampleHeroes } from '../samples';

export default {
  before: enterExampleHeroes,
  last(node) {
    const clips = node.first(Clips);
    if (clips) clips.time = 1.8;
  },
} satisfies Sample;
