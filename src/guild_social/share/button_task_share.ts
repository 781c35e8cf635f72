import { TaskData } from '../../adventure/TaskData';
import { App, E_APP_ABILITY } from '../../core/App';
import { type E_SHARE_BEHAVIOR, SHARE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import type { CellsOf } from '../../core/tables';
import { Component, register } from '../../engine';
import { ButtonShare } from './ButtonShare';

type Outcome = (behavior: E_SHARE_BEHAVIOR) => void;

/** Completes a free task by a share or a video. */
export class button_task_share extends Component {
  static {
    register(button_task_share, 'button_task_share');
  }

  private button: ButtonShare | undefined;
  private taskId = 0;
  private funcId = 0;
  private succeeded: Outcome | undefined;
  private failed: Outcome | undefined;

  init(task: CellsOf<'TaskCfg'>, succeeded?: Outcome, failed?: Outcome): void {
    if (!this.button) {
      this.button = this.node.children[0]!.get(ButtonShare)!;
      EventMgr.Instance.GameEvent.Register(SHARE_MSG.ON_SHARE, this.shareBack, this);
    }
    // Cells show the node before each call.
    this.node.active = App.instance.hasAbility(E_APP_ABILITY.SHARE);
    this.taskId = task.Id;
    this.funcId = task.Ad;
    this.succeeded = succeeded;
    this.failed = failed;
    this.button.setFuncId(task.Ad, task.Id);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  shareBack(funcId: number, behavior: E_SHARE_BEHAVIOR, success: boolean, args: unknown): void {
    if (!this.valid || funcId !== this.funcId || args !== this.taskId) return;
    if (!success) {
      this.failed?.(behavior);
      return;
    }
    TaskData.Instance.shareSuc(this.taskId);
    this.succeeded?.(behavior);
  }
}
