import type { JsonAction, LogicActorBase } from '../sim';
import { execFuncResults } from './funcResults';
import type { Replay } from './Replay';

/** One recorded action as a step of the replay. The plain one plays the action's results. */
export class PlayAction {
  /** Absent for the markers of rounds and half rounds. */
  readonly actor: LogicActorBase | undefined;

  constructor(
    protected readonly replay: Replay,
    readonly _data: JsonAction,
  ) {
    this.actor = _data.actorId === undefined ? undefined : replay.context.FindPlayer(_data.actorId);
  }

  async exec(): Promise<void> {
    if (this.actor || this._data.actorId === undefined) await this.replay.race(this._exec());
  }

  protected _exec(): Promise<void> {
    return execFuncResults(this.replay, this._data.results);
  }
}

/** A breath before somebody's turn. */
export class PlayActorStart extends PlayAction {
  protected override _exec(): Promise<void> {
    return this.replay.after(0.2, () => super._exec());
  }
}

/** The end of a turn shows nothing. */
export class PlayActorEnd extends PlayAction {
  protected override async _exec(): Promise<void> {}
}
