import type { EditBox } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { checkForbiddenWords } from '../../ui/forbiddenWords';

/** Replaces what the player types until `corrected`, which mends one fault at a time, finds no more. */
export function filterInput(input: EditBox, corrected: (text: string) => string | undefined): void {
  const correct = (text: string): string => {
    const next = corrected(text) ?? text;
    return next === text ? text : correct(next);
  };
  input.events.on('changed', text => {
    input.text = correct(text);
  });
}

/** Whether a text may be sent. If not, a tip says why: `emptyTip`, or that it has a blocked word. */
export async function isSendable(text: string, emptyTip: string): Promise<boolean> {
  if (!text) void showTips(emptyTip);
  return text !== '' && checkForbiddenWords(text);
}
