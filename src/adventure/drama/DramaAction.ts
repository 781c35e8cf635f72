import { BattleHelper } from '../../battle/BattleHelper';
import { logger } from '../../core/Logger';
import type { Point } from '../../engine';
import type { DramaContext } from './DramaContext';

/** Milliseconds, as a number or as its text. */
export type Milliseconds = number | string;

export class DramaHelper {
  /** "200,650" as a point. */
  static toVec3(text: string): Point {
    const [x = 0, y = 0] = text.split(',').map(Number);
    return { x, y };
  }
}

/** One step of an act. */
export abstract class DramaAction<Params = unknown> {
  constructor(
    protected readonly context: DramaContext,
    protected readonly data: Params,
  ) {}

  protected abstract _exec(): Promise<unknown>;

  /** Ends in any case: a broken action must not stall the drama. */
  async exec(): Promise<void> {
    try {
      await this._exec();
    } catch (error) {
      if (!this.context.ended) logger.error('An action of the drama failed', error);
    }
  }

  /** The player skips the act. Most actions go on to their own end. */
  onSkip(): void {}

  /** Shorter at a higher battle speed. */
  protected async wait(time: Milliseconds | undefined): Promise<void> {
    if (Number(time)) await BattleHelper.delayCall(Number(time));
  }

  protected worldPoint(position: string): Point {
    return this.context.toWorld(DramaHelper.toVec3(position));
  }
}
