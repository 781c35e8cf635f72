import { game } from '../../engine';
import type { Sample } from '../../gallery/sample';
import { showTips } from './tips';

/** Tips are gone when the picture is taken, unless the last ones come late. */
export default {
  backdrop: 'start/scene',
  after() {
    game.after(900, async () => {
      for (const text of ['金币不足', '背包已满，请先清理背包', '完成主线任务后解锁竞技场']) await showTips(text);
    });
  },
} satisfies Sample;
