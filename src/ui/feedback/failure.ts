import { logger } from '../../core/Logger';
import { Refusal } from '../../net/Refusal';
import { GameMgr } from '../GameMgr';

/**
 * Reports what a request was rejected with. A `Refusal` shows the text of its code, and a string is a tip for the
 * player. Anything else is a programming error and goes to the log.
 */
export function showFailure(error: unknown): void {
  if (error instanceof Refusal) GameMgr.Instance.showErrorTip(error.code);
  else if (typeof error === 'string') void GameMgr.Instance.showTips(error);
  else logger.error('A request failed', error);
}

/** The reply of a request; nothing when it failed, which is then reported. For callers that are no windows. */
export function orTip<Reply>(reply: Promise<Reply>): Promise<Reply | undefined> {
  return reply.catch(error => void showFailure(error));
}
