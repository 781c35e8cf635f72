import type { Sample } from '../../gallery/sample';
import { item_arenainfo } from './item_arenainfo';
import { enterSampleArena } from './sampleArena';

export default {
  before: enterSampleArena,
  after(node) {
    for (const [i, row] of node.all(item_arenainfo).slice(0, 3).entries()) {
      row.showTraits([102 + i, 116 - i].map(key => ({ key, value: 80 })));
    }
  },
} satisfies Sample;
