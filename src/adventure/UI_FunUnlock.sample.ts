import { EUnlockId } from '../core/Enums';
import type { Sample } from '../gallery/sample';
import type { UI_FunUnlock } from './UI_FunUnlock';

/** The popup would be gone when the picture is taken, so it starts over again and again. */
export default {
  args: [8],
  backdrop: 'start/scene',
  after: node => {
    const popup = node.get<UI_FunUnlock>('UI_FunUnlock')!;
    popup.schedule(() => popup.init(EUnlockId.pets), 0.5);
  },
} satisfies Sample;
