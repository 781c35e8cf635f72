import { enterSampleRole } from '../../adventure/main/sampleRole';
import { EventMgr } from '../../core/EventMgr';
import { TimeMgr } from '../../core/TimeMgr';
import { sampleBrief, sampleRanks } from '../../guild_social/rank/samplePlayers';
import { UserData } from '../../login/UserData';
import { CMD, serverproto } from '../../net/schema';
import { MineCFGUtils } from './MineCFGUtils';
import { G_MineData } from './MineData';

const minute = 60_000;
const guildNames = '晨星骑士公会 远山旅团 麦田守望 猫爪冒险协会 风暴之翼 月下酒馆'.split(' ');
const guild = (index: number) => ({ guildId: 1200001 + index, guildName: guildNames[index], banner: index + 1 });

/** For pictures: a player who holds a position, among guards and other players. */
export function enterSampleMine(): void {
  enterSampleRole(true);
  const now = TimeMgr.Instance.serverTime;
  const held = (index: number, protection: number, uid?: string) => ({
    ...guild(index),
    ownerRobotId: 0,
    ownerBrief: { ...sampleBrief(index), ...(uid && { uid }) },
    ownerEndTime: now + 197 * minute,
    ownerProtectEndTime: now + protection * minute,
  });
  const holders: Record<number, object> = {
    201: held(2, 0),
    202: held(0, 42, UserData.Instance.id),
    302: held(1, 31),
    402: held(4, 0),
    404: held(3, 12),
  };
  const playerPosData = MineCFGUtils.getCFG().map(({ Id, Robot, Num }) => ({
    posIdx: Id,
    ownerRobotId: Robot,
    robotFightPower: 186_400,
    playerCount: Num ? 0 : 7,
    totalScore: 184_250,
    ...holders[Id],
  }));
  const times = { playerRankRefTime: now + 611 * minute, guildRankRefTime: now + 4931 * minute };
  const role = { challengeCount: 3, battleStormMoney: 5840, taskRefTime: times.guildRankRefTime };
  G_MineData.setRoleBattleStormData(new serverproto.RoleBattleStorm(role));
  G_MineData.setPlayInfo(new serverproto.SCBattleStormPlayerInfoAck({ playerPosData, boxCount: 540, ...times }));
  G_MineData.setUserRankData(8, new serverproto.PlayerRankInfo({ rank: 12, score: 1290 }), sampleRanks(7200, 610));
  const guilds = guildNames.map(
    (_, i) => new serverproto.BattleStormGuildRankInfo({ rank: i + 1, score: 58_300 - 9150 * i, guildBase: guild(i) }),
  );
  G_MineData.setGuildRankData(guilds.length, guilds[3]!, guilds);
  G_MineData.setChallengeLogList(
    [true, false, false, true].map(
      (state, i) =>
        new serverproto.BattleStormLog({
          state,
          targetInfo: sampleBrief(i + 2),
          recordTime: now - 12 * 6 ** i * minute,
        }),
    ),
  );
  const taskChangeList = MineCFGUtils.getCFGTaskIds().map((taskId, i) => ({
    taskId,
    taskType: serverproto.TaskType.BattleStorm,
    state: [2, 1][i] ?? 0,
    progress: [{ key: serverproto.TaskEvent.BS_Tower_Min, value: i < 2 ? 60 : 86 }],
  }));
  EventMgr.Instance.NetEvent.Dispatch(CMD.SC_TASK_CHANGE_NTF, new serverproto.SCTaskChangeNtf({ taskChangeList }));
}
