import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { App } from '../core/App';
import { COMMON_MSG, EUnlockId, GUIDE_MSG, TASK_STATE } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { UserTransmitData } from '../core/UserTransmitData';
import { loadRows } from '../data/fixture';
import { game, headlessHost, setHost } from '../engine';
import { RoleData } from '../hero/RoleData';
import { CMD, type MessageClass, type Properties, serverproto } from '../net/schema';
import { ScriptedServer, settled } from '../net/scriptedServer';
import { WS } from '../net/WS';
import { PayData } from '../shop/pay/PayData';
import { showTips } from '../ui/feedback/tips';
import { UIFramework } from '../ui/page/UIFramework';
import { G_FunUnlockMgr } from './FunUnlockMgr';
import { GuideData } from './guide/GuideData';
import { TaskData } from './TaskData';

vi.mock(import('../ui/feedback/tips'), { spy: true });

const { GameEvent, NetEvent } = EventMgr.Instance;
const { Main, Daily, JobTransfer } = serverproto.TaskType;
const tasks = TaskData.Instance;

function receive<T extends object>(id: CMD, type: MessageClass<T>, notice: Properties<T>): void {
  NetEvent.Dispatch(id, type.decode(type.encode(new type(notice)).finish()));
}

type Task = Properties<serverproto.TaskData>;
const startUp = (notice: Properties<serverproto.SCStartupInfoNtf>) =>
  receive(CMD.SC_STARTUP_INFO_NTF, serverproto.SCStartupInfoNtf, { roleBase: {}, ...notice });
const changed = (...taskChangeList: Task[]) =>
  receive(CMD.SC_TASK_CHANGE_NTF, serverproto.SCTaskChangeNtf, { taskChangeList });
const task = (taskId: number, state: TASK_STATE, taskType: number = Daily): Task => ({ taskId, taskType, state });

const shown: string[] = [];
const guide = { forced: false, groups: [] as unknown[][] };

/** The main screen as far as the data objects see it. */
const field = {
  pauses: [] as unknown[],
  changeEquipPause: (reason: number, on = true) => field.pauses.push([reason, on]),
};
let covered = false;
let exists = true;

beforeEach(() => {
  setHost(headlessHost());
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.mocked(showTips).mockImplementation(async key => void shown.push(key));
  const pages: Record<string, unknown> = { Scene_main: field, UI_Main: {} };
  const framework = {
    getOpen: (name: string) => (exists ? pages[name] : undefined),
    isUImain: () => !covered,
    closeAllPop: () => (covered = false),
    pageConfigs: new Map(),
  };
  Object.assign(UIFramework, { instance: framework });
  const row = { FunIcon: '', Desc: '', Path: '', GuideId: 0, ForceClose: 0, SortId: 0, LockType: 1 };
  loadRows({
    FunUnlockCfg: [
      { ...row, Id: 1, UnlockCond: '1:30', SortId: 2 },
      { ...row, Id: 2, UnlockCond: '3:20', SortId: 1 },
      { ...row, Id: 3, UnlockCond: '2:3;3:20', GuideId: 7 },
      { ...row, Id: 4, UnlockCond: '2:5', ForceClose: 1 },
      { ...row, Id: 13, UnlockCond: '1:10' },
      { ...row, Id: 14, UnlockCond: '1:20' },
      { ...row, Id: 18, UnlockCond: '1:20' },
      { ...row, Id: 28, UnlockCond: '1:20', GuideId: 8 },
    ],
    LanguageCfg: [
      { Id: 1, Key: 'FunUnlock_Tips01', Des: '再完成{0}个任务可解锁' },
      { Id: 2, Key: 'FunUnlock_Tips03', Des: '主角达到({0}/{1})级可解锁' },
      { Id: 3, Key: 'FunUnlock_SpeTips023', Des: '开服第({0}/{1})天，且主角达到({2}/{3})级可解锁' },
    ],
    MainTaskCfg: [10, 20, 30].map(Id => ({ Id, TaskId: Id / 10, FollowTask: Id < 30 ? Id + 10 : 0 })),
    TaskCfg: [
      ...[1, 2, 3, 4, 5].map(Id => ({ Id, TaskTitle: '', TaskCondition: '1:5', Reward: '4:20', Ad: 0 })),
      { Id: 6, TaskTitle: '', TaskCondition: '46:1', Reward: '4:20', Ad: 0 },
    ],
    ConditionCfg: [
      { Id: 1, ConditionForce: 11, FunUnlock: 2 },
      { Id: 46, ConditionForce: 0, FunUnlock: 0 },
    ],
    TransferCfg: [{ Id: 1, TransferStage: 1, LvMax: 10, Name: '学徒' }],
  });
  RoleData.Instance.init();
  tasks.init();
  GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
  UserTransmitData.datas.clear();
  covered = false;
  exists = true;
  guide.forced = false;
  guide.groups = [];
  vi.spyOn(GuideData.Instance, 'isForce').mockImplementation(() => guide.forced);
  vi.spyOn(GuideData.Instance, 'runInTeam').mockImplementation((...args) => void guide.groups.push(args));
  shown.length = 0;
});

