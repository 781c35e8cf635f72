import { TASK_STATE } from '../../core/Enums';
import { logger } from '../../core/Logger';
import type { Row_TaskCfg } from '../../data/rows/tasks';
import { Component, clickOf, type Element, type Node, register, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { UIFramework } from '../../ui/page/UIFramework';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { TaskData } from '../TaskData';

/** Stands in the cell of a task in progress: it starts the video or share of a free task, and leads to any other. */
export class ButtonShareTask extends Component {
  static {
    register(ButtonShareTask, 'ButtonShareTask');
  }

  taskId = 0;
  taskData: Row_TaskCfg | undefined;

  get nodeGoto(): Node {
    return this.node.child('nodeGoto')!;
  }

  get nodeShare(): Node {
    return this.node.child('nodeShare')!;
  }

  setTask(task: Row_TaskCfg | undefined): void {
    if (!task?.pb) {
      logger.error('task data error');
      return;
    }
    this.taskId = task.tid;
    this.taskData = task;
    this.node.active = task.state === TASK_STATE.TASK_STATE_NONE;
    this.nodeShare.active = task.isFreeTask;
    this.nodeGoto.active = !task.isFreeTask;
  }

  onTap(): void {
    const task = this.taskData;
    if (task?.state !== TASK_STATE.TASK_STATE_NONE) return;
    playSound(Effect_Enum.click);
    if (task.isFreeTask) task.doFreeTask();
    else if (TaskData.Instance.taskGoto(this.taskId)) closeTaskList();
  }
}

/** A guide has closed it already. A task without one is done in the window below. */
function closeTaskList(): void {
  if (!UIFramework.instance.isUImain()) UIFramework.pop(UIFramework.getTop()!);
}

export function ShareTaskButton(): Element {
  const face = { w: 10, h: 10, margins: whole, justify: 'center', gap: 6, padding: { bottom: 8 } } as const;
  return (
    <button name="button_shareTask" w={156} h={60} use={ButtonShareTask} click={clickOf(ButtonShareTask, 'onTap')}>
      <row name="nodeGoto" src="ui/small_blue" {...face}>
        <Text role="smallButton" text="txt_goto" />
      </row>
      <row name="nodeShare" src="ui/small_green" {...face} active={false}>
        <sprite src="ui/video" w={32} h={32} />
        <Text role="smallButton" text="免费" />
      </row>
    </button>
  );
}
