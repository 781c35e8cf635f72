import type { Sample } from '../../gallery/sample';
import { showTips } from './tips';

export default {
  backdrop: 'start/scene',
  async last() {
    for (const text of ['金币不足', '背包已满，请先清理背包', '完成主线任务后解锁竞技场']) await showTips(text);
  },
} satisfies Sample;
