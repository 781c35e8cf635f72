import type { EditBox } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';

/** Replaces what the player types whenever `corrected` gives a text for it. */
export function filterInput(input: EditBox, corrected: (text: string) => string | undefined): void {
  input.events.on('changed', text => {
    input.text = corrected(text) ?? text;
  });
}

/** Whether a text may be sent. If not, a tip says why: `emptyTip`, or that it has a blocked word. */
export async function isSendable(text: string, emptyTip: string): Promise<boolean> {
  if (!text) void GameMgr.Instance.showTips(emptyTip);
  return text !== '' && GameMgr.Instance.checkForbiddenWords(text);
}
