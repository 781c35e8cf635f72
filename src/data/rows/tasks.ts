import { type KeyVal, toNumber } from '../../core/cellText';
import { E_SHARE_BEHAVIOR, TASK_STATE } from '../../core/Enums';
import { serverproto } from '../../net/schema';
import { toWhole } from '../access/cells';
import { player } from '../player';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';

const { TaskEvent, TaskType } = serverproto;

/** Reaching a chapter level or a job stage is done or not; there is no count to show. */
const oneStepEvents = [TaskEvent.Risk_Battle_Level, TaskEvent.Level_Stage];

export interface TaskRecord {
  taskId: number;
  taskType: number;
  taskEvent: number;
  state: number;
  progress: readonly { value: number }[];
}

/** A task; a copy bound to a server record stands for the player's progress with it. */
export class Row_TaskCfg extends Row_Base<Cells<'TaskCfg'>> {
  pb?: TaskRecord;
  /** The step of the main chain, while the task is a main task. */
  config_main?: Cells<'MainTaskCfg'>;
  declare reward: KeyVal[];
  /** Task event and target. */
  declare condition: KeyVal;

  protected override init(): void {
    const fields = this.config.TaskCondition.split(':').map(toNumber);
    this.condition = { key: fields[0]!, val: fields.at(-1)! };
    this.reward = this.config.Reward.split(';').map(piece => {
      const [key, val] = piece.split(':');
      return { key: toNumber(key), val: toNumber(val) };
    });
  }

  bind(record: TaskRecord): void {
    this.pb = record;
    const current = player.nowMainTaskId();
    if (record.taskType === TaskType.Main && current) this.config_main = getTableRow('MainTaskCfg', current)?.config;
  }

  get tid(): number {
    return this.config.Id;
  }

  get type(): number | undefined {
    return this.pb?.taskType;
  }

  get taskEvent(): number | undefined {
    return this.pb?.taskEvent;
  }

  get state(): TASK_STATE | undefined {
    return this.pb?.state;
  }

  get iconId(): number {
    return this.rewardId;
  }

  get rewardId(): number {
    return this.reward[0]!.key;
  }

  get rewardNum(): number {
    return this.reward[0]!.val;
  }

  get progress(): number {
    if (!this.pb) return 0;
    if (this.isOneStep) return this.state === TASK_STATE.TASK_STATE_NONE ? 0 : 1;
    return this.pb.progress[0]?.value ?? 0;
  }

  get showTaskTarget(): number {
    return this.isOneStep ? 1 : this.condition.val;
  }

  get title(): string {
    if ((this.taskEvent ?? this.condition.key) !== TaskEvent.Level_Stage) return this.config.TaskTitle;
    const job = getTableRow('TransferCfg', this.condition.val, 'TransferStage')?.config.Name ?? '';
    return this.config.TaskTitle.replace('{0}', () => job);
  }

  get isFreeTask(): boolean {
    return this.condition.key === TaskEvent.Free_Task;
  }

  /** Starts the video or the share that completes a free task. */
  doFreeTask(): void {
    if (this.state !== TASK_STATE.TASK_STATE_NONE) return;
    const offer = getTableRow('AdvertisementCfg', this.config.Ad);
    const value = offer?.values[0] ?? '';
    if (offer?.behaviors[0] === E_SHARE_BEHAVIOR.AD) player.viewAd(TaskEvent.Free_Task, value, this.tid);
    if (offer?.behaviors[0] === E_SHARE_BEHAVIOR.SHARE) player.share(TaskEvent.Free_Task, value, this.tid);
  }

  private get isOneStep(): boolean {
    return oneStepEvents.includes(this.taskEvent ?? this.condition.key);
  }
}

/** A function that is offered for a rewarded video or a share, in one or several ways. */
export class Row_AdvertisementCfg extends Row_Base<Cells<'AdvertisementCfg'>> {
  declare behaviors: E_SHARE_BEHAVIOR[];
  /** For each way, the ad unit or the key of the share's content. */
  declare values: string[];

  protected override init(): void {
    this.behaviors = this.config.Behavior.split(';').map(toWhole);
    this.values = this.config.Value.split(';');
  }
}
