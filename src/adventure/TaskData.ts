import { type KeyVal, strToKv } from '../core/cellText';
import { registerData } from '../core/DataMgr';
import { COMMON_MSG, EGlobalId, EUnlockId, TASK_STATE } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { logger } from '../core/Logger';
import { neighbour } from '../core/neighbour';
import { TableHelper } from '../core/TableHelper';
import { TaskCFGUtils } from '../data/access/TaskCFGUtils';
import { player, supplyPlayer } from '../data/player';
import type { Row_TaskCfg } from '../data/rows/tasks';
import { RoleData } from '../hero/RoleData';
import { request } from '../net/request';
import { CMD, serverproto } from '../net/schema';
import { WS } from '../net/WS';
import { Tip } from '../ui/feedback/Tip';
import { openUI } from '../ui/page/opening';
import { UIFramework } from '../ui/page/UIFramework';
import { supplyRedPoints } from '../ui/redpoint/checks';

const { Main, JobTransfer } = serverproto.TaskType;
type TaskType = number;

/** An entry of a list of tasks: the feature's own row and the player's progress with it. */
export interface TaskEntry {
  Id: number;
  type: TaskType;
  taskData: Row_TaskCfg;
}

/** How many tasks belong to a transfer of the job. */
const transferTasks = 3;

/** All tasks of the role, of every kind, as the server reports them. */
export class TaskData {
  static readonly Instance = new TaskData();

  /** Records by type and task. One that changes stays the same object, so screens that hold it see the change. */
  roleTask = new Map<TaskType, Map<number, Row_TaskCfg>>();
  /** The present step of the main chain, 0 until a role is there. */
  nowMainTaskId = 0;
  /** The last step of the main chain has been claimed. */
  mainChainDone = false;
  /** One claim at a time, whatever its type. */
  gettingReward = false;
  /** Steps of the main chain (`key`) and the privilege card that is offered after them (`val`). */
  privilegeAutoJump: KeyVal[] = [];

  init(): void {
    this.nowMainTaskId = 0;
    this.privilegeAutoJump = strToKv(TableHelper.getGlobalValue(EGlobalId.privilegeCardOffers));
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_TASK_CHANGE_NTF, this.taskChange, this);
    NetEvent.Register(CMD.SC_MAIN_TASK_CHANGE_NTF, this.mainTaskChange, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.roleTask.clear();
    this.nowMainTaskId = 0;
    this.mainChainDone = false;
    this.gettingReward = false;
  }

  // Questions

  getTasksByType(type: TaskType): ReadonlyMap<number, Row_TaskCfg> | null {
    return this.roleTask.get(type) ?? null;
  }

  getTask(type: TaskType, id: number): Row_TaskCfg | null {
    return this.roleTask.get(type)?.get(id) ?? null;
  }

  /** The same, with a line in the log when the player has no task of the type at all. */
  findTaskPb(type: TaskType, id: number): Row_TaskCfg | undefined {
    if (!this.roleTask.has(type)) logger.error('findTaskPb (Task not found!) - taskType', type, id);
    return this.getTask(type, id) ?? undefined;
  }

  getTaskState(id: number, type: TaskType): TASK_STATE {
    return this.getTask(type, id)?.state ?? TASK_STATE.TASK_STATE_NONE;
  }

  getTaskStateRewardEnable(id: number, type: TaskType): boolean {
    return this.getTaskState(id, type) === TASK_STATE.TASK_STATE_COMPLETED;
  }

  /** The given rows for which the player has a task: what can be claimed first, what was claimed last. */
  getTaskList(rows: Iterable<{ Id: number }>, type: TaskType): TaskEntry[] {
    const entries = [...rows].flatMap(({ Id }) => {
      const taskData = this.getTask(type, Id);
      return taskData ? [{ Id, type, taskData }] : [];
    });
    return entries.sort((a, b) => place(a.taskData) - place(b.taskData) || a.Id - b.Id);
  }

  /** Ids of all tasks of a type whose reward can be claimed. */
  sameTypeTaskIds(type: TaskType): number[] {
    const tasks = [...(this.roleTask.get(type)?.values() ?? [])];
    return tasks.filter(({ state }) => state === TASK_STATE.TASK_STATE_COMPLETED).map(({ tid }) => tid);
  }

  // The main chain

  /** The main task that the player works on or can claim. Nothing between a claim and the next task. */
  getNowMainTask(): Row_TaskCfg | undefined {
    const open = [...(this.roleTask.get(Main)?.values() ?? [])].filter(task => place(task) < closed);
    const wanted = TaskCFGUtils.getCFGMainTaskById(this.nowMainTaskId)?.TaskId;
    return open.find(({ tid }) => tid === wanted) ?? open.at(-1);
  }

  /** How many steps of the chain lie behind the player. */
  getMainTaskCompleteNum(): number {
    if (this.mainChainDone) return TaskCFGUtils.getMainTaskIds().length;
    const step = this.getNowMainTask()?.config_main?.Id;
    return step ? Math.max(TaskCFGUtils.getMainTaskIds(step).length - 1, 0) : 0;
  }

  /** The same beside the length of the chain up to a step; 0 for a step outside it. */
  getMainTaskCompletedProgress(step: number): { completed: number; total: number } {
    return { completed: this.getMainTaskCompleteNum(), total: TaskCFGUtils.getMainTaskIds(step).length };
  }

  // Transfer of the job

