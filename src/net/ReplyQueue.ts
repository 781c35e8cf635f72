import { logger } from '../core/Logger';

/**
 * Why a request got no reply: there was no connection, the message could not be written or the reply not be read,
 * the reply was late, or the connection ended first.
 */
export type SendFailure = 'closed' | 'invalid' | 'timeout' | 'reset';

/** A request that waits for its reply. Exactly one of `answer` and `fail` is called, once. */
export class Waiting {
  constructor(
    /** On the game's clock. */
    readonly deadline: number,
    private readonly settle: (reply?: object) => void,
    private readonly onReply?: (reply: never) => unknown,
    private readonly onError?: (reason: SendFailure) => void,
  ) {}

  /** Without a handler the reply is everybody's. */
  get handled(): boolean {
    return this.onReply !== undefined;
  }

  /** The promise ends when the handler has done its work. */
  async answer(reply: object): Promise<void> {
    try {
      await this.onReply?.(reply as never);
    } catch (error) {
      logger.error('A reply could not be handled', error);
    }
    this.settle(reply);
  }

  fail(reason: SendFailure): void {
    try {
      this.onError?.(reason);
    } catch (error) {
      logger.error('A failed request could not be handled', error);
    }
    this.settle();
  }
}

/** Waiting requests by the id of their reply. The server answers in order, so the first sent is the first served. */
export class ReplyQueue {
  private readonly queues = new Map<number, Waiting[]>();

  add(replyId: number, waiting: Waiting): void {
    const queue = this.queues.get(replyId);
    if (queue) queue.push(waiting);
    else this.queues.set(replyId, [waiting]);
  }

  /** Takes out the request that has waited longest for this id. */
  take(replyId: number): Waiting | undefined {
    const queue = this.queues.get(replyId);
    const first = queue?.shift();
    if (queue?.length === 0) this.queues.delete(replyId);
    return first;
  }

  /** Ends all waits. */
  clear(now: number): void {
    const all = [...this.queues.values()].flat();
    this.queues.clear();
    for (const waiting of all) waiting.fail(waiting.deadline <= now ? 'timeout' : 'reset');
  }

  /** The id of a reply that should have come by now, if there is one. */
  late(now: number): number | undefined {
    for (const [id, queue] of this.queues) if (queue.some(waiting => waiting.deadline <= now)) return id;
    return undefined;
  }
}
