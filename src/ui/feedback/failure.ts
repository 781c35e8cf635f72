import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { Refusal } from '../../net/Refusal';
import { openUI } from '../page/opening';
import { RequestGuard } from '../window/ask';
import { Tip } from './Tip';
import { showTips } from './tips';

/** The text that the table of errors has for a key. */
export function errorText(key: string): string | undefined {
  return TableHelper.getTableRow('ErrorCodeCfg', key, 'Key')?.config.Des || undefined;
}

/**
 * Shows what a refused request means: a tip, or a dialog for codes without a text.
 * 0 means that no answer came: the player is asked to check whether it was done.
 */
export function showErrorTip(code: number): void {
  const text = code ? errorText(`ErrorCode_${code}`) : 'txt_no_reply';
  if (text) {
    void showTips(text);
    return;
  }
  // The language table has a text under the same key, but that one speaks of a lost connection.
  const desc = (errorText('ErrorCode_Default') ?? 'ErrorCode_{0}').replace('{0}', String(code));
  void openUI('UI_BuyDialog', { desc, title: '提示', confimText: '确定' });
}

/**
 * Reports what a request was rejected with. A `Refusal` shows the text of its code, and a `Tip` its own.
 * Anything else is a programming error and goes to the log.
 */
export function showFailure(error: unknown): void {
  if (error instanceof Refusal) showErrorTip(error.code);
  else if (error instanceof Tip) void showTips(error.message);
  else logger.error('A request failed', error);
}

RequestGuard.showFailure = showFailure;

/** The reply of a request; nothing when it failed, which is then reported. For callers that are no windows. */
export function orTip<Reply>(reply: Promise<Reply>): Promise<Reply | undefined> {
  return reply.catch(error => void showFailure(error));
}

/** The same for a request that only reads: a missing reply is not reported, since there is nothing to check. */
export async function read<Reply>(reply: Promise<Reply>): Promise<Reply | undefined> {
  try {
    return await reply;
  } catch (error) {
    if (!(error instanceof Refusal) || error.code) showFailure(error);
    return undefined;
  }
}