  /** Whether the role may be promoted now. */
  canTransfer(): boolean {
    const { baseLevel, jobStage } = RoleData.Instance.rolebase;
    const done = this.transferStates().filter(state => state !== TASK_STATE.TASK_STATE_NONE);
    const levelCap = RoleData.Instance.transfer_row(jobStage)?.config.LvMax;
    return (
      player.isFunUnlock(EUnlockId.jobTransfer) &&
      done.length >= transferTasks &&
      levelCap !== undefined &&
      baseLevel >= levelCap
    );
  }

  /** Whether the transfer window has something to do: a reward, or the promotion. */
  transferTaskFinsh(): boolean {
    if (!player.isFunUnlock(EUnlockId.jobTransfer)) return false;
    return this.transferStates().includes(TASK_STATE.TASK_STATE_COMPLETED) || this.canTransfer();
  }

  private transferStates(): TASK_STATE[] {
    const { jobTask } = RoleData.Instance.rolebase;
    const tasks = [...(this.roleTask.get(JobTransfer)?.values() ?? [])];
    return tasks.filter(({ tid }) => jobTask.includes(tid)).map(({ state }) => state ?? TASK_STATE.TASK_STATE_NONE);
  }

  // Requests

  /**
   * Claims the reward of a task, of several, or (`sameType`) of all tasks of the type.
   * The reply lists the rewards; the new states arrive in a notice.
   * Rejects with a `Refusal`, or with a `Tip` while another claim is under way.
   */
  async getTaskReward(
    task: number | readonly number[],
    taskType: TaskType,
    sameType = false,
  ): Promise<serverproto.SCGetTaskRewardAck> {
    if (this.gettingReward) throw new Tip('正在领取奖励中...');
    const single = typeof task === 'number';
    const taskIds = single ? (sameType ? this.sameTypeTaskIds(taskType) : [task]) : [...task];
    this.gettingReward = true;
    try {
      return await request('GET_TASK_REWARD', { taskIds, taskType });
    } finally {
      this.gettingReward = false;
    }
  }

  /** Claims everything that can be claimed of a type. Gives the rewards, none when the claim failed. */
  async getTaskRewardSameType(type: TaskType): Promise<serverproto.KeyValueType[]> {
    try {
      return (await this.getTaskReward(this.sameTypeTaskIds(type), type)).itemList;
    } catch (reason) {
      logger.warn('The rewards were not claimed', reason);
      return [];
    }
  }

  /** Tells the server that the video or the share of a free task is done. */
  shareSuc(taskId: number): void {
    void WS.sendMsg(CMD.CS_ROLE_FREE_TASK_FINISH_REQ, new serverproto.CSRoleFreeTaskFinishReq({ taskId }));
  }

  /** Leads the player to where the task is done. True when a guide has taken over and the caller's window may close. */
  taskGoto(taskId: number): boolean {
    const condition = TableHelper.getTableRow('TaskCfg', taskId)?.condition.key;
    const way = condition && TableHelper.getConfig('ConditionCfg', condition);
    if (!way) return false;
    if (way.FunUnlock && !neighbour('FunUnlockMgr')?.checkUnlockAndTip(way.FunUnlock)) return false;
    if (condition === serverproto.TaskEvent.Charge_Activity) {
      void openUI('UI_ValuePack_Spar');
      return false;
    }
    if (way.ConditionForce) {
      // The guide starts at the main screen, and more than the list of tasks may lie over it.
      UIFramework.instance.closeAllPop();
      neighbour('GuideData')?.runInTeam(way.ConditionForce);
    }
    return true;
  }

  // Notices

  private onStartup({ roleMainTask, roleTask }: serverproto.SCStartupInfoNtf): void {
    this.roleTask.clear();
    this.nowMainTaskId = roleMainTask?.taskId ?? 0;
    this.mainChainDone = roleMainTask?.taskId === 0;
    this.bindTasks(roleTask?.taskList ?? []);
  }

  private taskChange({ taskChangeList }: serverproto.SCTaskChangeNtf): void {
    const changed = this.bindTasks(taskChangeList);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.TASK_CHANGE, changed);
  }

  private mainTaskChange({ taskId }: serverproto.SCMainTaskChangeNtf): void {
    this.nowMainTaskId = taskId;
    this.mainChainDone = taskId === 0;
    for (const task of this.roleTask.get(Main)?.values() ?? []) if (task.pb) task.bind(task.pb);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.TASK_CHANGE);
  }

  private bindTasks(records: readonly serverproto.TaskData[]): Row_TaskCfg[] {
    return records.flatMap(record => {
      let tasks = this.roleTask.get(record.taskType);
      if (!tasks) this.roleTask.set(record.taskType, (tasks = new Map()));
      let task = tasks.get(record.taskId);
      if (!task) {
        task = TableHelper.createTableRow('TaskCfg', record.taskId);
        if (!task) {
          logger.error(`The server reports the unknown task ${record.taskId}`);
          return [];
        }
        tasks.set(record.taskId, task);
      }
      task.bind(record);
      return [task];
    });
  }
}

/** The last part of a list: first come claimable tasks, then those in progress. */
const closed = 2;

function place({ state }: Row_TaskCfg): number {
  if (state === TASK_STATE.TASK_STATE_COMPLETED) return 0;
  return (state ?? TASK_STATE.TASK_STATE_NONE) === TASK_STATE.TASK_STATE_NONE ? 1 : closed;
}

registerData('TaskData', () => TaskData.Instance);
supplyPlayer({ nowMainTaskId: () => TaskData.Instance.nowMainTaskId });
supplyRedPoints({ TRANSFER: () => TaskData.Instance.transferTaskFinsh() });