afterEach(() => vi.restoreAllMocks());

describe('tasks', () => {
  it('keep their objects through changes, and lists put what can be claimed first', () => {
    const { TASK_STATE_NONE, TASK_STATE_COMPLETED, TASK_STATE_REWARD, TASK_STATE_TO_DELETE } = TASK_STATE;
    startUp({ roleTask: { taskList: [1, 2, 3, 4].map(id => task(id, TASK_STATE_NONE)) } });
    const first = tasks.getTask(Daily, 1)!;
    const heard = vi.fn();
    GameEvent.Register(COMMON_MSG.TASK_CHANGE, heard, heard);
    changed(task(1, TASK_STATE_REWARD), task(99, TASK_STATE_NONE));
    changed(task(2, TASK_STATE_TO_DELETE), task(4, TASK_STATE_COMPLETED));
    expect(first.state).toBe(TASK_STATE_REWARD);
    const rows = [{ Id: 5 }, { Id: 4 }, { Id: 3 }, { Id: 2 }, { Id: 1 }];
    expect(tasks.getTaskList(rows, Daily).map(({ Id }) => Id)).toEqual([4, 3, 1, 2]);
    expect(tasks.sameTypeTaskIds(Daily)).toEqual([4]);
    game.step(0.2);
    // The role's own notice raised one without a list.
    expect(heard.mock.calls.map(([touched]) => touched.length)).toEqual([0, 1, 2]);
  });

  it('follow the main chain', () => {
    const { TASK_STATE_NONE, TASK_STATE_COMPLETED, TASK_STATE_REWARD } = TASK_STATE;
    const taskList = [task(2, TASK_STATE_COMPLETED, Main), task(1, TASK_STATE_REWARD, Main)];
    startUp({ roleMainTask: { taskId: 20 }, roleTask: { taskList } });
    expect([tasks.getNowMainTask()?.tid, tasks.getMainTaskCompleteNum()]).toEqual([2, 1]);
    expect(tasks.getMainTaskCompletedProgress(30)).toEqual({ completed: 1, total: 3 });
    expect(tasks.getMainTaskCompletedProgress(99)).toEqual({ completed: 1, total: 0 });
    changed(task(2, TASK_STATE_REWARD, Main));
    expect(tasks.getNowMainTask()).toBeUndefined();
    changed(task(3, TASK_STATE_NONE, Main));
    receive(CMD.SC_MAIN_TASK_CHANGE_NTF, serverproto.SCMainTaskChangeNtf, { taskId: 30 });
    expect([tasks.getNowMainTask()?.tid, tasks.getMainTaskCompleteNum()]).toEqual([3, 2]);
  });

  it('are claimed one at a time, and again after a claim that got no answer', async () => {
    const server = new ScriptedServer();
    setHost(headlessHost({ sockets: server.connect }));
    await new Promise<void>(resolve => WS.connect('ws://192.localhost:1', resolve));
    const lost = tasks.getTaskReward(1, Daily);
    await expect(tasks.getTaskReward(2, Daily)).rejects.toThrow('正在领取奖励中...');
    WS.end();
    await expect(lost).rejects.toMatchObject({ code: 0 });
    expect(await tasks.getTaskRewardSameType(Daily)).toEqual([]);
    expect(server.received.map(({ message }) => message)).toMatchObject([{ taskIds: [1], taskType: Daily }]);
  });

  it('lead to where they are done, if that is open', () => {
    expect([tasks.taskGoto(1), tasks.taskGoto(6), tasks.taskGoto(77)]).toEqual([false, false, false]);
    expect([shown, guide.groups]).toEqual([['主角达到(0/20)级可解锁'], []]);
    startUp({ roleBase: { funUnlock: { 2: 1 } } });
    covered = true;
    expect([tasks.taskGoto(1), guide.groups, covered]).toEqual([true, [[11]], false]);
  });

  it('decide when the job can be changed', () => {
    const state = TASK_STATE.TASK_STATE_REWARD;
    const role = { funUnlock: { 28: 1 }, jobTask: [1, 2, 3], jobStage: 1 };
    const roleTask = { taskList: [1, 2, 3].map(id => task(id, state, JobTransfer)) };
    startUp({ roleBase: { ...role, baseLevel: 9 }, roleTask });
    expect([tasks.canTransfer(), tasks.transferTaskFinsh()]).toEqual([false, false]);
    startUp({ roleBase: { ...role, baseLevel: 10 }, roleTask });
    expect([tasks.canTransfer(), tasks.transferTaskFinsh()]).toEqual([true, true]);
    startUp({ roleBase: { ...role, funUnlock: {}, baseLevel: 10 }, roleTask });
    expect(tasks.canTransfer()).toBe(false);
  });
});

