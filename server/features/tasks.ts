import { EUnlockId, TASK_STATE } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { timesOf } from '../game/events';
import type { Feature } from '../game/Feature';
import { part, type Role } from '../game/Role';
import { message, refuse, request, whenOpen } from '../game/requests';
import { numberGroups, type Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { chaptersOf, currentLevel } from './chapters';
import { gainExperience, growth, stageRow, stageTasks } from './growth';
import { type Amount, amounts, give } from './items';

const { TaskEvent, TaskType } = serverproto;
const { ERROR_TASK_REWARDED, ERROR_ROLE_LEVEL_NOT_ENOUGH, ERROR_HERO_CHANGE_JOB_CONDITION_FAILED } =
  serverproto.ErrorCode;
type TaskEvent = serverproto.TaskEvent;
const { TASK_STATE_NONE, TASK_STATE_COMPLETED, TASK_STATE_REWARD } = TASK_STATE;

interface Task {
  id: number;
  type: number;
  state: number;
  progress: number;
  /** What had been counted when the task began. */
  from: number;
}

interface Tasks {
  /** The current step of the main line; 0 before the first look and after the last step. */
  step: number;
  /** The step that the role has gone on from. 0 in roles that reached the end before this was kept. */
  behind: number;
  begun: boolean;
  tasks: Task[];
}

export const tasksOf = part<Tasks>('tasks', () => ({ step: 0, behind: 0, begun: false, tasks: [] }));

interface Condition {
  event: TaskEvent;
  /** Narrows the event down, such as to a quality. */
  option: number;
  need: number;
}

function conditionOf(tables: Tables, taskId: number): Condition | undefined {
  const [numbers] = numberGroups(tables.row('TaskCfg', taskId)?.TaskCondition ?? '');
  if (!numbers) return undefined;
  // The third number of a free task is its share or video function.
  if (numbers[0] === TaskEvent.Free_Task) return { event: numbers[0], option: 0, need: numbers[1]! };
  return { event: numbers[0]!, option: numbers.length > 2 ? numbers[1]! : 0, need: numbers.at(-1)! };
}

/** How many steps of the main line are behind the role. */
export function mainProgress(tables: Tables, role: Role): number {
  const { step, begun } = tasksOf(role);
  if (step) return placeOf(tables, step) ?? 0;
  return begun ? tables.rows('MainTaskCfg').length : 0;
}

const places = new WeakMap<Tables, Map<number, number>>();

/** Place of a step in the main line, or nothing for a step that is not in it. */
export function placeOf(tables: Tables, step: number): number | undefined {
  let ofSteps = places.get(tables);
  if (!ofSteps) {
    ofSteps = new Map(tables.rows('MainTaskCfg').map(({ Id }, place) => [Id, place]));
    places.set(tables, ofSteps);
  }
  return ofSteps.get(step);
}

/** How far the role is with what a task asks for. */
function measure(turn: Turn, { event, option, need }: Condition, from: number): number {
  const { role, game } = turn;
  // A role that has passed the whole adventure has nothing left to challenge there.
  if (event === TaskEvent.Risk_Battle_Count && currentLevel(turn)?.Id === chaptersOf(role).levelId) return need;
  return game.measures[event]?.(role, option) ?? Math.max(0, timesOf(role, event, option) - from);
}

function begin(turn: Turn, id: number, type: number): void {
  const state = tasksOf(turn.role);
  const condition = conditionOf(turn.game.tables, id);
  if (!condition) return;
  const task: Task = {
    id,
    type,
    state: TASK_STATE_NONE,
    progress: 0,
    from: timesOf(turn.role, condition.event, condition.option),
  };
  state.tasks = [...state.tasks.filter(other => other.id !== id || other.type !== type), task];
  show(turn, task);
}

const isOneOf = (type: number, only?: readonly number[]) => (task: Task) =>
  task.type === type && (only?.includes(task.id) ?? true);

/** Marks the tasks of a type, or `only` some, that are done as claimed. Gives the list of their rewards. */
export function takeTaskRewards(turn: Turn, type: number, only?: readonly number[]): Amount[] {
  const done = tasksOf(turn.role).tasks.filter(
    task => isOneOf(type, only)(task) && task.state === TASK_STATE_COMPLETED,
  );
  for (const task of done) {
    task.state = TASK_STATE_REWARD;
    show(turn, task);
  }
  return done.flatMap(({ id }) => amounts(turn.game.tables.row('TaskCfg', id)?.Reward ?? ''));
}

/**
 * Ends the tasks of a type, or `only` some. The result is the rewards of those that were done but not claimed, for
 * `mailUnclaimed`. No notice takes a task from the client: it goes on knowing them until its next login.
 */
export function retireTasks(turn: Turn, type: number, only?: readonly number[]): Amount[] {
  const rewards = takeTaskRewards(turn, type, only);
  const state = tasksOf(turn.role);
  state.tasks = state.tasks.filter(task => !isOneOf(type, only)(task));
  return rewards;
}

/** Begins tasks of a `TaskType` from nothing, also those that the role has already. Its other tasks go on. */
export function startTasks(turn: Turn, type: number, ids: Iterable<number>): void {
  for (const id of ids) begin(turn, id, type);
}

const changedTasks = new WeakMap<Turn, Map<string, Task>>();

function show(turn: Turn, task: Task): void {
  const tasks = changedTasks.get(turn) ?? new Map<string, Task>();
  changedTasks.set(turn, tasks.set(`${task.type}/${task.id}`, task));
  const { tables } = turn.game;
  turn.changed(CMD.SC_TASK_CHANGE_NTF, () => ({ taskChangeList: [...tasks.values()].map(one => record(tables, one)) }));
}

function record(tables: Tables, { id, type, state, progress }: Task) {
  const taskEvent = conditionOf(tables, id)?.event ?? TaskEvent.NONE;
  return { taskId: id, taskType: type, taskEvent, state, progress: [{ key: taskEvent, value: progress }] };
}

/** The step of the main line that follows `step`, which may be 0 or one that has left the tables. */
function stepAfter(tables: Tables, step: number) {
  const row = tables.row('MainTaskCfg', step);
  return row ? tables.row('MainTaskCfg', row.FollowTask) : tables.rows('MainTaskCfg').find(({ Id }) => Id > step);
}

/** Goes on from `step` to the next one of the main line. */
function advance(turn: Turn, step: number): void {
  const state = tasksOf(turn.role);
  const next = stepAfter(turn.game.tables, step);
  state.begun = true;
  state.behind = step;
  state.step = next?.Id ?? 0;
  turn.changed(CMD.SC_MAIN_TASK_CHANGE_NTF, () => ({ taskId: state.step }));
  if (next) begin(turn, next.TaskId, TaskType.Main);
}

/** Puts the main line to a step, whatever was done before. */
function jumpToStep(turn: Turn, step: number): void {
  const state = tasksOf(turn.role);
  const row = turn.game.tables.row('MainTaskCfg', step) ?? refuse();
  state.tasks = state.tasks.filter(({ type }) => type !== TaskType.Main);
  state.begun = true;
  state.step = step;
  turn.changed(CMD.SC_MAIN_TASK_CHANGE_NTF, () => ({ taskId: step }));
  begin(turn, row.TaskId, TaskType.Main);
}

/** Begins the main line, and goes on with it where a new version of the tables has changed or lengthened it. */
function keepToLine(turn: Turn): void {
  const { tables } = turn.game;
  const state = tasksOf(turn.role);
  const { begun, step } = state;
  if (begun && !step) {
    state.behind ||= tables.rows('MainTaskCfg').at(-1)?.Id ?? 0;
    if (stepAfter(tables, state.behind)) advance(turn, state.behind);
    return;
  }
  const row = tables.row('MainTaskCfg', step);
  if (begun && state.tasks.some(({ id, type }) => type === TaskType.Main && id === row?.TaskId)) return;
  give(turn, retireTasks(turn, TaskType.Main));
  if (row) jumpToStep(turn, step);
  else advance(turn, step);
}

function claim(turn: Turn, ids: readonly number[], type: number): Amount[] {
  const state = tasksOf(turn.role);
  const claimed = [...new Set(ids)].map(
    id =>
      state.tasks.find(task => task.id === id && task.type === type && task.state === TASK_STATE_COMPLETED) ??
      refuse(ERROR_TASK_REWARDED),
  );
  if (!claimed.length) refuse();
  const rewards: Amount[] = [];
  for (const task of claimed) {
    task.state = TASK_STATE_REWARD;
    rewards.push(...give(turn, amounts(turn.game.tables.row('TaskCfg', task.id)!.Reward)));
    if (type !== TaskType.Main) {
      show(turn, task);
      continue;
    }
    // The client files tasks under the step that it knows, so it hears of the new step first.
    const { step } = state;
    turn.changed(CMD.SC_MAIN_TASK_CHANGE_NTF, () => ({ taskId: state.step }));
    show(turn, task);
    state.tasks = state.tasks.filter(other => other !== task);
    advance(turn, step);
  }
  return rewards;
}

/** Begins the tasks of the role's job stage unless they are there. */
function beginStage(turn: Turn): void {
  const { role, game } = turn;
  const state = tasksOf(role);
  const wanted = stageTasks(game.tables, growth(role).jobStage);
  if (wanted.every(id => state.tasks.some(task => task.id === id))) return;
  state.tasks = state.tasks.filter(({ type }) => type !== TaskType.JobTransfer);
  for (const id of wanted) begin(turn, id, TaskType.JobTransfer);
}

/**
 * Raises the role to the next job stage: at the level cap, with the stage's tasks done. Rewards of these tasks
 * that nobody has fetched come with those of the stage.
 */
function transfer(turn: Turn): Amount[] {
  const { tables } = turn.game;
  const state = growth(turn.role);
  const ids = stageTasks(tables, state.jobStage);
  const done = tasksOf(turn.role).tasks.filter(({ id, state }) => ids.includes(id) && state !== TASK_STATE_NONE);
  const next = stageRow(tables, state.jobStage + 1);
  if (!next || done.length < ids.length) refuse(ERROR_HERO_CHANGE_JOB_CONDITION_FAILED);
  if (state.level < stageRow(tables, state.jobStage)!.LvMax) refuse(ERROR_ROLE_LEVEL_NOT_ENOUGH);
  const waiting = done.filter(({ state }) => state === TASK_STATE_COMPLETED).map(({ id }) => id);
  const rewards = waiting.length ? claim(turn, waiting, TaskType.JobTransfer) : [];
  state.jobStage++;
  beginStage(turn);
  // Experience that came in at the cap counts now.
  gainExperience(turn, 0);
  return [...rewards, ...give(turn, amounts(next.Reward))];
}

/** The main line and the tasks of the job stage. Other features begin tasks of their own types. */
export const tasks: Feature = {
  requests: [
    request(CMD.CS_GET_TASK_REWARD_REQ, CMD.SC_GET_TASK_REWARD_ACK, (turn, { taskIds, taskType }) => ({
      itemList: claim(turn, taskIds, taskType),
    })),

    whenOpen(
      EUnlockId.jobTransfer,
      request(CMD.CS_TRANSFER_JOB_REQ, CMD.SC_TRANSFER_JOB_ACK, turn => ({ itemList: transfer(turn) })),
    ),

    message(CMD.CS_ROLE_FREE_TASK_FINISH_REQ, (turn, { taskId }) => {
      const task = tasksOf(turn.role).tasks.find(({ id, state }) => id === taskId && state === TASK_STATE_NONE);
      const condition = conditionOf(turn.game.tables, taskId);
      // Nobody can prove that a video was watched; only tasks that ask for one can be finished like this.
      if (!task || condition?.event !== TaskEvent.Free_Task) refuse();
      // The video counts for this task alone.
      task.from--;
    }),
  ],

  commands: { setmtask: (turn, [step = 0]) => jumpToStep(turn, step) },

  startup: ({ role, game }) => ({
    roleMainTask: { taskId: tasksOf(role).step },
    roleTask: { taskList: tasksOf(role).tasks.map(task => record(game.tables, task)) },
  }),

  settle(turn) {
    keepToLine(turn);
    beginStage(turn);
  },

  conclude(turn) {
    for (const task of tasksOf(turn.role).tasks) {
      if (task.state !== TASK_STATE_NONE) continue;
      const condition = conditionOf(turn.game.tables, task.id);
      if (!condition) continue;
      const progress = Math.min(condition.need, measure(turn, condition, task.from));
      if (progress === task.progress && progress < condition.need) continue;
      task.progress = progress;
      if (progress >= condition.need) task.state = TASK_STATE_COMPLETED;
      show(turn, task);
    }
  },
};
