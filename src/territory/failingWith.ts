import { showTips } from '../ui/feedback/tips';
import type { AskOptions } from '../ui/window/ask';

/** For `ask`: a refusal shows this tip in place of the text of its code. */
export const failingWith = (text: string): AskOptions => ({ refused: () => void showTips(text) });
