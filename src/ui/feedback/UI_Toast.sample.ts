import type { Sample } from '../../gallery/sample';
import { openUI } from '../page/opening';

export default {
  backdrop: 'start/scene',
  last: () => openUI('UI_Toast', '服务器列表加载失败，请稍后重试'),
} satisfies Sample;
