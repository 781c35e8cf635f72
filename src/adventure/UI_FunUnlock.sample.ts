import { game } from '../engine';
import type { Sample } from '../gallery/sample';
import type { UI_FunUnlock } from './UI_FunUnlock';

/** The popup is gone when the picture is taken, unless it shows the function once more. */
export default {
  args: [8],
  backdrop: 'start/scene',
  after: node => void game.after(2000, () => node.get<UI_FunUnlock>('UI_FunUnlock')!.init(8)),
} satisfies Sample;
