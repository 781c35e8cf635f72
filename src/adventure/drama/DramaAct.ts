import { logger } from '../../core/Logger';
import { StopablePromise } from '../../core/StopablePromise';
import type { DramaActRecord } from '../../data/store/cells';
import { DramaActionFactory } from './actions';
import type { DramaAction } from './DramaAction';
import type { DramaContext } from './DramaContext';
import type { DramaScriptBase } from './DramaScriptBase';

/** How the actions of an act run. */
export enum DRAMA_EXEC_MODE {
  /** All at once, until the last has ended. */
  PARALLEL = 0,
  SEQUENCE = 1,
  /** All at once, until the first has ended. The others run on into the following acts. */
  RACE = 2,
}

/** One act being played. */
export class DramaAct {
  private promise = new StopablePromise();
  /** The actions that the act waits for. */
  private actions: DramaAction[] = [];

  constructor(
    private readonly context: DramaContext,
    readonly scriptData: DramaActRecord,
  ) {}

  async play(script?: DramaScriptBase): Promise<void> {
    const { name, execMode = DRAMA_EXEC_MODE.PARALLEL, actions } = this.scriptData;
    logger.log(`分镜 ${name}`);
    await script?.onActStart(this);
    const batches = execMode === DRAMA_EXEC_MODE.SEQUENCE ? actions.map(action => [action]) : [actions];
    for (const batch of batches) {
      if (this.context.ended) return;
      this.promise = new StopablePromise();
      this.actions = batch.flatMap(record => DramaActionFactory.get(this.context, record) ?? []);
      for (const action of this.actions) this.promise.addPromise(action.exec());
      await (execMode === DRAMA_EXEC_MODE.RACE ? this.promise.race() : this.promise.run());
    }
    if (!this.context.ended) await script?.onActEnd(this);
  }

  /** Ends the act now. Of a sequence only the present action ends: those after it still tidy up. */
  skip(): void {
    this.promise.quit();
    for (const action of this.actions.splice(0)) action.onSkip();
  }
}
