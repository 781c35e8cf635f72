import { enterSampleRole } from '../../adventure/main/sampleRole';
import { TimeMgr } from '../../core/TimeMgr';
import { sampleBrief, sampleRanks } from '../../guild_social/rank/samplePlayers';
import { serverproto } from '../../net/schema';
import { ArenaData } from './ArenaData';

const minute = 60_000;

/** For pictures: a player in the middle of the arena's week. */
export function enterSampleArena(): void {
  enterSampleRole(true);
  const arena = ArenaData.Instance;
  const ranks = sampleRanks(1486, 53);
  const robot = { briefInfo: { uid: 1003, nickName: '神秘守卫阿土', curFightPower: 96400 }, score: 1040 };
  arena.arenaNtf = { challengeCount: 2, winCount: 5, totalCount: 7 };
  arena.arenaRankList = new serverproto.SCArenaRankListAck({ rankList: ranks, selfRank: 28, selfScore: 1124 });
  arena.arenaMatch = new serverproto.SCArenaMatchAck({
    matchInfo: [{ rankInfo: ranks[3] }, { rankInfo: ranks[7] }, { rankInfo: robot, isRobot: true, configId: 1003 }],
  });
  arena.report = [-8, 0, 14, -6, 0, -11].map((battleLossScore, i) => {
    const battleTime = TimeMgr.Instance.serverTime - (12 + 140 * i * i) * minute;
    return new serverproto.ArenaBRView({ attackInfo: sampleBrief(i + 2), report: { battleLossScore, battleTime } });
  });
}

export function sampleResult(changeScore: number, targetChangeScore: number): serverproto.SCArenaResultAck {
  return new serverproto.SCArenaResultAck({
    score: 1124,
    changeScore,
    targetName: 'MoonlitOtter',
    targetScore: 1186,
    targetChangeScore,
    targetHeadId: 404,
    rewardList: [{ key: 102, value: 1 }],
  });
}
