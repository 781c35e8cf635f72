import './heroes/HeroData';
import { enterSampleRole } from '../adventure/main/sampleRole';
import { EventMgr } from '../core/EventMgr';
import { TableHelper } from '../core/TableHelper';
import { CMD, serverproto } from '../net/schema';
import { RoleData } from './RoleData';

const ownedHeroes: [id: number, level: number, stage: number][] = [
  [110001, 25, 5],
  [110002, 8, 2],
  [110004, 14, 3],
  [110005, 3, 1],
  [110007, 3, 7],
  [110011, 12, 4],
];
const pieces = { 11007: 34, 11008: 12, 11004: 6, 11012: 4 };

/** For pictures of the hero windows: a role with half of the heroes, on its way to the next rank. */
export function enterSampleHeroes(): void {
  enterSampleRole(true);
  const { NetEvent } = EventMgr.Instance;
  const { rolebase } = RoleData.Instance;
  const jobTask = TableHelper.getConfig('TransferCfg', 8, 'TransferStage')!.TaskList.split(';').map(Number);
  Object.assign(rolebase, { baseLevel: 80, jobStage: 8, jobTask, fashionId: 110007 });
  rolebase.resList = [
    new serverproto.KeyValueType({ key: 20, value: 12 }),
    new serverproto.KeyValueType({ key: 21, value: 860 }),
  ];
  const taskChangeList = jobTask.map((taskId, i) => ({
    taskId,
    taskType: serverproto.TaskType.JobTransfer,
    state: 2 - i,
    progress: [{ key: 1, value: [80, 1, 164][i]! }],
  }));
  NetEvent.Dispatch(CMD.SC_TASK_CHANGE_NTF, new serverproto.SCTaskChangeNtf({ taskChangeList }));
  const hero = {
    heroData: Object.fromEntries(
      ownedHeroes.map(([configId, level, stage], i) => [configId, { id: i + 1, configId, level, stage }]),
    ),
    chipData: Object.fromEntries(Object.entries(pieces).map(([id, count]) => [id, { id: Number(id), count }])),
    battleHero: 110007,
    point: 34,
    drawReward: [1, 2, 3],
  };
  NetEvent.Dispatch(CMD.SC_ROLE_HERO_CHANGE_NTF, new serverproto.SCRoleHeroChangeNtf({ hero }));
  const roleSummonhero = { baseCount: 152, exCount: 27, totalCount: 152 };
  NetEvent.Dispatch(CMD.SC_ROLE_SUMMON_HERO_CHANGE_NTF, new serverproto.SCRoleSummonHeroChangeNtf({ roleSummonhero }));
  const roleHead = {
    headInfo: { headId: 407, headList: ownedHeroes.map(([id]) => ({ headId: 400 + (id % 100), endTime: -1 })) },
    frameInfo: { headFrameId: 305, frameList: [300, 305].map(frameId => ({ frameId, endTime: -1 })) },
  };
  NetEvent.Dispatch(CMD.SC_HEAD_INFO_CHANGE_NTF, new serverproto.SCHeadInfoChangeNtf({ roleHead }));
}
