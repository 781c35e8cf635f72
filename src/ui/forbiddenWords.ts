import { logger } from '../core/Logger';
import { neighbour } from '../core/neighbour';
import { showTips } from './feedback/tips';

/** A platform's judgement of a text. */
export interface TextVerdict {
  /** Whether the platform gave one at all. */
  valid: boolean;
  data?: { result?: { suggest?: string } };
}

/**
 * Whether others may read what the player wrote; if not, a tip says so.
 * The platform's check decides where there is one, otherwise the game's own list.
 */
export async function checkForbiddenWords(text: string): Promise<boolean> {
  const letters = text.replace(/\s+/g, '');
  if (!letters || (await isAllowed(letters))) return true;
  void showTips('ForbiddenWords');
  return false;
}

async function isAllowed(text: string): Promise<boolean> {
  try {
    const verdict = await neighbour('SdkHelper')?.MsgSecCheck(text, 1);
    if (verdict?.valid && verdict.data) return verdict.data.result?.suggest === 'pass';
  } catch (error) {
    logger.error('The platform did not check a text', error);
  }
  // Thousands of words that most players never need.
  const { ForbiddenWordUtil } = await import('../data/words/ForbiddenWordUtil');
  return !ForbiddenWordUtil.findWords(text);
}
