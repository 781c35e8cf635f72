import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { Component, register } from '../../engine';
import { askRedPoint, type Waiting } from './checks';
import { type E_REDPOINT, redPointRules } from './E_REDPOINT';
import { showRedPoint } from './showRedPoint';

/** Keeps the badge of its node up to date: when the node appears and after every change of data that its keys name. */
export class RedPoint extends Component {
  static {
    register(RedPoint, 'RedPoint');
  }

  /** The last key that replaces decides, together with the adding ones after it. */
  redPointType: readonly E_REDPOINT[] = [];
  top = 5;
  right = 5;

  override onLoad(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.OnDataChange, this);
    GameEvent.Register(COMMON_MSG.TASK_CHANGE, this.onTaskChange, this);
    GameEvent.Register(COMMON_MSG.REDPOINT_UPDATE, this.onRedPointUpdate, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  override onEnable(): void {
    if (this.redPointType.length) this.rdpCheck();
  }

  /** The kinds of data changes that concern the keys. */
  getChecks(): DATA_CHANGE[] {
    return [...new Set(this.redPointType.flatMap(key => redPointRules[key]?.kinds ?? []))];
  }

  OnDataChange(kind: DATA_CHANGE, ...args: unknown[]): void {
    if (this.node.activeInHierarchy && this.getChecks().includes(kind)) this.rdpCheck(...args);
  }

  onTaskChange(): void {
    this.OnDataChange(DATA_CHANGE.TASK);
  }

  onRedPointUpdate(key: E_REDPOINT, ...args: unknown[]): void {
    if (this.node.activeInHierarchy && this.redPointType.includes(key)) this.rdpCheck(...args);
  }

  /** Looks at the keys and shows or hides the badge. Cells pass the row that they show. */
  rdpCheck(...args: unknown[]): void {
    let result: Waiting;
    for (const key of this.redPointType) {
      const { adds, asked, ofRow } = redPointRules[key] ?? { asked: true };
      if (asked || (ofRow && !args.length)) continue;
      const answer = askRedPoint(key, args);
      if (answer === undefined) continue;
      if (!adds || !result || answer === true) result = answer;
    }
    showRedPoint(this.node, result, this.right, this.top);
  }
}
