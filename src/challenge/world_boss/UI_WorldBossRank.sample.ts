import type { Sample } from '../../gallery/sample';
import { sampleRanks } from '../../guild_social/rank/samplePlayers';
import { serverproto } from '../../net/schema';
import { enterSampleBoss } from './sampleBoss';
import { WorldBossRankDamage } from './UI_WorldBossRank';
import { G_WorldBossData } from './WorldBossData';

const entries = () =>
  sampleRanks(2_345_678, 281_300).map(
    ({ rank, score, briefInfo }) =>
      new serverproto.WBossDamageRank({ rankBase: { rank, score }, playerBInfo: briefInfo }),
  );

export default {
  before: () => enterSampleBoss(),
  after(node) {
    const self = new serverproto.WBossDamageRank({ rankBase: { rank: 37, score: 96_520 } });
    G_WorldBossData.updateDamageRankData(8, entries(), self);
    node.first(WorldBossRankDamage)!.draw();
  },
} satisfies Sample;
