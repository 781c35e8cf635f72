import type { Sample } from '../../gallery/sample';
import { sampleRanks } from '../../guild_social/rank/samplePlayers';
import { serverproto } from '../../net/schema';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';
import { enterSampleEvent } from './sampleEvent';
import { UI_ActivityPvpArenaRank } from './UI_ActivityPvpArenaRank';

export default {
  before: enterSampleEvent,
  after(node) {
    G_ActivityPvpArenaData.setRankList(
      sampleRanks(1620, 57).map(
        ({ rank, score, briefInfo }) =>
          new serverproto.CrossArenaRankInfo({ rank, briefInfo, fightScore: Number(score) }),
      ),
    );
    node.get(UI_ActivityPvpArenaRank)!.rebuild(true);
  },
} satisfies Sample;