describe('functions', () => {
  const opened = (data: number) => receive(CMD.SC_FUN_UNLOCK_NTF, serverproto.SCFunUnlockNtf, { data });
  const presented = async () => {
    for (let i = 0; i < 5; i++) await settled();
    return G_FunUnlockMgr.funUnlockIdList;
  };

  it('are open as the server says, but for what the build and the review close', () => {
    startUp({ roleBase: { baseLevel: 12, funUnlock: { 1: 1, 4: 1, 18: 1 } } });
    const open = () => [1, 2, 4, 14, 18].filter(id => G_FunUnlockMgr.isFunUnlock(id));
    expect(open()).toEqual([1, 18]);
    vi.spyOn(PayData.Instance, 'isBuyAnyPay').mockReturnValue(true);
    vi.spyOn(App.instance, 'isBlockFunc').mockImplementation(id => id === 18);
    expect(open()).toEqual([1, 14]);
    expect(G_FunUnlockMgr.getUnlockIds()).toEqual([2]);
    expect([2, 3].map(id => G_FunUnlockMgr.getUnlockTip(id))).toEqual([
      '主角达到(12/20)级可解锁',
      expect.stringMatching(/^开服第\(\d+\/3\)天，且主角达到\(12\/20\)级可解锁$/),
    ]);
    expect(G_FunUnlockMgr.getUnlockProgress(EUnlockId.mounts).map(({ total, tip }) => [total, tip])).toEqual([
      [3, '天数解锁'],
      [20, '等级解锁'],
    ]);
    startUp({});
    expect(G_FunUnlockMgr.getUnlockTip(EUnlockId.chapters)).toBe('再完成3个任务可解锁');
  });

  it('are presented when nothing covers the main screen, each once', async () => {
    covered = true;
    opened(EUnlockId.mounts);
    expect(await presented()).toEqual([3]);
    covered = false;
    guide.forced = true;
    G_FunUnlockMgr.check();
    expect(await presented()).toEqual([3]);
    guide.forced = false;
    G_FunUnlockMgr.check();
    expect(await presented()).toEqual([]);
    expect(guide.groups).toEqual([[7, 3]]);
  });

  it('are presented at once when they open, before those that have waited', async () => {
    covered = true;
    opened(EUnlockId.mounts);
    await presented();
    covered = false;
    opened(EUnlockId.jobTransfer);
    expect(await presented()).toEqual([3]);
    GameEvent.Dispatch(GUIDE_MSG.ENDED);
    expect(await presented()).toEqual([]);
    expect(guide.groups.map(([, id]) => id)).toEqual([28, 3]);
  });

  it('that open during the login wait for the main screen', async () => {
    exists = false;
    opened(EUnlockId.arena);
    expect(G_FunUnlockMgr.isFunUnlock(EUnlockId.arena)).toBe(false);
    exists = true;
    G_FunUnlockMgr.checkCache();
    expect([G_FunUnlockMgr.isFunUnlock(EUnlockId.arena), await presented()]).toEqual([true, []]);
  });

  it('all wait behind the first one until the opening drama was seen', async () => {
    UserTransmitData.datas.set('WATCHED_DRAMA', '');
    opened(EUnlockId.idleFight);
    opened(EUnlockId.chapters);
    expect(await presented()).toEqual([13, 1]);
    UserTransmitData.datas.set('WATCHED_DRAMA', '1001');
    G_FunUnlockMgr.check();
    expect(await presented()).toEqual([]);
  });

  it('of a player who signs out are not presented to the next', async () => {
    covered = true;
    opened(EUnlockId.chapters);
    GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
    covered = false;
    G_FunUnlockMgr.check();
    expect([await presented(), G_FunUnlockMgr.funUnlock]).toEqual([[], []]);
  });
});
