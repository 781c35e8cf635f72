import { enterSampleRole } from '../../adventure/main/sampleRole';
import type { Sample } from '../../gallery/sample';
import { sampleRanks } from './samplePlayers';
import { UI_Rank } from './UI_Rank';

export default {
  args: [2],
  before: () => enterSampleRole(true),
  after: node =>
    node
      .get(UI_Rank)!
      .showPage({ entries: sampleRanks(60009, 1), own: { rank: 28, score: '蘑菇森林\n2-4' }, more: false }),
} satisfies Sample;
