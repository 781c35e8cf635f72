import { enterSampleRole } from '../../adventure/main/sampleRole';
import { TimeMgr } from '../../core/TimeMgr';
import { sampleBrief } from '../../guild_social/rank/samplePlayers';
import { serverproto } from '../../net/schema';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';

export const sampleServers = ['初见森林', '微风平原', '橡果小镇', '落霞山谷'];

const player = (index: number) => ({
  briefInfo: sampleBrief(index),
  serviceName: sampleServers[index % sampleServers.length],
  fightScore: 1620 - 57 * index,
});

/** For pictures: the event, by default in the middle of its battle phase. */
export function enterSampleEvent(curState = serverproto.CrossArenaState.CAS_Start): void {
  enterSampleRole(true);
  G_ActivityPvpArenaData.setActivity(
    new serverproto.SCCrossArenaInfoRes({
      curState,
      lastTime: TimeMgr.Instance.serverTimeSec + 371_000,
      serviceName: sampleServers,
      isJoined: true,
      champions: player(0),
      gift: { buy: [{ goodsId: 1000001, count: 3 }] },
    }),
  );
  G_ActivityPvpArenaData.setFightInfo(
    new serverproto.SCCrossArenaFightInfoRes({
      myRank: 37,
      fightScore: 1164,
      attackCount: 3,
      topRankPlayers: [0, 1, 2].map(player),
      strongPlayer: player(5),
      normalPlayer: player(6),
      weakPlayer: player(7),
    }),
  );
}
