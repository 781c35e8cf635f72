import { game } from '../../engine';
import type { Sample } from '../../gallery/sample';
import { item_powerChange } from './item_powerChange';

/** The popup is gone when the picture is taken if it does not begin late. */
export default {
  backdrop: 'start/scene',
  after(node) {
    game.after(1350, () => node.get(item_powerChange)!.init(123_400, 2480));
  },
} satisfies Sample;
