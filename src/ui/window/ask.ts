import { logger } from '../../core/Logger';
import { Refusal } from '../../net/Refusal';

export interface AskOptions {
  /** In place of the common error tip: `'quiet'`, or a handler of the code (0 when no reply came). */
  refused?: 'quiet' | ((code: number) => void);
  /** The tip for a tap while the last request is still under way. Without it such a tap is ignored. */
  busy?: string;
  /** Requests with different keys do not block each other, such as loading a list and claiming a reward. */
  key?: string | number;
  /** It changes nothing: whoever opens the window again before the answer has come asks anew. */
  reads?: boolean;
}

/** Runs the requests of one window, one at a time for each key. */
export class RequestGuard {
  /** Tips and dialogs are windows themselves, so `failure.ts` hands this in. */
  static showFailure: (error: unknown) => void = () => {};

  private readonly running = new Set<string | number>();

  /** `opening` tells one opening of the window from the next, and gives nothing while it is closed. */
  constructor(private readonly opening: () => unknown) {}

  get busy(): boolean {
    return this.running.size > 0;
  }

  async run<T>(work: () => Promise<T>, { refused, busy, key = '', reads }: AskOptions = {}): Promise<T | undefined> {
    const opening = this.opening();
    const lane = reads ? `${opening}/${key}` : key;
    if (this.running.has(lane)) {
      if (busy) RequestGuard.showFailure(busy);
      return undefined;
    }
    const gone = () => !opening || this.opening() !== opening;
    let failure: unknown;
    this.running.add(lane);
    try {
      const result = await work();
      return gone() ? undefined : result;
    } catch (error) {
      failure = error;
    } finally {
      this.running.delete(lane);
    }
    if (!(failure instanceof Refusal) && typeof failure !== 'string') logger.error('A request failed', failure);
    else if (gone()) return undefined;
    else if (!refused || typeof failure === 'string') RequestGuard.showFailure(failure);
    else if (refused !== 'quiet') refused(failure.code);
    return undefined;
  }
}
