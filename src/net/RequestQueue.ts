import { logger } from '../core/Logger';

/**
 * Why a request got no reply: there was no connection, the message could not be written or the reply not be read,
 * the reply was late, or the connection ended and the request could not be sent again.
 */
export type SendFailure = 'closed' | 'invalid' | 'timeout' | 'reset';

/** A request that waits for its reply. Exactly one of `answer` and `fail` is called, once. */
export class PendingRequest {
  /** When the answer is late, on the game's clock. Never while the request waits for a connection. */
  deadline = Number.POSITIVE_INFINITY;
  /** It ends with the connection on which it was sent. All others are sent again on the next one. */
  ofOneConnection = false;
  /** It has left the client, on this connection or an earlier one. */
  sent = false;
  /** How often its reply was late. */
  timeouts = 0;
  /** Its number among all frames of this program. */
  sequence = 0;
  /** The request as it travels, every time. */
  frame: Uint8Array = new Uint8Array();

  constructor(
    readonly id: number,
    /** Nothing when no reply is expected. */
    readonly replyId: number | undefined,
    private readonly settle: (reply?: object) => void,
    private readonly onReply?: (reply: never) => unknown,
    private readonly onError?: (reason: SendFailure) => void,
  ) {}

  /** Without a handler the reply goes to the listeners of the network bus. */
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

/** Requests that have not been served yet as far as the client knows, in their order. The server keeps to it. */
export class RequestQueue {
  private list: PendingRequest[] = [];

  add(waiting: PendingRequest): void {
    this.list.push(waiting);
  }

  get all(): readonly PendingRequest[] {
    return [...this.list];
  }

  /**
   * Takes out the request with this number that waits for this id, or without a number the one that has waited longest.
   * Those that went before it on the same connection and expect no reply have been served, too.
   */
  take(replyId: number, sequence?: number): PendingRequest | undefined {
    const index = this.list.findIndex(
      waiting => waiting.replyId === replyId && (sequence ?? waiting.sequence) === waiting.sequence,
    );
    if (index < 0) return undefined;
    const first = this.list[index];
    const isServed = ({ replyId, deadline }: PendingRequest) => replyId === undefined && Number.isFinite(deadline);
    this.list = this.list.filter((waiting, i) => i > index || (i < index && !isServed(waiting)));
    return first;
  }

  /** Ends the wait of those that are chosen. */
  clear(choose: (waiting: PendingRequest) => boolean = () => true): void {
    const ended = this.list.filter(choose);
    this.list = this.list.filter(waiting => !ended.includes(waiting));
    for (const waiting of ended) waiting.fail(waiting.timeouts ? 'timeout' : 'reset');
  }

  /** The id of a reply that should have come by now, if there is one. */
  late(now: number): number | undefined {
    return this.list.find(({ deadline, replyId }) => deadline <= now && replyId !== undefined)?.replyId;
  }
}
