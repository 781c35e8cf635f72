import { Refusal } from '../net/Refusal';
import { showFailure } from '../ui/feedback/failure';

/**
 * The reply of a request that only reads; nothing when it failed. A refusal shows its tip. A missing reply does not:
 * windows repeat these reads by themselves, and the socket tells of a lost connection.
 */
export function read<Reply>(reply: Promise<Reply>): Promise<Reply | undefined> {
  return reply.catch(error => {
    if (!(error instanceof Refusal) || error.code) showFailure(error);
    return undefined;
  });
}
