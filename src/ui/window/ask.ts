import { logger } from '../../core/Logger';
import { Refusal } from '../../net/Refusal';
import { Tip } from '../feedback/Tip';

export interface AskOptions {
  /** In place of the common error tip: `'quiet'`, or a handler of the code. */
  refused?: 'quiet' | ((code: number) => void);
  /** The tip for a tap while the last request is still under way. Without it such a tap is ignored. */
  busy?: string;
  /** Requests with different keys do not block each other, such as loading a list and claiming a reward. */
  key?: string | number;
  /** What the player chooses, such as a head: another choice does not wait, and only the last one gets its result. */
  choice?: unknown;
  /**
   * It changes nothing: a window that is opened again before the answer has come asks anew, and an answer that never
   * comes is not reported.
   */
  reads?: boolean;
}

/** Runs the requests of one window, one at a time for each key. */
export class RequestGuard {
  /** Tips and dialogs are windows themselves, so `failure.ts` hands this in. */
  static showFailure: (error: unknown) => void = () => {};

  /** By the key: the last choice. */
  private readonly running = new Map<string | number, { choice: unknown }>();

  /** `opening` tells one opening of the window from the next, and gives nothing while it is closed. */
  constructor(private readonly opening: () => unknown) {}

  get busy(): boolean {
    return this.running.size > 0;
  }

  async run<T>(
    work: () => Promise<T>,
    { refused, busy, key = '', choice, reads }: AskOptions = {},
  ): Promise<T | undefined> {
    const opening = this.opening();
    const lane = reads ? `${opening}/${key}` : key;
    const last = this.running.get(lane);
    if (last && last.choice === choice) {
      if (busy) RequestGuard.showFailure(new Tip(busy));
      return undefined;
    }
    const gone = () => !opening || this.opening() !== opening;
    let failure: unknown;
    const mine = { choice };
    this.running.set(lane, mine);
    try {
      const result = await work();
      return gone() || this.running.get(lane) !== mine ? undefined : result;
    } catch (error) {
      failure = error;
    } finally {
      if (this.running.get(lane) === mine) this.running.delete(lane);
    }
    if (failure instanceof Tip) {
      if (!gone()) RequestGuard.showFailure(failure);
    } else if (!(failure instanceof Refusal)) logger.error('A request failed', failure);
    else if (!failure.code) {
      // It may or may not have been done. That concerns the player, whatever is open now.
      if (!reads) RequestGuard.showFailure(failure);
    } else if (gone()) return undefined;
    else if (!refused) RequestGuard.showFailure(failure);
    else if (refused !== 'quiet') refused(failure.code);
    return undefined;
  }
}
